/*
 * Runs the per-frame hooks of components and carries out the destruction that was asked for
 * earlier. Enable and Disable enter and remove components in the rolls; StartAndUpdate and
 * LateUpdate walk these, and close the holes only after the walk. Destroyed nodes and components
 * wait in lists until DestroyMarked runs their last hooks and deletes them. Creating a component
 * from its class record and holding the current and the kept scene are done here too.
 */
#include "engine/scene/Loop.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scene.h"

namespace Olvo {

namespace {

// Components in the order in which they became active. One that leaves during the walk leaves a hole.
struct Roll {
    std::vector<Component*> entries;
    bool holes = false;

    void Add(Component& component, int& slot) {
        slot = int(entries.size());
        entries.push_back(&component);
    }
    // Nothing is shifted, so the slots of the others and a walk in progress stay right. A slot of
    // -1 means not entered, which makes removal harmless for components without that hook.
    void Remove(int& slot) {
        if (slot < 0) return;
        entries[slot] = nullptr;
        holes = true;
        slot = -1;
    }
};

Roll updates, lateUpdates;
std::vector<Ref<Component>> starting, startingNow;
std::vector<Ref<Node>> doomedNodes;
std::vector<Ref<Component>> doomedComponents;

void Close(Roll& roll, int Component::*slot) {
    if (!roll.holes) return;
    roll.holes = false;
    std::erase(roll.entries, nullptr);
    // Each component must learn its new index: in A, hole, C the slot of C goes from 2 to 1.
    for (size_t i = 0; i < roll.entries.size(); i++) roll.entries[i]->*slot = int(i);
}

}  // namespace

void Loop::Enlist(Component& component) {
    const ComponentClass& kind = *component.kind;
    // Those with only an Update pass through here too, because the walks skip whatever is not
    // started.
    if (!component.started && (kind.hasStart || kind.hasUpdate || kind.hasLateUpdate)) starting.push_back(&component);
    if (component.kind->hasUpdate) updates.Add(component, component.updateSlot);
    if (component.kind->hasLateUpdate) lateUpdates.Add(component, component.lateSlot);
}

void Loop::Delist(Component& component) {
    updates.Remove(component.updateSlot);
    lateUpdates.Remove(component.lateSlot);
}

void Loop::StartAndUpdate() {
    while (!starting.empty()) {  // a Start may create more
        // The walk runs over a list of its own, so a Start that enlists others cannot move it;
        // they get their turn in the next round.
        std::swap(starting, startingNow);
        for (const Ref<Component>& component : startingNow) {
            // It may have been deleted or switched off since, or stand here twice after being
            // switched off and on.
            if (!component || component->started || !component->running) continue;
            component->started = true;
            component->Start();
        }
        startingNow.clear();
    }
    // The count is taken before the walk: what an Update adds waits for the next frame. Walking by
    // index survives growth of the vector.
    const size_t count = updates.entries.size();
    for (size_t i = 0; i < count; i++)
        if (Component* component = updates.entries[i]; component && component->started) component->Update();
    Close(updates, &Component::updateSlot);
}

void Loop::LateUpdate() {
    const size_t count = lateUpdates.entries.size();
    for (size_t i = 0; i < count; i++)
        if (Component* component = lateUpdates.entries[i]; component && component->started) component->LateUpdate();
    Close(lateUpdates, &Component::lateSlot);
}

void Loop::Doom(Node& node) { doomedNodes.push_back(&node); }
void Loop::Doom(Component& component) { doomedComponents.push_back(&component); }

void Loop::DestroyMarked() {
    // The size is read each time, as a hook may doom further components.
    for (size_t i = 0; i < doomedComponents.size(); i++) {
        Component* component = doomedComponents[i];
        if (!component) continue;
        component->Disable();
        component->routines.StopAll();
        component->subscriptions.End();
        // Without an Awake there is no OnDestroy.
        if (component->awake) component->OnDestroy();
        // Taken from the node before the delete, or the node's destructor would delete it again.
        std::erase(component->node->components, component);
        delete component;
    }
    doomedComponents.clear();
    // The reference is empty if the node already went with a doomed ancestor.
    for (size_t i = 0; i < doomedNodes.size(); i++)
        if (Node* node = doomedNodes[i]) node->Die();
    doomedNodes.clear();
}

void Loop::Pause(bool paused) {
    // Collected first, since a hook may change the tree; the references show which components are
    // gone by their turn.
    std::vector<Ref<Component>> live;
    for (const Scene* scene : {&Scene::Current(), &Scene::Kept()})
        for (const Node* root : scene->Roots())
            for (Component* component : root->AllBelow<Component>())
                if (component->running) live.push_back(component);
    for (const Ref<Component>& component : live)
        if (component) component->OnPause(paused);
}

// The record is kept by address and must outlive the component; its create must not be null.
Component* AddComponent(Node& node, const ComponentClass& kind) {
    Component* component = kind.create();
    component->kind = &kind;
    node.Attach(component);
    if (node.IsActive()) component->WakeUp();
    return component;
}

// --- Scenes --------------------------------------------------------------------------------

static Scene* current = nullptr;

Scene& Scene::Current() {
    static auto* none = new Scene("");  // tests and the time before the first load
    return current ? *current : *none;
}

Scene& Scene::Kept() {
    static auto* kept = new Scene("Kept");
    return *kept;
}

// The scene set before is neither unloaded nor deleted here.
void Scene::SetCurrent(Scene* scene) { current = scene; }

// The hooks of all run before anything is gone.
void Scene::Unload() {
    // Set before the hooks, so that Node::Create refuses new nodes in this scene.
    unloading = true;
    for (Node* root : roots)
        if (!root->IsDestroyed()) root->MarkDestroyed();
    for (size_t i = 0; i < roots.size(); i++) roots[i]->TellDestroyed();
    for (Node* root : std::exchange(roots, {})) delete root;
}

}  // namespace Olvo
