#include "client/popups/events/VisitorEventPopup.h"

#include "client/assets/SpriteManager.h"
#include "client/popups/events/EventMusic.h"
#include "client/popups/events/EventSamples.h"
#include "client/popups/events/VisitorEventMainTab.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(VisitorEventPopup, VisitingPopup);

POPUP_SAMPLE(VisitorEventPopup) {
    EventSamples::HoldVisit();
    Popups::Show<VisitorEventPopup>(false);
}

void VisitorEventPopup::Init(bool locked) {
    state = VisitorEventService::GetEventState();
    eventId = VisitorEventService::GetEventData()->id;
    titleText->SetText(VisitorEventService::GetTitle());
    EventMusic::PlayUntilClosed(*this);
    if (locked) {
        for (Node* part : hiddenLockObjects) part->SetActive(false);
        unlockLvText->SetActive(true);
        lockLevelText->SetTextFromKey("popup_event_unlock_lv",
                                      MasterDataManager::Setting.GetIntValue("visitor_event_unlock_lv"));
        lockedGuestImage->SetSprite(
            SpriteManager::GetVisitorEventIconSprite(VisitorEventService::GetEventData()->type, int(state)));
        return;
    }
    if (state == VisitorEventService::EventState::Aggregating)
        for (Node* part : hiddenAggregatingObjects) part->SetActive(false);
    mainTab->Init();
}

// A page of the days that are over would count down to something else.
void VisitorEventPopup::Update() {
    exclamationImage->SetActive(VisitorEventService::CanReciveReward());
    const bool isOver =
        VisitorEventService::GetEventData()->id != eventId || VisitorEventService::GetEventState() != state;
    if (isOver && eventId != 0 && !IsVisiting()) Close();
}

}  // namespace Olvo
