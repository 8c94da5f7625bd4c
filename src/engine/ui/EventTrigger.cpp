/*
 * Runs the callbacks of one pointer kind in the order they were added; HandlesPointer tells the
 * sender beforehand whether there are any.
 */
#include "engine/ui/EventTrigger.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(EventTrigger, Component);

bool EventTrigger::HandlesPointer(PointerKind kind) const {
    for (const Entry& entry : entries)
        if (entry.kind == kind) return true;
    return false;
}

void EventTrigger::OnPointer(PointerKind kind, PointerEvent& event) {
    const std::vector<Entry> asTheyStand = entries;  // a callback may change them
    // Turns null when a callback destroys this component, and the rest are skipped.
    const Ref<Component> self = this;
    for (const Entry& entry : asTheyStand)
        if (self && entry.kind == kind) entry.callback(event);
}

}  // namespace Olvo
