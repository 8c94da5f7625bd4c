#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class NonDraggingClickHandler;
class TrainContainerMenu;

// What the popups of the player's station and of a visited one share: a tap on the ground puts the container's menu
// away, and they close when the server knows better how a slot stands.
class StationPopup : public UiPopupBase {
public:
    void Awake() override;

protected:
    Ref<TrainContainerMenu> trainContainerMenu;

private:
    Ref<NonDraggingClickHandler> popupEventTrigger;
    FIELDS(StationPopup, trainContainerMenu, popupEventTrigger)
};

}  // namespace Olvo
