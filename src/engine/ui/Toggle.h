#pragma once
// On or off. In a group, at most one toggle is on.

#include "base/Event.h"
#include "engine/ui/Selectable.h"

namespace Olvo {

class ToggleGroup;

class Toggle : public Selectable {
public:
    Event<bool> OnChanged;  // once for each real change, also when it is set by code

    bool IsOn() const { return isOn; }
    void SetOn(bool on);
    void SetOnQuietly(bool on);  // without the event; others of the group are switched off all the same
    ToggleGroup* GetGroup() const { return group; }
    void SetGroup(ToggleGroup* newGroup);

    void Awake() override;

protected:
    void Clicked() override;

private:
    void Change(bool on, bool tells);
    void Show();

    bool isOn = false;
    OptRef<ToggleGroup> group;     // else the nearest above
    OptRef<Node> onPart, offPart;  // shown while it is on, while it is off
    FIELDS(Toggle, isOn, group, onPart, offPart)
};

// Selects nothing by itself.
class ToggleGroup : public Component {
public:
    bool MayBeAllOff() const { return mayBeAllOff; }

private:
    friend class Toggle;
    std::vector<Ref<Toggle>> toggles;
    bool mayBeAllOff = false;  // a tap on the selected one switches it off
    FIELDS(ToggleGroup, mayBeAllOff)
};

}  // namespace Olvo
