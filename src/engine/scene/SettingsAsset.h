#pragma once
// Settings are records with FIELDS, written in content/settings/NAME.xml: plain values as attributes of the topmost
// element, lists of records as its children.
//
//     struct UiPrefabs { std::vector<UiPrefab> prefabs; FIELDS(UiPrefabs, prefabs) };
//     <UiPrefabs><prefabs key="ITEM_ICON" prefab="ItemIcon"/></UiPrefabs>
//     if (const UiPrefab* entry = FindEntry(Settings<UiPrefabs>("UiPrefabs").prefabs, &UiPrefab::key, key)) ...

#include "base/Log.h"
#include "engine/scene/TemplateField.h"

namespace Olvo {

// Without the file the record keeps its initial values, with a warning. A wrong file is an error.
void ReadSettings(std::string_view name, void* into, const std::vector<TemplateField>& fields);

// Read at the first call and kept.
template <class T>
const T& Settings(std::string_view name) {
    static const T* kept = [&] {
        std::vector<TemplateField> fields;
        TemplateFields collector{fields};
        T::EachField(collector);
        T* fresh = new T();
        ReadSettings(name, fresh, fields);
        return fresh;
    }();
    return *kept;
}

// The first entry with this key; none with a warning.
template <class T, class K>
const T* FindEntry(const std::vector<T>& entries, K T::*member, const K& key) {
    for (const T& entry : entries)
        if (entry.*member == key) return &entry;
    Log::Warning("no settings for ", key);
    return nullptr;
}

}  // namespace Olvo
