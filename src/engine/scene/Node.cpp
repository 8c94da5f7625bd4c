/*
 * Builds and changes the tree of nodes and works out where each one lies. A parent owns its
 * children and components, and only a root points to its scene. Activation and destruction go down
 * the branch, components before children. Changes of place mark world matrices stale, and World
 * computes them again when somebody reads them. Reading a size or place first settles the waiting
 * layout groups, and changes that concern a group put it in the queue.
 */
#include "engine/scene/Node.h"

#include <algorithm>
#include <unordered_set>

#include "base/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/LayoutQueue.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Scene.h"

namespace Olvo {

// Equal names share one string that is never freed. Elements of an unordered_set keep their
// address when it grows, so nodes can hold the pointer.
const std::string* Node::KeepName(std::string_view text) {
    static auto* names = new std::unordered_set<std::string>();
    return &*names->emplace(text).first;
}

Node::Node() = default;

// Runs no hooks and does not leave the parent's list; Die and Scene::Unload see to both
// beforehand.
Node::~Node() {
    for (Component* component : components) delete component;
    for (Node* child : children) delete child;
}

// The name must come from KeepName, since only its address is stored. Without a parent a scene is
// required.
Node* Node::CreateAsleep(const std::string* name, Node* parent, Scene* scene) {
    Node* node = new Node();
    node->name = name;
    node->parent = parent;
    node->scene = parent ? nullptr : scene;
    std::vector<Node*>& siblings = parent ? parent->children : scene->roots;
    // The index always equals the place in the siblings' list, so removal needs no search. Whoever
    // changes the list must renumber.
    node->siblingIndex = uint32_t(siblings.size());
    if (parent) node->layer = parent->layer;
    siblings.push_back(node);
    node->TellGroups();
    return node;
}

// Without a parent the node becomes a root of the current scene. Callers must expect null while
// the scene is unloading.
Node* Node::Create(std::string_view name, Node* parent) {
    Scene* scene = parent ? parent->GetScene() : &Scene::Current();
    if (scene->IsUnloading()) {
        Log::Warning("no new node in an unloading scene: ", name);
        return nullptr;
    }
    Node* node = CreateAsleep(KeepName(name), parent, scene);
    node->Activate();
    return node;
}

void Node::SetName(std::string_view newName) { name = KeepName(newName); }

// --- Life ----------------------------------------------------------------------------------

void Node::SetActive(bool on) {
    // activeSelf is the node's own switch, active the outcome with all its ancestors. Under an
    // inactive parent only the switch changes.
    if (activeSelf == on) return;
    activeSelf = on;
    if (on) Activate();
    else if (active) Deactivate();
}

void Node::Activate() {
    if (active || !activeSelf || destroyed || (parent && !parent->active)) return;
    // Set before the hooks, because Component::Enable asks for it.
    active = true;
    TellGroups();
    // A hook may add components or switch the node off again, so both the size and active are
    // checked at each step.
    for (size_t i = 0; i < components.size() && active; i++) components[i]->WakeUp();
    for (size_t i = 0; i < children.size() && active; i++) children[i]->Activate();
}

void Node::Deactivate() {
    active = false;
    TellGroups();
    for (size_t i = 0; i < components.size(); i++) {
        components[i]->Disable();
        // Needed beside Disable: routines of a switched-off component are still running, and
        // Disable returns early for it.
        components[i]->routines.StopAll();
    }
    for (size_t i = 0; i < children.size(); i++)
        if (children[i]->active) children[i]->Deactivate();
}

void Node::Destroy() {
    if (destroyed) return;
    // The mark is visible at once, while hooks and deletion wait for Loop::DestroyMarked.
    MarkDestroyed();
    Loop::Doom(*this);
}

void Node::MarkDestroyed() {
    destroyed = true;
    TellGroups();
    for (Node* child : children) child->MarkDestroyed();
}

// Hooks run while the whole branch still stands.
void Node::TellDestroyed() {
    // By index, since hooks may add to the lists. Each component is quiet, with routines and
    // subscriptions ended, before its OnDestroy.
    for (size_t i = 0; i < components.size(); i++) {
        Component& component = *components[i];
        component.Disable();
        component.routines.StopAll();
        component.subscriptions.End();
        if (component.awake) component.OnDestroy();
    }
    for (size_t i = 0; i < children.size(); i++) children[i]->TellDestroyed();
}

void Node::Die() {
    TellDestroyed();
    std::vector<Node*>& siblings = parent ? parent->children : scene->roots;
    siblings.erase(siblings.begin() + siblingIndex);
    // Those behind move up: when B leaves A, B, C, the index of C goes from 2 to 1.
    for (size_t i = siblingIndex; i < siblings.size(); i++) siblings[i]->siblingIndex = uint32_t(i);
    delete this;
}

Scene* Node::GetScene() const {
    const Node* at = this;
    while (at->parent) at = at->parent;
    return at->scene;
}

// Moves the whole tree this node belongs to, not just the node, because only roots are listed in a
// scene.
void Node::KeepAcrossScenes() {
    Node* root = Root();
    Scene& kept = Scene::Kept();
    if (root->scene == &kept) return;
    std::erase(root->scene->roots, root);
    for (size_t i = 0; i < root->scene->roots.size(); i++) root->scene->roots[i]->siblingIndex = uint32_t(i);
    root->scene = &kept;
    root->siblingIndex = uint32_t(kept.roots.size());
    kept.roots.push_back(root);
}

// --- Tree ----------------------------------------------------------------------------------

Node* Node::Root() {
    Node* at = this;
    while (at->parent) at = at->parent;
    return at;
}

// A node counts as within itself, which also keeps SetParent from hanging a node below itself.
bool Node::IsWithin(const Node* ancestor) const {
    for (const Node* at = this; at; at = at->parent)
        if (at == ancestor) return true;
    return false;
}

void Node::SetParent(Node* newParent, bool keepWorldPlace) {
    // A move that would close a circle is ignored without a word.
    if (newParent == parent || (newParent && newParent->IsWithin(this))) return;
    // Read while the old parent still applies. Only the position is kept; scale and turn follow
    // the new parent.
    const Vec2 place = keepWorldPlace ? WorldPosition() : Vec2{};
    // Told twice, here for the group it leaves and below for the one it joins.
    TellGroups();
    Scene* home = GetScene();
    std::vector<Node*>& old = parent ? parent->children : home->roots;
    old.erase(old.begin() + siblingIndex);
    for (size_t i = siblingIndex; i < old.size(); i++) old[i]->siblingIndex = uint32_t(i);

    parent = newParent;
    // Only a root carries the scene. A node taken out of its parent becomes a root of the scene it
    // was in.
    scene = newParent ? nullptr : home;
    std::vector<Node*>& siblings = newParent ? newParent->children : home->roots;
    siblingIndex = uint32_t(siblings.size());
    siblings.push_back(this);
    if (newParent && newParent->destroyed) MarkDestroyed();  // it goes with its new branch

    TellGroups();
    PlaceChanged();
    if (keepWorldPlace) SetWorldPosition(place);
    TellBranch(Component::ORDER);
    // Settled last, so that hooks meet the node at its final place in the tree.
    const bool shouldLive = activeSelf && !destroyed && (!parent || parent->active);
    if (shouldLive && !active) Activate();
    else if (!shouldLive && active) Deactivate();
}

void Node::MoveTo(size_t index) {
    std::vector<Node*>& siblings = parent ? parent->children : scene->roots;
    // The list holds at least this node, so the subtraction cannot wrap. Too large an index means
    // the last place.
    index = std::min(index, siblings.size() - 1);
    if (index == siblingIndex) return;
    // Only the stretch between both places changes: a move from 4 to 1 renumbers 1 to 4.
    const size_t from = std::min<size_t>(index, siblingIndex), to = std::max<size_t>(index, siblingIndex);
    siblings.erase(siblings.begin() + siblingIndex);
    siblings.insert(siblings.begin() + index, this);
    for (size_t i = from; i <= to; i++) siblings[i]->siblingIndex = uint32_t(i);
    TellGroups();
    TellBranch(Component::ORDER);
}

// Each step of a path such as "Panel/Title" looks at direct children only. The first "Panel"
// decides: if it has no "Title" the result is null, even when a second "Panel" has one.
Node* Node::FindChild(std::string_view path) const {
    const size_t slash = path.find('/');
    const std::string_view step = path.substr(0, slash);
    for (Node* child : children) {
        if (*child->name != step) continue;
        return slash == std::string_view::npos ? child : child->FindChild(path.substr(slash + 1));
    }
    return nullptr;
}

// Goes through the branch depth first, so a match deep in the first child wins over the second
// child itself.
Node* Node::FindBelow(std::string_view wanted) const {
    for (Node* child : children) {
        if (*child->name == wanted) return child;
        if (Node* found = child->FindBelow(wanted)) return found;
    }
    return nullptr;
}

void Node::SetLayer(int newLayer) {
    if (layer == newLayer) return;
    // Kept in eight bits, so layers must lie within 0 to 255.
    layer = uint8_t(newLayer);
    for (Component* component : components)
        if (component->watches) component->NodeChanged(Component::LAYER);
}

void Node::SetBranchLayer(int newLayer) {
    SetLayer(newLayer);
    for (Node* child : children) child->SetBranchLayer(newLayer);
}

void Node::TellBranch(int change) {
    // The flag spares the walk through components that nobody set to watch; the children are
    // visited in either case.
    if (watched)
        for (Component* component : components)
            if (component->watches) component->NodeChanged(Component::Change(change));
    for (Node* child : children) child->TellBranch(change);
}

void Node::TellGroups() {
    // Both the node's own group and the one around it may depend on this node. The queue drops
    // repeated entries.
    if (arrangers) LayoutQueue::Add(*this);
    if (parent && parent->arrangers) LayoutQueue::Add(*parent);
}

// --- Place and rectangle -------------------------------------------------------------------

// The world matrix is stale in a whole branch or in none of it, so this walk stops early.
void Node::PlaceChanged() {
    if (worldStale) return;
    worldStale = true;
    if (watched)
        for (Component* component : components)
            if (component->watches) component->NodeChanged(Component::PLACE);
    for (Node* child : children) child->PlaceChanged();
}

const Matrix& Node::World() const {
    // Arranging may still move nodes, so it must come before the look at worldStale.
    LayoutQueue::Settle();
    if (!worldStale) return world;
    const Matrix own = Matrix::Of(AnchorPoint() + offset, scale, turn);
    // Asking the parent refreshes every stale ancestor as well. A fresh node thus never hangs
    // below a stale one, which PlaceChanged relies on.
    world = parent ? parent->World() * own : own;
    worldStale = false;
    return world;
}

// Where offset 0 lies, relative to the parent's pivot.
Vec2 Node::AnchorPoint() const {
    if (!parent) return {};
    // In a parent of 200 by 100 with pivot 0.5, both anchors at 1 give (1 - 0.5) * size, the point
    // (100, 50). With anchors apart, the node's pivot picks the point between them.
    const Vec2 around = anchorMin + (anchorMax - anchorMin) * pivot;
    return (around - parent->pivot) * parent->Size();
}

Vec2 Node::Position() const {
    LayoutQueue::Settle();
    return AnchorPoint() + offset;
}

// The reverse of Position: what the anchors contribute is taken off, and only the rest is stored.
void Node::SetPosition(Vec2 local) { SetOffset(local - AnchorPoint()); }

void Node::SetOffset(Vec2 newOffset) {
    if (offset == newOffset) return;
    offset = newOffset;
    PlaceChanged();
}

void Node::SetScale(Vec2 newScale) {
    if (scale == newScale) return;
    scale = newScale;
    PlaceChanged();
}

void Node::SetTurn(float degrees) {
    if (turn == degrees) return;
    turn = degrees;
    PlaceChanged();
}

void Node::SetWorldPosition(Vec2 target) { SetPosition(parent ? parent->ToLocal(target) : target); }

// Offset and size delta stay as they are, so the node may move and change its size with the new
// anchors.
void Node::SetAnchors(Vec2 min, Vec2 max) {
    if (anchorMin == min && anchorMax == max) return;
    anchorMin = min;
    anchorMax = max;
    PlaceChanged();
}

void Node::SetPivot(Vec2 newPivot) {
    if (pivot == newPivot) return;
    pivot = newPivot;
    PlaceChanged();
}

// The size counts for groups, so they are told here; the other setters of place only mark the
// matrices.
void Node::SetSizeDelta(Vec2 delta) {
    if (sizeDelta == delta) return;
    sizeDelta = delta;
    TellGroups();
    PlaceChanged();
}

Vec2 Node::Size() const {
    LayoutQueue::Settle();
    const Vec2 span = anchorMax - anchorMin;
    // With the anchors together the delta is the size itself. Apart, the parent's share is added:
    // a parent 300 wide, anchors 0 and 1 and a delta of -20 give 280.
    if (!parent || span == Vec2{}) return sizeDelta;
    return sizeDelta + parent->Size() * span;
}

void Node::SetSize(Vec2 size) {
    const bool spans = parent && anchorMin != anchorMax;
    // Takes off the parent's share, so that Size gives back what was asked: 280 in that parent
    // stores -20.
    const Vec2 spanned = spans ? parent->Size() * (anchorMax - anchorMin) : Vec2{};
    SetSizeDelta(size - spanned);
}

Rect Node::LocalRect() const {
    const Vec2 size = Size();
    // The pivot is the origin: a width of 100 with pivot 0.25 reaches from -25 to 75.
    const Vec2 min = -(pivot * size);
    return {min, min + size};
}

void Node::WorldCorners(Vec2 corners[4]) const {
    const Rect rect = LocalRect();
    const Matrix& place = World();
    // Order before any turn: lower left, upper left, upper right, lower right.
    corners[0] = place.Apply(rect.min);
    corners[1] = place.Apply({rect.min.x, rect.max.y});
    corners[2] = place.Apply(rect.max);
    corners[3] = place.Apply({rect.max.x, rect.min.y});
}

// --- Components ----------------------------------------------------------------------------

void Node::Attach(Component* component) {
    // From here on the node owns the component. No hook runs yet; AddComponent wakes it afterwards
    // if the node is active.
    component->node = this;
    components.push_back(component);
}

}  // namespace Olvo
