/*
 * A tap and both setters end in Change, which stores the state, swaps the two parts, switches the
 * others of the group off and last raises OnChanged.
 */
#include "engine/ui/Toggle.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Toggle, Selectable);
COMPONENT(ToggleGroup, Component);

void Toggle::Awake() {
    Selectable::Awake();
    SetGroup(group ? group.Get() : GetNode().GetAbove<ToggleGroup>());
    Show();
}

void Toggle::SetGroup(ToggleGroup* newGroup) {
    if (group) std::erase_if(group->toggles, [this](const Ref<Toggle>& toggle) { return !toggle || toggle == this; });
    group = newGroup;
    if (newGroup) newGroup->toggles.push_back(this);
}

void Toggle::SetOn(bool on) { Change(on, true); }
void Toggle::SetOnQuietly(bool on) { Change(on, false); }

void Toggle::Clicked() {
    if (isOn && group && !group->MayBeAllOff()) return;
    SetOn(!isOn);
}

void Toggle::Change(bool on, bool tells) {
    if (isOn == on) return;
    isOn = on;
    Show();
    const Ref<Toggle> self = this;
    // Events can run code that edits the group or destroys this toggle, so the list is copied and
    // self is checked before the last event. The others report off before this one reports on.
    if (on && group)
        for (const Ref<Toggle>& other : std::vector<Ref<Toggle>>(group->toggles))
            if (other && other != this) other->Change(false, tells);
    if (self && tells) OnChanged.Raise(on);
}

void Toggle::Show() {
    if (onPart) onPart->SetActive(isOn);
    if (offPart) offPart->SetActive(!isOn);
}

}  // namespace Olvo
