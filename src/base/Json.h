#pragma once
// Reading and writing records as JSON by their FIELDS list. A type that travels needs one line
// JSON_TYPE(Type) in one source file that includes base/JsonType.h; everybody else needs only this header.
//
// Order of the members: the type's own, then those of its `Base`, always all of them.
// Absent members keep their initialiser; unknown ones are skipped; of a doubled one the last counts.

#include <string>
#include <string_view>

#include "base/Types.h"

namespace Olvo::Json {

struct Type;

template <class T>
const Type& TypeOf();

// True for a base whose members are written before those of all types that derive from it.
template <class T>
constexpr bool COMES_FIRST = false;

void Write(std::string& out, const void* value, const Type& type);

// Fails on malformed text and on a value of the wrong kind; `why` then tells what and where.
bool Read(std::string_view text, void* into, const Type& type, std::string* why);

// The same text over several lines, for people.
std::string Indent(std::string_view text);

}  // namespace Olvo::Json

namespace Olvo::JsonUtil {

template <class T>
std::string ToJson(const T& record) {
    std::string text;
    Json::Write(text, &record, Json::TypeOf<T>());
    return text;
}

// Null when the text is no such record, or is `null`; `why` stays empty for the latter.
template <class T>
Rec<T> ToObject(std::string_view text, std::string* why = nullptr) {
    Rec<T> record;
    if (!Json::Read(text, &record, Json::TypeOf<Rec<T>>(), why)) return nullptr;
    return record;
}

}  // namespace Olvo::JsonUtil
