#include "base/Json.h"

#include <charconv>
#include <cmath>
#include <limits>
#include <simdjson.h>

#include "base/Base64.h"
#include "base/JsonType.h"

namespace Olvo::Json {

// --- Writing -------------------------------------------------------------------------------

static void WriteText(std::string& out, std::string_view text) {
    out += '"';
    size_t from = 0;
    for (size_t i = 0; i < text.size(); i++) {
        const unsigned char c = text[i];
        if (c >= 0x20 && c != '"' && c != '\\') continue;
        out.append(text, from, i - from);
        from = i + 1;
        switch (c) {
            case '"': out += "\\\""; break;
            case '\\': out += "\\\\"; break;
            case '\b': out += "\\b"; break;
            case '\t': out += "\\t"; break;
            case '\n': out += "\\n"; break;
            case '\f': out += "\\f"; break;
            case '\r': out += "\\r"; break;
            default: {
                static const char HEX[] = "0123456789abcdef";
                out += "\\u00";
                out += HEX[c >> 4];
                out += HEX[c & 15];
            }
        }
    }
    out.append(text, from);
    out += '"';
}

template <class N>
static void WriteNumber(std::string& out, const void* value) {
    const N number = *static_cast<const N*>(value);
    if constexpr (std::is_floating_point_v<N>) {
        if (!std::isfinite(number)) {       // JSON has no such number
            out += '0';
            return;
        }
    }
    char digits[32];
    out.append(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
}

static void WriteEnum(std::string& out, const void* value, const Type& type) {
    const int32_t number = *static_cast<const int32_t*>(value);
    for (const EnumName& name : type.names)
        if (name.value == number) return WriteText(out, name.name);
    WriteNumber<int32_t>(out, value);
}

void Write(std::string& out, const void* value, const Type& type) {
    switch (type.kind) {
        case Kind::BOOL: out += *static_cast<const bool*>(value) ? "true" : "false"; return;
        case Kind::INT32: return WriteNumber<int32_t>(out, value);
        case Kind::UINT32: return WriteNumber<uint32_t>(out, value);
        case Kind::INT64: return WriteNumber<int64_t>(out, value);
        case Kind::FLOAT: return WriteNumber<float>(out, value);
        case Kind::DOUBLE: return WriteNumber<double>(out, value);
        case Kind::TEXT: {
            const Str& text = *static_cast<const Str*>(value);
            if (text.IsNull()) out += "null";
            else WriteText(out, text);
            return;
        }
        case Kind::BYTES: return WriteText(out, Base64::Encode(*static_cast<const Bytes*>(value)));
        case Kind::ENUM: return WriteEnum(out, value, type);
        case Kind::REC:
            if (type.isNull(value)) out += "null";
            else Write(out, type.at(value, 0, nullptr), type.element());
            return;
        case Kind::RECORD: {
            char before = '{';
            for (const Field& field : type.fields) {
                out += before;
                out += '"';
                out += field.name;
                out += "\":";
                Write(out, static_cast<const char*>(value) + field.offset, field.type());
                before = ',';
            }
            if (type.fields.empty()) out += '{';
            out += '}';
            return;
        }
        case Kind::LIST:
        case Kind::MAP: break;
    }
    if (type.isNull(value)) {
        out += "null";
        return;
    }
    const bool map = type.kind == Kind::MAP;
    const Type& element = type.element();
    const size_t count = type.count(value);
    out += map ? '{' : '[';
    for (size_t i = 0; i < count; i++) {
        if (i) out += ',';
        int32_t key = 0;
        const void* item = type.at(value, i, &key);
        if (map) {
            out += '"';
            WriteNumber<int32_t>(out, &key);
            out += "\":";
        }
        Write(out, item, element);
    }
    out += map ? '}' : ']';
}

// --- Reading -------------------------------------------------------------------------------

namespace {

using simdjson::dom::element;

struct Reader {
    std::string path;       // where the fault lies, put together on the way out

    bool Fail(const char* what) {
        if (path.empty()) path = std::string(": ") + what;
        return false;
    }

    template <class N>
    bool ReadInt(element from, void* into) {
        int64_t number;
        if (from.get(number)) return Fail("a whole number is needed");
        if (number < std::numeric_limits<N>::min() || number > int64_t(std::numeric_limits<N>::max()))
            return Fail("the number is out of range");
        *static_cast<N*>(into) = N(number);
        return true;
    }

    bool ReadEnum(element from, void* into, const Type& type) {
        std::string_view text;
        if (from.get(text)) return ReadInt<int32_t>(from, into);
        for (const EnumName& name : type.names) {
            if (text != name.name) continue;
            *static_cast<int32_t*>(into) = int32_t(name.value);
            return true;
        }
        return Fail("no such name");
    }

    bool ReadRecord(element from, char* into, const Type& type) {
        simdjson::dom::object object;
        if (from.get(object)) return Fail("an object is needed");
        const size_t count = type.fields.size();
        size_t next = 0;        // documents mostly hold the members in our order
        for (const auto& [key, value] : object) {
            const Field* field = nullptr;
            for (size_t i = 0, at = next; i < count && !field; i++) {
                if (type.fields[at].name == key) field = &type.fields[at];
                at = at + 1 == count ? 0 : at + 1;
                if (field) next = at;
            }
            if (!field) continue;
            if (!Read(value, into + field->offset, field->type())) {
                path.insert(0, std::string(".").append(field->name));
                return false;
            }
        }
        return true;
    }

    bool ReadList(element from, void* into, const Type& type) {
        simdjson::dom::array array;
        if (from.get(array)) return Fail("a list is needed");
        type.setEmpty(into, array.size());
        const Type& element = type.element();
        size_t index = 0;
        for (const auto item : array) {
            if (!Read(item, type.add(into, 0), element)) {
                path.insert(0, "[" + std::to_string(index) + "]");
                return false;
            }
            index++;
        }
        return true;
    }

    bool ReadMap(element from, void* into, const Type& type) {
        simdjson::dom::object object;
        if (from.get(object)) return Fail("an object is needed");
        type.setEmpty(into, 0);
        const Type& element = type.element();
        for (const auto& [text, value] : object) {
            int32_t key = 0;
            auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), key);
            if (error != std::errc() || end != text.data() + text.size()) return Fail("the key is no number");
            if (!Read(value, type.add(into, key), element)) {
                path.insert(0, "[" + std::to_string(key) + "]");
                return false;
            }
        }
        return true;
    }

    bool Read(element from, void* into, const Type& type) {
        const bool null = from.is_null();
        switch (type.kind) {
            case Kind::BOOL: return !from.get(*static_cast<bool*>(into)) || Fail("true or false is needed");
            case Kind::INT32: return ReadInt<int32_t>(from, into);
            case Kind::UINT32: return ReadInt<uint32_t>(from, into);
            case Kind::INT64: return ReadInt<int64_t>(from, into);
            case Kind::FLOAT: {
                double number;
                if (from.get(number)) return Fail("a number is needed");
                *static_cast<float*>(into) = float(number);
                return true;
            }
            case Kind::DOUBLE: return !from.get(*static_cast<double*>(into)) || Fail("a number is needed");
            case Kind::TEXT: {
                std::string_view text;
                if (null) static_cast<Str*>(into)->SetNull();
                else if (from.get(text)) return Fail("a text is needed");
                else *static_cast<Str*>(into) = text;
                return true;
            }
            case Kind::BYTES: {
                std::string_view text;
                static_cast<Bytes*>(into)->clear();
                if (null) return true;
                if (from.get(text)) return Fail("a text is needed");
                return Base64::Decode(text, *static_cast<Bytes*>(into)) || Fail("this is not Base64");
            }
            case Kind::ENUM: return ReadEnum(from, into, type);
            case Kind::RECORD: return ReadRecord(from, static_cast<char*>(into), type);
            case Kind::REC:
            case Kind::LIST:
            case Kind::MAP: break;
        }
        if (null) {
            type.setNull(into);
            return true;
        }
        if (type.kind == Kind::REC) return Read(from, type.add(into, 0), type.element());
        return type.kind == Kind::LIST ? ReadList(from, into, type) : ReadMap(from, into, type);
    }
};

}  // namespace

