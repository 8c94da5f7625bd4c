#pragma once
// Documents and replies in the log, without their secrets. No text is made while the log is off.

#include <string_view>

#include "base/Json.h"
#include "base/Log.h"
#include "rules/net/TraceLog.h"

namespace Olvo::JsonLogUtil {

template <class T>
void Log(std::string_view message, const T& data) {
    if (Log::IsEnabled()) Log::Plain(message, WithoutSecrets(JsonUtil::ToJson(data)));
}

// JSON as it was stored, laid out for reading.
inline void Log(std::string_view message, const Bytes& bytes) {
    if (Log::IsEnabled()) Log::Plain(message, Json::Indent(WithoutSecrets(std::string(bytes.begin(), bytes.end()))));
}

}  // namespace Olvo::JsonLogUtil
