#include "engine/scene/Styles.h"

#include <map>

#include <pugixml.hpp>

#include "base/Log.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/TemplateField.h"

namespace Olvo::Styles {

static std::map<std::string, Attributes, std::less<>> styles;
static std::map<std::string, Color, std::less<>> colors;
static bool isRead = false;

static void ReadStyle(const pugi::xml_node& element, const std::string& path) {
    Attributes attributes;
    for (const pugi::xml_attribute& attribute : element.attributes()) {
        const std::string_view key = attribute.name();
        if (key != "name" && key != "base") attributes.emplace_back(key, attribute.value());
    }
    if (const char* base = element.attribute("base").value(); *base) {
        const auto found = styles.find(base);
        if (found == styles.end())
            Log::Error(path, ": style ", element.attribute("name").value(), " is based on ", base,
                       ", which doesn't stand above it");
        else attributes.insert(attributes.end(), found->second.begin(), found->second.end());
    }
    styles[element.attribute("name").value()] = std::move(attributes);
}

void Read(const std::string& text, const std::string& path) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_string(text.c_str());
    if (!result) {
        Log::Error(path, ": ", result.description());
        return;
    }
    for (const pugi::xml_node& element : document.first_child().children()) {
        const std::string_view kind = element.name();
        Color color;
        if (kind == "Style") ReadStyle(element, path);
        else if (kind != "Color") Log::Error(path, ": <", kind, "> is neither Style nor Color");
        else if (!ReadField(element.attribute("value").value(), color))
            Log::Error(path, ": no colour: ", element.attribute("value").value());
        else colors[element.attribute("name").value()] = color;
    }
}

static void ReadOnce() {
    if (isRead) return;
    isRead = true;
    if (const auto file = ContentText::Find(ContentText::Kind::TEMPLATE, "styles")) Read(file->text, file->path);
}

const Attributes* Find(std::string_view name) {
    ReadOnce();
    const auto found = styles.find(name);
    return found == styles.end() ? nullptr : &found->second;
}

std::optional<Color> FindColor(std::string_view name) {
    ReadOnce();
    const auto found = colors.find(name);
    if (found == colors.end()) return std::nullopt;
    return found->second;
}

}  // namespace Olvo::Styles
