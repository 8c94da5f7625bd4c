/*
 * Opens the visitor event popup, either locked with the level it needs or with its full page, and
 * then watches the event while it is open. Init notes the event's id and state, and Update
 * compares them with what the service says now.
 */
#include "client/popups/events/VisitorEventPopup.h"

#include <utility>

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
    titleText->SetText(VisitorEventService::GetTitle());
    EventMusic::PlayUntilClosed(*this);
    if (locked) {
        for (Node* part : hiddenLockObjects) part->SetActive(false);
        unlockLvText->SetActive(true);
        lockLevelText->SetTextFromKey("popup_event_unlock_lv",
                                      MasterDataManager::Setting.GetIntValue("visitor_event_unlock_lv"));
        lockedGuestImage->SetSprite(
            SpriteManager::GetVisitorEventIconSprite(VisitorEventService::GetEventData()->type, int(state)));
        // Leaving here keeps eventId at 0, which tells Update not to follow the event or close the
        // popup.
        return;
    }
    eventId = VisitorEventService::GetEventData()->id;
    ShowState();
}

void VisitorEventPopup::ShowState() {
    // Sets both ways, so the parts hidden during aggregating come back when ShowState runs for the
    // result.
    for (Node* part : hiddenAggregatingObjects) part->SetActive(state != VisitorEventService::EventState::Aggregating);
    mainTab->Init();
}

// Who waits for the result gets to see it. Else a page of the days that are over would count down to something else.
void VisitorEventPopup::Update() {
    using enum VisitorEventService::EventState;
    exclamationImage->SetActive(VisitorEventService::CanReciveReward());
    // During a visit the stored state is left alone, so a change in that time is still noticed
    // afterwards.
    if (eventId == 0 || IsVisiting()) return;
    const auto before = std::exchange(state, VisitorEventService::GetEventState());
    const bool isSameEvent = VisitorEventService::GetEventData()->id == eventId;
    // With the same id, Aggregating to Result refreshes the page, while Held to Aggregating closes
    // it. Another id closes it whatever the states are.
    if (isSameEvent && before == Aggregating && state == Result) ShowState();
    else if (!isSameEvent || state != before) Close();
}

}  // namespace Olvo