bool Read(std::string_view text, void* into, const Type& type, std::string* why) {
    // One parser for all documents: none is read inside another.
    static auto* parser = new simdjson::dom::parser();
    Reader reader;
    element root;
    const bool fine = parser->parse(text.data(), text.size()).get(root) ? reader.Fail("malformed")
                                                                        : reader.Read(root, into, type);
    if (parser->capacity() > (16u << 20)) *parser = simdjson::dom::parser();
    if (!fine && why) *why = "json" + reader.path;
    return fine;
}

std::string Indent(std::string_view text) {
    std::string out;
    int depth = 0;
    bool quoted = false;
    auto line = [&] { out.append("\n").append(size_t(depth) * 2, ' '); };
    for (size_t i = 0; i < text.size(); i++) {
        const char c = text[i];
        if (quoted) {
            out += c;
            if (c == '\\' && i + 1 < text.size()) out += text[++i];
            else if (c == '"') quoted = false;
            continue;
        }
        const bool opens = c == '{' || c == '[';
        const bool closes = c == '}' || c == ']';
        if (closes) { depth--; line(); }
        out += c;
        if (c == '"') quoted = true;
        if (c == ':') out += ' ';
        if (opens && i + 1 < text.size() && (text[i + 1] == '}' || text[i + 1] == ']')) out += text[++i];
        else if (opens) { depth++; line(); }
        else if (c == ',') line();
    }
    return out;
}

}  // namespace Olvo::Json
