#pragma once
// COMPONENT(OrderPopup, UiPopupBase) in a class's source file makes it known by name to templates and to
// Node::Add. Its FIELDS are what a template sets. Included by source files only.

#include <string_view>
#include <type_traits>
#include <typeindex>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/scene/TemplateField.h"

#define COMPONENT(TYPE, BASE) \
    [[maybe_unused]] static const bool OLVO_REGISTERED_##TYPE = ::Olvo::Register(::Olvo::MakeClass<TYPE, BASE>(#TYPE))

namespace Olvo {

struct ComponentClass {
    std::string_view name;
    std::type_index type;
    std::type_index base;
    Component* (*create)();  // none for an abstract class
    bool hasStart;
    bool hasUpdate;
    bool hasLateUpdate;
    void (*ownFields)(TemplateFields&);  // none without FIELDS

    // Its own fields, then those of its bases.
    std::vector<TemplateField> AllFields() const;
};

Component* AddComponent(Node& node, const ComponentClass& kind);
bool Register(const ComponentClass& kind);
const ComponentClass* FindClass(std::string_view name);
const ComponentClass* FindClass(std::type_index type);

template <class T, class B>
ComponentClass MakeClass(std::string_view name) {
    static_assert(std::is_base_of_v<B, T> && std::is_base_of_v<Component, B>);
    ComponentClass kind{name, typeid(T), typeid(B), nullptr, false, false, false, nullptr};
    if constexpr (!std::is_abstract_v<T>) kind.create = []() -> Component* { return new T(); };
    kind.hasStart = !std::is_same_v<decltype(&T::Start), void (Component::*)()>;
    kind.hasUpdate = !std::is_same_v<decltype(&T::Update), void (Component::*)()>;
    kind.hasLateUpdate = !std::is_same_v<decltype(&T::LateUpdate), void (Component::*)()>;
    if constexpr (requires { typename T::FieldsOwner; })
        if constexpr (std::is_same_v<typename T::FieldsOwner, T>)
            kind.ownFields = [](TemplateFields& fields) { T::EachField(fields); };
    return kind;
}

}  // namespace Olvo
