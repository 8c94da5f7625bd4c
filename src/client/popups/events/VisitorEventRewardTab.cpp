/*
 * Lists the visitor event's rewards with the player's points and lets each due step be collected
 * from its row. The tab turns the service's rewards into row data, and a row keeps its reward to
 * ask the service about its state and to request it. Received marks and buttons follow the service
 * in Update, while the points text is written once in Start.
 */
#include "client/popups/events/VisitorEventRewardTab.h"

#include <memory>
#include <vector>

#include "base/Format.h"
#include "client/popups/events/GetEventRewardListPopup.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/UiScrollList.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/events/VisitorEventService.h"

namespace Olvo {

COMPONENT(VisitorEventRewardTab, Component);
COMPONENT(VisitorRewardListItem, EventRewardRow);

void VisitorEventRewardTab::Start() {
    pointText->SetText(Format("{0:#,0}", VisitorEventService::GetCurrentPoint()));
    std::vector<std::shared_ptr<VisitorRewardListItemData>> rows;
    for (const auto& reward : VisitorEventService::GetRewardList())
        rows.emplace_back(std::make_shared<VisitorRewardListItemData>())->rewardData = reward;
    scrollList->Init(scrollItemBase);
    scrollList->AddContent(rows);
}

void VisitorRewardListItem::Awake() {
    reciveButton->OnClick([this] { OnClickReceiveBtn(); });
}

void VisitorRewardListItem::ChangeContent(ScrollContent& content) {
    rewardData = static_cast<VisitorRewardListItemData&>(content).rewardData;
    SetReward(PresentType(rewardData->presentType), rewardData->targetId, rewardData->amount,
              Format("{0:#,0}", rewardData->point));
    // Brings the mark and button in line with the new reward at once, so nothing of the former
    // content stays visible.
    Update();
}

// Follows a reply as well as the end of the event.
void VisitorRewardListItem::Update() {
    // A row can be updated before it has been given content.
    if (!rewardData) return;
    SetReceived(VisitorEventService::IsReceivedReward(rewardData->no));
    reciveButton->GetNode().SetActive(VisitorEventService::IsDue(*rewardData));
}

// The icons wait for as long as the request lives, whatever becomes of the row, and then behind the list of gains.
void VisitorRewardListItem::OnClickReceiveBtn() {
    // Shared, so that copies of the callback all refer to one hold, and releasing it through any
    // of them counts.
    const auto hold = std::make_shared<MoveIconLayer::IconHold>(MoveIconLayer::Hold());
    const auto onReceived = [hold](const std::vector<PresentData>& presents, bool isChangedXp) {
        // The popup's hold is taken before this one is released, so the icons don't start in
        // between. Without presents no popup opens and they are free at once.
        if (!presents.empty())
            MoveIconLayer::HoldUntilClosed(Popups::Show<GetEventRewardListPopup>(presents, isChangedXp));
        hold->reset();
    };
    VisitorEventService::ReceiveReward(*rewardData, MoveIconLayer::PositionOf(GetNode()), onReceived);
}

}  // namespace Olvo
