#pragma once
// The behaviour of a node. Its hooks, in order:
//   Awake      inside the call that creates the active node, else when it first becomes active
//   OnEnable   each time it becomes active and enabled; OnDisable is its counterpart
//   Start      once, before its first Update; who created the node has returned by then
//   Update, LateUpdate   every frame; only components that have them are asked
//   OnPause    the application went to the background or came back
//   OnDestroy  at the end of the frame in which it was destroyed, or with its scene
// A component is made known by COMPONENT(Class, Base) in its source file (engine/scene/ComponentClass.h).

#include "base/Event.h"
#include "base/Routine.h"
#include "engine/scene/Node.h"

namespace Olvo {

class Template;  // fields may name them: const Template* rowTemplate, const Sprite* picture
struct Sprite;

class Component : public Object {
public:
    virtual void Awake() {}
    virtual void OnEnable() {}
    virtual void Start() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    virtual void OnPause(bool) {}

    // For components that set `watches`: the node moved or changed its size; it changed its place in the tree's
    // order; its render layer changed. PLACE is told once, until somebody reads World() again.
    enum Change { PLACE, ORDER, LAYER };
    virtual void NodeChanged(Change) {}

    Node& GetNode() const { return *node; }
    std::string_view ClassName() const;
    template <class T>
    T* Get() const {
        return node->Get<T>();
    }
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool on);
    bool IsLive() const { return enabled && node->IsActive(); }  // active and enabled
    void Destroy();                                              // this component only
    bool IsDestroyed() const { return destroyed || node->IsDestroyed(); }

    // Ends when the node is deactivated or destroyed; switching the component off does not end it.
    RoutineHandle StartRoutine(Routine routine) { return routines.Start(std::move(routine)); }
    void StopRoutines() { routines.StopAll(); }

protected:
    Component() = default;
    ~Component() override = default;

    // Ended right before OnDestroy.
    Subscriptions subscriptions;

    void Watch();  // wants NodeChanged

private:
    friend class Node;
    friend class Loop;
    friend class TemplateCopy;
    friend Component* AddComponent(Node& node, const ComponentClass& kind);
    void WakeUp();
    void Enable();
    void Disable();

    Node* node = nullptr;
    const ComponentClass* kind = nullptr;
    RoutineOwner routines;
    int updateSlot = -1;
    int lateSlot = -1;
    bool enabled = true;
    bool awake = false;
    bool running = false;  // between OnEnable and OnDisable
    bool started = false;
    bool destroyed = false;
    bool watches = false;
};

}  // namespace Olvo
