/*
 * Masks secret values in JSON and cuts the query off addresses. WithoutSecrets copies the text in
 * one pass without building records: EndOfText finds where a quoted text stops, EndOfValue how
 * much to leave out after a secret name. Input that breaks off early just ends the pass.
 */
#include "rules/net/TraceLog.h"

#include <algorithm>

namespace Olvo {

static constexpr std::string_view SECRETS[] = {"uuid",           "cryptoKey",  "sessionId",   "token",
                                               "androidReceipt", "iosReceipt", "debugReceipt"};

// Where the text that begins at `from` ends, behind its closing quote.
static size_t EndOfText(std::string_view json, size_t from) {
    for (size_t i = from + 1; i < json.size(); i++) {
        // A backslash takes the next character with it, so an escaped quote doesn't end the text.
        if (json[i] == '\\') i++;
        else if (json[i] == '"') return i + 1;
    }
    return json.size();
}

static size_t EndOfValue(std::string_view json, size_t from) {
    int depth = 0;
    size_t i = from;
    while (i < json.size()) {
        const char c = json[i];
        // Stops before the comma or bracket that follows the value; those inside nested objects
        // and lists are passed over by depth.
        if (depth == 0 && (c == ',' || c == '}' || c == ']')) return i;
        if (c == '"') {
            i = EndOfText(json, i);
            continue;
        }
        if (c == '{' || c == '[') depth++;
        if (c == '}' || c == ']') depth--;
        i++;
    }
    return i;
}

std::string WithoutSecrets(std::string_view json) {
    std::string out;
    size_t i = 0;
    while (i < json.size()) {
        if (json[i] != '"') {
            out += json[i++];
            continue;
        }
        const size_t end = EndOfText(json, i);
        out += json.substr(i, end - i);
        // Cuts off both quotes. The min keeps the length from wrapping below zero when the input
        // ends right after the opening quote.
        const std::string_view name = json.substr(i + 1, end - std::min(end, i + 2));
        const size_t colon = std::min(json.find_first_not_of(" \t\r\n", end), json.size());
        const bool secret = colon < json.size() && json[colon] == ':' &&
                            std::find(std::begin(SECRETS), std::end(SECRETS), name) != std::end(SECRETS);
        // {"token":"ab","n":1} becomes {"token":"...","n":1}.
        i = secret ? EndOfValue(json, colon + 1) : end;
        if (secret) out += ":\"...\"";
    }
    return out;
}

std::string WithoutQuery(std::string_view url) { return std::string(url.substr(0, url.find('?'))); }

}  // namespace Olvo
