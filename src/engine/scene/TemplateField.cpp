#include "engine/scene/TemplateField.h"

#include <algorithm>
#include <charconv>

#include "base/Types.h"
#include "engine/scene/Geometry.h"
#include "engine/scene/Styles.h"
#include "engine/scene/Template.h"

namespace Olvo {

static std::string_view Trim(std::string_view text) {
    const size_t from = text.find_first_not_of(" \t\r\n");
    if (from == std::string_view::npos) return {};
    return text.substr(from, text.find_last_not_of(" \t\r\n") - from + 1);
}

template <class N>
static bool ReadNumber(std::string_view text, N& value) {
    text = Trim(text);
    const auto [end, failure] = std::from_chars(text.data(), text.data() + text.size(), value);
    return failure == std::errc() && end == text.data() + text.size();
}

bool ReadField(std::string_view text, int32_t& value) { return ReadNumber(text, value); }
bool ReadField(std::string_view text, uint32_t& value) { return ReadNumber(text, value); }
bool ReadField(std::string_view text, int64_t& value) { return ReadNumber(text, value); }
bool ReadField(std::string_view text, float& value) { return ReadNumber(text, value) && std::isfinite(value); }
bool ReadField(std::string_view text, double& value) { return ReadNumber(text, value) && std::isfinite(value); }

bool ReadField(std::string_view text, bool& value) {
    if (text != "true" && text != "false") return false;
    value = text == "true";
    return true;
}

bool ReadField(std::string_view text, std::string& value) {
    value = text;
    return true;
}

bool ReadField(std::string_view text, Str& value) {
    value = Str(text);
    return true;
}

// One number stands for both.
bool ReadField(std::string_view text, Vec2& value) {
    text = Trim(text);
    const size_t gap = text.find(' ');
    if (!ReadField(text.substr(0, gap), value.x)) return false;
    if (gap != std::string_view::npos) return ReadField(text.substr(gap), value.y);
    value.y = value.x;
    return true;
}

bool ReadField(std::string_view text, Color& value) {
    if (!text.starts_with('#')) {
        const std::optional<Color> named = Styles::FindColor(text);
        if (named) value = *named;
        return named.has_value();
    }
    uint32_t bits = 0;
    const char* end = text.data() + text.size();
    const auto [stop, failure] = std::from_chars(text.data() + 1, end, bits, 16);
    if (failure != std::errc() || stop != end || (text.size() != 7 && text.size() != 9)) return false;
    if (text.size() == 7) bits = bits << 8 | 0xFF;
    value = {float(bits >> 24) / 255, float(bits >> 16 & 255) / 255, float(bits >> 8 & 255) / 255,
             float(bits & 255) / 255};
    return true;
}

bool ReadField(std::string_view text, const Template*& value) {
    value = text.empty() ? nullptr : Template::Find(text);
    return text.empty() || value;
}

bool ReadEnumField(std::string_view text, std::span<const EnumName> names, int& value) {
    for (const EnumName& name : names) {
        if (text != name.name) continue;
        value = int(name.value);
        return true;
    }
    return false;
}

std::vector<std::string_view> SplitList(std::string_view text) {
    std::vector<std::string_view> parts;
    if (Trim(text).empty()) return parts;
    for (size_t from = 0; from <= text.size();) {
        const size_t comma = std::min(text.find(',', from), text.size());
        parts.push_back(Trim(text.substr(from, comma - from)));
        from = comma + 1;
    }
    return parts;
}

}  // namespace Olvo
