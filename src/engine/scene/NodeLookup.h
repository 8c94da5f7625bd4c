#pragma once
// The look-ups of Node that need the wanted type.

#include <typeinfo>

#include "engine/scene/Node.h"

namespace Olvo {

// Adds a component of a class known by COMPONENT; it awakes at once when the node is active.
Component* AddComponent(Node& node, const std::type_info& type);

template <class T>
T* Node::Get() const {
    for (Component* component : components)
        if (T* found = dynamic_cast<T*>(component)) return found;
    return nullptr;
}

template <class T>
T* Node::GetAbove() const {
    for (const Node* at = this; at; at = at->parent)
        if (T* found = at->Get<T>()) return found;
    return nullptr;
}

template <class T>
T* Node::GetBelow(bool withInactive) const {
    if (!withInactive && !active) return nullptr;
    if (T* found = Get<T>()) return found;
    for (const Node* child : children)
        if (T* found = child->GetBelow<T>(withInactive)) return found;
    return nullptr;
}

template <class T>
std::vector<T*> Node::AllBelow(bool withInactive) const {
    std::vector<T*> all;
    auto walk = [&](auto& self, const Node& at) -> void {
        if (!withInactive && !at.active) return;
        for (Component* component : at.components)
            if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
        for (const Node* child : at.children) self(self, *child);
    };
    walk(walk, *this);
    return all;
}

template <class T>
T* Node::Add() {
    return static_cast<T*>(AddComponent(*this, typeid(T)));
}

}  // namespace Olvo
