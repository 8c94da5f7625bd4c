#pragma once
// A tree of nodes and components written in XML (content/templates/README.md tells how). It is read at its first
// copy; a copy looks nothing up. All nodes and components of a copy stand and know each other before the first Awake.

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

namespace Olvo {

struct TemplatePlan;

class Template {
public:
    static const Template* Find(std::string_view name);       // null with a warning when there is none
    static const Template* FindScene(std::string_view name);  // the same for the files of scenes
    static bool Exists(std::string_view name);

    // A template from a text instead of a file; it replaces an older one of this name.
    static const Template* Define(std::string_view name, std::string text);
    // Its file has changed: it is read again when it is next copied.
    static void Forget(std::string_view name);

    // Reads it now. What is wrong with it: file, line, name.
    std::vector<std::string> Check() const;
    // The same for every template and scene there is.
    static std::vector<std::string> CheckAll();

    const std::string& Name() const { return name; }
    const TemplatePlan* Plan() const;  // read when it is first asked for

    Template(std::string name, bool isScene);
    ~Template();

private:
    std::string name;
    bool isScene;
    mutable std::unique_ptr<TemplatePlan> plan;
};

// A copy becomes the last child of `parent`; without one it is a root of the current scene.
// Null for no template and in a scene that is being unloaded.
Node* Copy(const Template* source, Node* parent = nullptr);

// The same, and gives the component T of its topmost node.
template <class T>
T* CopyAs(const Template* source, Node* parent = nullptr) {
    Node* copy = Copy(source, parent);
    return copy ? copy->Get<T>() : nullptr;
}

// All topmost nodes of a scene's file.
void CopyIntoScene(const Template* source, Scene& scene);

}  // namespace Olvo
