#pragma once
// Format("{0} / {1:#,0}", name, count) fills in the places of a text. The texts come from the server, so they are
// never a format string of the language: a place without an argument stays as it is written.
//
// After the colon: D3 at least three digits; #,0 or N0 groups of thousands; F2 two decimals; P1 percent with one
// decimal; 0.0 and 0.## fixed and optional decimals. Any other text there is ignored.

#include <span>
#include <string>
#include <string_view>
#include <type_traits>

namespace Olvo {

struct FormatArgument {
    enum Kind { INTEGER, REAL, TEXT } kind;
    long long integer = 0;
    double real = 0;
    std::string_view text;

    template <class T>
    FormatArgument(const T& value) {
        if constexpr (std::is_same_v<T, bool>) {
            kind = TEXT;
            text = value ? "true" : "false";
        } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
            kind = INTEGER;
            integer = (long long)value;
        } else if constexpr (std::is_floating_point_v<T>) {
            kind = REAL;
            real = ShortestDouble(value);
        } else {
            kind = TEXT;
            text = value;
        }
    }

private:
    static double ShortestDouble(double value) { return value; }
    static double ShortestDouble(float value);  // 0.1f counts as 0.1
};

std::string FormatList(std::string_view text, std::span<const FormatArgument> arguments);

template <class... A>
std::string Format(std::string_view text, const A&... arguments) {
    if constexpr (sizeof...(A) == 0) return FormatList(text, {});
    else {
        const FormatArgument list[] = {FormatArgument(arguments)...};
        return FormatList(text, list);
    }
}

}  // namespace Olvo
