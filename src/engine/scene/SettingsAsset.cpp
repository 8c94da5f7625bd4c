#include "engine/scene/SettingsAsset.h"

#include <pugixml.hpp>

#include "engine/scene/ContentText.h"

namespace Olvo {

static const TemplateField* FindField(const std::vector<TemplateField>& fields, std::string_view name) {
    for (const TemplateField& field : fields)
        if (field.name == name) return &field;
    return nullptr;
}

static void Fill(const pugi::xml_node& element, void* into, const std::vector<TemplateField>& fields,
                 const std::string& path) {
    auto* record = static_cast<char*>(into);
    for (const pugi::xml_attribute& attribute : element.attributes()) {
        const TemplateField* field = FindField(fields, attribute.name());
        if (!field || !field->type->read) Log::Error(path, ": ", element.name(), " has no value ", attribute.name());
        else if (!field->type->read(attribute.value(), record + field->offset))
            Log::Error(path, ": ", element.name(), ".", attribute.name(), ": not understood: ", attribute.value());
    }
    for (const pugi::xml_node& child : element.children()) {
        if (child.type() != pugi::node_element) continue;
        const TemplateField* field = FindField(fields, child.name());
        if (!field || !field->type->recordFields) {
            Log::Error(path, ": ", element.name(), " has no list ", child.name());
            continue;
        }
        std::vector<TemplateField> members;
        TemplateFields collector{members};
        field->type->recordFields(collector);
        Fill(child, field->type->add(record + field->offset), members, path);
    }
}

void ReadSettings(std::string_view name, void* into, const std::vector<TemplateField>& fields) {
    const auto file = ContentText::Find(ContentText::Kind::SETTINGS, name);
    if (!file) return Log::Warning("there are no settings ", name);
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(file->text.data(), file->text.size());
    if (!result) return Log::Error(file->path, ": ", result.description());
    Fill(document.document_element(), into, fields, file->path);
}

}  // namespace Olvo
