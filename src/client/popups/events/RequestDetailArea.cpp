/*
 * Fills the card of one order with its item count, XP, points and check mark, and swaps these
 * details for a loading image when the delivery starts. The controller calls Init again each time
 * it lays out the queue, and a card that gets an order leaves its loading state that way.
 */
#include "client/popups/events/RequestDetailArea.h"

#include <utility>

#include "base/Clock.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/ui/UiItemCount.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/EventTrigger.h"
#include "rules/events/RequestEventService.h"
#include "rules/player/ItemListService.h"

namespace Olvo {

COMPONENT(RequestDetailArea, Component);

void RequestDetailArea::Init(Rec<UserData::RequestEventOrder> orderData,
                             std::function<void(const UserData::RequestEventOrder&)> onClick) {
    GetNode().SetActive(!orderData.IsNull());
    // A hidden card keeps its old texts and click handler until the next order replaces them.
    if (!orderData) return;
    SetLoading(false);
    requestCountText->SetCount(orderData->itemAmount, ItemType::ItemItem::CreateInstance(orderData->itemId));
    getXpText->SetText(std::to_string(RequestEventService::GetDeliveryXp(*orderData, Clock::DeviceNow())));
    getPointText->SetText(std::to_string(RequestEventService::GetCurrentCharaPoint(*orderData)));
    // Hides the parent and not just the text, so that whatever stands beside the number goes too.
    getPointText->GetNode().Parent()->SetActive(!RequestEventService::IsRewardComplete());
    checkImage->SetActive(ItemListService::CountItem(orderData->itemId) >= orderData->itemAmount);

    EventTrigger* trigger = Get<EventTrigger>();
    // Init runs many times on the same card: without this, one click would also call the handlers
    // of earlier orders.
    trigger->Clear();
    trigger->Add(PointerKind::Click, [orderData, onClick = std::move(onClick)](PointerEvent& event) {
        if (event.IsMain()) onClick(*orderData);
    });
}

ScreenPosition RequestDetailArea::StartDeliver() {
    SetLoading(true);
    return MoveIconLayer::PositionOf(*loadingImage);
}

void RequestDetailArea::SetLoading(bool loading) {
    loadingImage->SetActive(loading);
    details->SetActive(!loading);
}

}  // namespace Olvo
