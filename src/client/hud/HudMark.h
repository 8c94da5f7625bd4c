#pragma once

#include <functional>

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// A mark at a button's corner: something waits behind it. It starts hidden, and pops up when it becomes due.
class HudMark : public Component {
public:
    // Shown while `isDue` says so. It is asked now, and again after each of the events.
    template <class... Events>
    void Follow(std::function<bool()> newIsDue, Events&... events) {
        isDue = std::move(newIsDue);
        ((subscriptions += events.Subscribe([this](auto&&...) { Refresh(); })), ...);
        GetNode().SetActive(isDue());
    }
    void Refresh();
    void SetShown(bool on);  // for a mark that follows nothing

private:
    std::function<bool()> isDue;
};

}  // namespace Olvo
