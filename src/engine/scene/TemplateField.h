#pragma once
// What a template can put into a component's field: references to nodes and components, lists of them, lists of
// small records with FIELDS, and every type that has a ReadField function (lists of those too).

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Ref.h"

namespace Olvo {

class Str;
class Template;
struct Color;
struct Sprite;
struct TemplateFields;
struct Vec2;

// How the text of an attribute becomes a value; false when it is none. A type of your own needs such a function
// beside it. Templates and sprites that don't exist read as none, with a warning.
bool ReadField(std::string_view text, bool& value);
bool ReadField(std::string_view text, int32_t& value);
bool ReadField(std::string_view text, uint32_t& value);
bool ReadField(std::string_view text, int64_t& value);
bool ReadField(std::string_view text, float& value);
bool ReadField(std::string_view text, double& value);
bool ReadField(std::string_view text, std::string& value);
bool ReadField(std::string_view text, Str& value);
bool ReadField(std::string_view text, Vec2& value);
bool ReadField(std::string_view text, Color& value);  // #RRGGBB, #RRGGBBAA or a name from the styles
bool ReadField(std::string_view text, const Template*& value);
bool ReadField(std::string_view text, const Sprite*& value);
bool ReadEnumField(std::string_view text, std::span<const EnumName> names, int& value);

std::vector<std::string_view> SplitList(std::string_view text);  // at commas

struct FieldType {
    const std::type_info* target = nullptr;                      // references: typeid(Node) or of a component class
    bool list = false;                                           // of references or records
    bool required = false;                                       // a miss is an error
    bool (*read)(std::string_view text, void* value) = nullptr;  // plain values
    void (*recordFields)(TemplateFields& fields) = nullptr;      // lists of records
    std::shared_ptr<void> (*make)() = nullptr;  // plain values and lists of records: one with initial content
    void (*assign)(void* to, const void* from) = nullptr;
    void* (*add)(void* list) = nullptr;  // one more entry
    void* (*item)(void* list, size_t index) = nullptr;
};

struct TemplateField {
    std::string_view name;
    size_t offset;
    const FieldType* type;
};

namespace FieldDetail {

template <class T>
struct RefTarget {
    using Type = void;
    static constexpr bool OPTIONAL = false;
};
template <class T>
struct RefTarget<Ref<T>> {
    using Type = T;
    static constexpr bool OPTIONAL = false;
};
template <class T>
struct RefTarget<OptRef<T>> {
    using Type = T;
    static constexpr bool OPTIONAL = true;
};

template <class T>
struct ListItem {
    using Type = void;
};
template <class T>
struct ListItem<std::vector<T>> {
    using Type = T;
};

template <class T>
constexpr bool IS_REF = !std::is_void_v<typename RefTarget<T>::Type>;

template <class T>
bool ReadValue(std::string_view text, T& value) {
    if constexpr (std::is_enum_v<T>) {
        int number = 0;
        if (!ReadEnumField(text, NamesOf(T()), number)) return false;
        value = T(number);
        return true;
    } else {
        return ReadField(text, value);
    }
}

template <class T>
void AddValueFunctions(FieldType& type) {
    type.make = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
    type.assign = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
}

template <class T>
FieldType Build() {
    using Item = typename ListItem<T>::Type;
    FieldType type;
    if constexpr (IS_REF<T>) {
        type.target = &typeid(typename RefTarget<T>::Type);
        type.required = !RefTarget<T>::OPTIONAL;
    } else if constexpr (std::is_void_v<Item>) {
        AddValueFunctions<T>(type);
        type.required = std::is_same_v<T, const Template*>;
        type.read = [](std::string_view text, void* value) { return ReadValue(text, *static_cast<T*>(value)); };
    } else {
        AddValueFunctions<T>(type);
        type.add = [](void* list) -> void* { return &static_cast<T*>(list)->emplace_back(); };
        type.item = [](void* list, size_t index) -> void* { return static_cast<T*>(list)->data() + index; };
        if constexpr (IS_REF<Item>) {
            type.target = &typeid(typename RefTarget<Item>::Type);
            type.required = !RefTarget<Item>::OPTIONAL;
            type.list = true;
        } else if constexpr (requires { typename Item::FieldsOwner; }) {
            type.list = true;
            type.recordFields = [](TemplateFields& fields) { Item::EachField(fields); };
        } else {
            type.read = [](std::string_view text, void* value) {
                for (std::string_view part : SplitList(text)) {
                    Item item{};
                    if (!ReadValue(part, item)) return false;
                    static_cast<T*>(value)->push_back(std::move(item));
                }
                return true;
            };
        }
    }
    return type;
}

template <class T>
const FieldType* Of() {
    static const FieldType type = Build<T>();
    return &type;
}

}  // namespace FieldDetail

struct TemplateFields {
    std::vector<TemplateField>& fields;
    template <class T>
    void Add(const char* name, size_t offset) {
        fields.push_back({name, offset, FieldDetail::Of<T>()});
    }
};

}  // namespace Olvo
