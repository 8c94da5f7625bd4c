/*
 * Shows the points gained so far and the event's rewards as a scrolling list. Start wraps each
 * reward in an item for the list, and ChangeContent turns such an item into a row. Whether a
 * reward is taken isn't stored: each filling compares it with the current points.
 */
#include "client/popups/events/RequestEventRewardPopup.h"

#include <memory>
#include <vector>

#include "client/popups/events/EventSamples.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/UiScrollList.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "rules/events/RequestEventService.h"

namespace Olvo {

COMPONENT(RequestEventRewardPopup, UiPopupBase);
COMPONENT(RequestRewardListItem, EventRewardRow);

POPUP_SAMPLE(RequestEventRewardPopup) {
    EventSamples::HoldWishes();
    Popups::Show<RequestEventRewardPopup>();
}

void RequestEventRewardPopup::Start() {
    pointText->SetText(std::to_string(RequestEventService::GetCurrentPoint()));
    const Rec<UserData::RequestEvent> event = RequestEventService::GetEventData();
    std::vector<std::shared_ptr<RequestRewardListItemData>> rows;
    for (const auto& reward : event->rewards)
        rows.emplace_back(std::make_shared<RequestRewardListItemData>())->rewardData = reward;
    scrollList->Init(scrollItemBase);
    scrollList->AddContent(rows);
}

void RequestRewardListItem::ChangeContent(ScrollContent& content) {
    // The cast is unchecked, so this row must only get the items that Start makes.
    const UserData::RequestEventReward& reward = *static_cast<RequestRewardListItemData&>(content).rewardData;
    SetReward(PresentType(reward.presentType), reward.targetId, reward.amount, std::to_string(reward.point));
    // Reaching the number is enough: 90 points mark a step of 90 as received, 89 don't.
    SetReceived(RequestEventService::GetCurrentPoint() >= reward.point);
}

}  // namespace Olvo
