#pragma once

#include <vector>

#include "base/Fields.h"
#include "client/popups/people/VisitingPopup.h"
#include "rules/events/VisitorEventService.h"

namespace Olvo {

class Image;
class UiText;
class VisitorEventMainTab;

// The guest's page, two rankings and the rewards. Each tab fills itself when it is first seen.
class VisitorEventPopup : public VisitingPopup {
public:
    void Init(bool locked);
    void Update() override;

private:
    using VisitingPopup::Init;
    void ShowState();

    int eventId = 0;  // while it is locked, its page tells nothing that ends
    VisitorEventService::EventState state = VisitorEventService::EventState::NotHeld;
    Ref<UiText> titleText, lockLevelText;
    Ref<Image> lockedGuestImage;
    Ref<VisitorEventMainTab> mainTab;
    std::vector<Ref<Node>> hiddenLockObjects, hiddenAggregatingObjects;
    Ref<Node> unlockLvText, exclamationImage;
    FIELDS(VisitorEventPopup, titleText, lockLevelText, lockedGuestImage, mainTab, hiddenLockObjects,
           hiddenAggregatingObjects, unlockLvText, exclamationImage)
};

}  // namespace Olvo
