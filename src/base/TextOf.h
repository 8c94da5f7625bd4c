/*
 * Joins values of mixed types into one string, choosing for each part at compile time how it is
 * written.
 */
#pragma once
// TextOf("box ", id, " of ", count): texts and numbers joined.

#include <string>
#include <string_view>
#include <type_traits>

namespace Olvo {

void AppendText(std::string& out, std::string_view text);
void AppendText(std::string& out, long long number);
void AppendText(std::string& out, unsigned long long number);
void AppendText(std::string& out, double number);

template <class... A>
std::string TextOf(const A&... parts) {
    std::string out;
    auto append = [&out]<class T>(const T& part) {
        // bool and char come before the integral cases, which would write them as 1 or 65. An enum
        // is written as its number, and so is a uint8_t. The casts pick one overload exactly, as a
        // plain int would be ambiguous. What is left must convert to a string_view, so a null char
        // pointer is not allowed.
        if constexpr (std::is_same_v<T, bool>) AppendText(out, std::string_view(part ? "true" : "false"));
        else if constexpr (std::is_same_v<T, char>) out += part;
        else if constexpr (std::is_enum_v<T>) AppendText(out, (long long)part);
        else if constexpr (std::is_integral_v<T> && std::is_unsigned_v<T>) AppendText(out, (unsigned long long)part);
        else if constexpr (std::is_integral_v<T>) AppendText(out, (long long)part);
        else if constexpr (std::is_floating_point_v<T>) AppendText(out, double(part));
        else AppendText(out, std::string_view(part));
    };
    (append(parts), ...);
    return out;
}

}  // namespace Olvo
