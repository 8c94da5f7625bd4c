#pragma once
// A node of the scene: name, own active flag, render layer, ordered children, a place and a rectangle, components.
//
// Place and rectangle: the node's pivot lies at a point of its parent's rectangle (given by the anchors) plus
// `offset`. A node without a size has an empty rectangle, so for plain scene objects offset is the local position.

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Geometry.h"
#include "engine/scene/Ref.h"

namespace Olvo {

class Arranger;
class Component;
class Scene;
struct ComponentClass;

class Node final : public Object {
public:
    // The last child of `parent`; without a parent a root of the current scene.
    static Node* Create(std::string_view name, Node* parent = nullptr);

    const std::string& Name() const { return *name; }
    void SetName(std::string_view newName);

    // --- Life
    bool IsActiveSelf() const { return activeSelf; }
    bool IsActive() const { return active; }  // it and all above it
    void SetActive(bool on);
    void Destroy();                                 // at the end of the frame
    bool IsDestroyed() const { return destroyed; }  // marked, or within a marked branch
    void KeepAcrossScenes();
    Scene* GetScene() const;

    // --- Tree
    Node* Parent() const { return parent; }
    Node* Root();
    void SetParent(Node* newParent, bool keepWorldPlace = false);  // becomes the last child
    size_t ChildCount() const { return children.size(); }
    Node* Child(size_t index) const { return index < children.size() ? children[index] : nullptr; }
    const std::vector<Node*>& Children() const { return children; }
    size_t SiblingIndex() const { return siblingIndex; }
    void MoveToFirst() { MoveTo(0); }
    void MoveToLast() { MoveTo(SIZE_MAX); }
    void MoveTo(size_t index);
    bool IsWithin(const Node* ancestor) const;     // also true for the node itself
    Node* FindChild(std::string_view path) const;  // "a" or "a/b": direct children, step by step
    Node* FindBelow(std::string_view name) const;  // first of this name in the branch, in node order

    int Layer() const { return layer; }
    void SetLayer(int newLayer);
    void SetBranchLayer(int newLayer);

    // --- Place (local: relative to the parent's pivot)
    Vec2 Position() const;
    void SetPosition(Vec2 local);
    Vec2 Scale() const { return scale; }
    void SetScale(Vec2 newScale);
    void SetScale(float both) { SetScale({both, both}); }
    float Turn() const { return turn; }  // degrees, counter-clockwise
    void SetTurn(float degrees);
    const Matrix& World() const;
    Vec2 WorldPosition() const {
        const Matrix& m = World();
        return {m.e, m.f};
    }
    void SetWorldPosition(Vec2 world);
    Vec2 ToLocal(Vec2 world) const { return World().Inverse().Apply(world); }
    Vec2 ToWorld(Vec2 local) const { return World().Apply(local); }

    // --- Rectangle
    Vec2 AnchorMin() const { return anchorMin; }
    Vec2 AnchorMax() const { return anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max);  // offset and size delta stay
    Vec2 Pivot() const { return pivot; }
    void SetPivot(Vec2 newPivot);
    Vec2 Offset() const { return offset; }  // the anchored position
    void SetOffset(Vec2 newOffset);
    void SetSizeDelta(Vec2 delta);
    Vec2 Size() const;
    void SetSize(Vec2 size);  // the anchors stay
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }
    Rect LocalRect() const;                    // around the pivot
    void WorldCorners(Vec2 corners[4]) const;  // bottom left, top left, top right, bottom right
    void TellGroups();                         // the size that it needs, or whether and where it stands, has changed

    // --- Components, by type. `Get` looks on this node only; inactive nodes are left out unless told.
    template <class T>
    T* Get() const;
    template <class T>
    T* GetAbove() const;  // this node, then its ancestors
    template <class T>
    T* GetBelow(bool withInactive = false) const;  // this branch in node order
    template <class T>
    std::vector<T*> AllBelow(bool withInactive = false) const;
    template <class T>
    T* Add();
    const std::vector<Component*>& Components() const { return components; }

private:
    friend class Arranger;
    friend class Component;
    friend class Scene;
    friend class TemplateCopy;
    friend class TemplateReader;
    friend class Loop;
    friend Component* AddComponent(Node& node, const ComponentClass& kind);

    Node();
    ~Node() override;

    static const std::string* KeepName(std::string_view text);  // names are few: each is kept once

    // For whoever builds a branch at once: nodes first, then components, then one Activate for the whole.
    static Node* CreateAsleep(const std::string* name, Node* parent, Scene* scene);
    void Attach(Component* component);
    void Activate();  // awake and enable hooks of the branch, as far as it is active
    void Deactivate();
    void Die();  // destroy hooks and memory, at the end of the frame
    void TellDestroyed();
    void MarkDestroyed();
    void PlaceChanged();
    void TellBranch(int change);
    Vec2 AnchorPoint() const;

    const std::string* name;
    Node* parent = nullptr;
    Scene* scene = nullptr;  // of a root
    std::vector<Node*> children;
    std::vector<Component*> components;
    uint32_t siblingIndex = 0;
    uint8_t layer = 0;
    bool activeSelf = true;
    bool active = false;
    bool destroyed = false;
    mutable bool worldStale = true;
    bool watched = false;   // a component wants to hear of changes
    uint8_t arrangers = 0;  // live components that arrange its children or itself

    Vec2 offset, scale{1, 1}, anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, sizeDelta;
    float turn = 0;
    mutable Matrix world;
};

}  // namespace Olvo

#include "engine/scene/NodeLookup.h"
