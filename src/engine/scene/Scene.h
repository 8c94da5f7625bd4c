#pragma once
// A scene owns its root nodes. One is loaded at a time; beside it stands the one that keeps nodes across loads.

#include <string>
#include <vector>

#include "engine/scene/Node.h"

namespace Olvo {

class Scene {
public:
    explicit Scene(std::string name) : name(std::move(name)) {}
    ~Scene() { Unload(); }
    Scene(const Scene&) = delete;

    const std::string& Name() const { return name; }
    const std::vector<Node*>& Roots() const { return roots; }
    bool IsUnloading() const { return unloading; }
    void Unload();  // destroy hooks of all its nodes; new nodes are refused from here on

    static Scene& Current();
    static Scene& Kept();
    static void SetCurrent(Scene* scene);

    // The first active object of a type in the loaded scenes.
    template <class T>
    static T* Find() {
        for (const Scene* scene : {&Current(), &Kept()})
            for (const Node* root : scene->roots)
                if (T* found = root->GetBelow<T>()) return found;
        return nullptr;
    }

private:
    friend class Node;
    std::string name;
    std::vector<Node*> roots;
    bool unloading = false;
};

}  // namespace Olvo
