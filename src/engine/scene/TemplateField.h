#pragma once
// What a template can put into a component's field.

#include <cstddef>
#include <string_view>
#include <vector>

namespace Olvo {

struct TemplateField {
    std::string_view name;
    size_t offset;
};

struct TemplateFields {
    std::vector<TemplateField>& fields;
    template <class T>
    void Add(const char* name, size_t offset) { fields.push_back({name, offset}); }
};

}  // namespace Olvo
