#pragma once

#include "client/popups/station/TrainContainerMenu.h"

namespace Olvo {

class TrainItemService;
class TrainService;

// On the player's own trains there are two more ways to fill a container: a friend's help, and a video.
class MyTrainContainerMenu : public TrainContainerMenu {
public:
    void Show(const TrainService& trainService, std::shared_ptr<TrainItemService> slot, const Node& container);

    void Awake() override;

private:
    std::shared_ptr<TrainItemService> OwnSlot() const;
    void RequestHelp();
    void WatchVideo();

    Ref<UiButton> helpButton, watchVideoButton;
    FIELDS(MyTrainContainerMenu, helpButton, watchVideoButton)
};

}  // namespace Olvo
