/*
 * Fills places such as {0} or {1:D2} in a text with arguments. FormatList finds the places, and
 * the format after the colon is parsed into a shape. The number is first written as plain digits,
 * rounded to the shape's decimals, and then the shape is applied to these digits as text: dropping
 * zeros, padding, grouping and the sign. Anything that isn't a valid place stays in the text as it
 * is.
 */
#include "base/Format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Olvo {

namespace {

// "#,##0.0#" becomes digits 1, decimals 2, optional 1 and grouped.
struct Shape {
    int digits = 1;     // at least so many before the point
    int decimals = -1;  // exactly so many after it, -1: as many as the number has
    int optional = 0;   // of these, so many are dropped while they are 0
    bool grouped = false;
    bool percent = false;
};

// Reads the number after the format's letter. from_chars leaves `count` alone when there is none,
// so "F" gives `missing` and "F3" gives 3.
int CountAfter(std::string_view text, int missing) {
    int count = missing;
    std::from_chars(text.data() + 1, text.data() + text.size(), count);
    return std::clamp(count, 0, 30);
}

Shape Parse(std::string_view format) {
    Shape shape;
    if (format.empty()) return shape;
    switch (format[0]) {
        case 'D': shape.digits = CountAfter(format, 1); return shape;
        case 'F': shape.decimals = CountAfter(format, 2); return shape;
        case 'N':
            shape.decimals = CountAfter(format, 2);
            shape.grouped = true;
            return shape;
        case 'P':
            shape.decimals = CountAfter(format, 2);
            shape.grouped = shape.percent = true;
            return shape;
        default: break;
    }
    // A format with other characters is ignored, and the number is written as if it had none.
    if (format.find_first_not_of("#,0.") != std::string_view::npos) return shape;
    const size_t point = std::min(format.find('.'), format.size());
    const std::string_view whole = format.substr(0, point);
    const std::string_view part = point < format.size() ? format.substr(point + 1) : std::string_view();
    shape.digits = int(std::count(whole.begin(), whole.end(), '0'));
    shape.grouped = whole.find(',') != std::string_view::npos;
    shape.decimals = std::min(int(part.size()), 30);
    shape.optional = std::min(int(std::count(part.begin(), part.end(), '#')), shape.decimals);
    return shape;
}

// `digits` is a plain number such as "-1234.50". With "#,##0.0#", 1234.5 arrives as "1234.50",
// loses its optional 0 and becomes "1,234.5".
void Append(std::string& out, std::string digits, const Shape& shape) {
    const bool negative = digits[0] == '-';
    if (negative) digits.erase(0, 1);
    size_t point = std::min(digits.find('.'), digits.size());
    // `optional` is never more than the decimals, so this can't eat zeros before the point, and
    // `point` stays right.
    for (int i = 0; i < shape.optional && digits.back() == '0'; i++) digits.pop_back();
    if (digits.back() == '.') digits.pop_back();
    // Without a 0 before the point in the format, a lone 0 there goes too: 0.5 in "#.##" is ".5",
    // and 0 in "#" is nothing at all.
    if (shape.digits == 0 && point == 1 && digits[0] == '0') {
        digits.erase(0, 1);
        point = 0;
    }
    if (int(point) < shape.digits) {
        digits.insert(0, size_t(shape.digits) - point, '0');
        point = size_t(shape.digits);
    }
    if (shape.grouped)
        for (size_t i = point; i > 3; i -= 3) digits.insert(i - 3, ",");
    // Decided after rounding: -0.04 with F1 has only zeros left and is written "0.0", not "-0.0".
    if (negative && digits.find_first_of("123456789") != std::string::npos) out += '-';
    out += digits;
}

void Append(std::string& out, const FormatArgument& argument, std::string_view format) {
    if (argument.kind == FormatArgument::TEXT) {
        out += argument.text;
        return;
    }
    const Shape shape = Parse(format);
    // Enough for the longest double with 30 decimals: a sign, 309 digits, the point and 30 more.
    char digits[400];
    char* end;
    // Whole numbers stay out of double where they can, since it isn't exact for all of them above
    // 2^53.
    if (argument.kind == FormatArgument::INTEGER && shape.decimals <= 0 && !shape.percent)
        end = std::to_chars(digits, digits + sizeof digits, argument.integer).ptr;
    else {
        double number = argument.kind == FormatArgument::INTEGER ? double(argument.integer) : argument.real;
        if (!std::isfinite(number)) number = 0;
        if (shape.percent) number *= 100;
        // A half is rounded away from zero, as people do it.
        if (shape.decimals >= 0 && shape.decimals < 10 && std::fabs(number) < 1e9) {
            // to_chars alone would turn 2.5 into "2" with F0, as it rounds the exact half to even;
            // this makes it 3 first. The limits keep the scaled number below 1e18.
            const double scale = std::pow(10, shape.decimals);
            number = std::round(number * scale) / scale;
        }
        end = shape.decimals < 0
                  ? std::to_chars(digits, digits + sizeof digits, number, std::chars_format::fixed).ptr
                  : std::to_chars(digits, digits + sizeof digits, number, std::chars_format::fixed, shape.decimals).ptr;
    }
    Append(out, std::string(digits, end), shape);
    if (shape.percent) out += '%';
}

}  // namespace

// Goes through the shortest text that gives the same float: 0.1f becomes 0.1, where a plain
// conversion would show 0.10000000149011612.
double FormatArgument::ShortestDouble(float value) {
    if (!std::isfinite(value)) return 0;
    char digits[64];
    double shortest = value;
    std::from_chars(digits, std::to_chars(digits, digits + sizeof digits, value).ptr, shortest);
    return shortest;
}

// An index without an argument, or a name instead of a number, leaves the place unfilled.
std::string FormatList(std::string_view text, std::span<const FormatArgument> arguments) {
    std::string out;
    out.reserve(text.size() + 16);
    size_t at = 0;
    while (at < text.size()) {
        const size_t open = text.find('{', at);
        out += text.substr(at, open - at);
        if (open == std::string_view::npos) break;
        const size_t close = text.find('}', open);
        if (close == std::string_view::npos) {
            out += text.substr(open);
            break;
        }
        const std::string_view place = text.substr(open + 1, close - open - 1);
        size_t index = 0;
        const auto [end, error] = std::from_chars(place.data(), place.data() + place.size(), index);
        const std::string_view rest = place.substr(size_t(end - place.data()));
        // Only the brace is copied, and the search goes on right behind it, so a valid place
        // inside is still found: "{{0}}" with 5 gives "{5}".
        if (error != std::errc() || index >= arguments.size() || (!rest.empty() && rest[0] != ':')) {
            out += '{';
            at = open + 1;
            continue;
        }
        Append(out, arguments[index], rest.empty() ? rest : rest.substr(1));
        at = close + 1;
    }
    return out;
}

}  // namespace Olvo
