/*
 * Runs the order board: the notes report which order is picked, and one of two panels beside them
 * shows it, depending on its status. Status changes from AllOrderService move the picked order
 * between the panels or drop the selection. Changes in the item counts only refresh the ready
 * marks of the notes. Init wires everything, and Start makes the notes pressable a frame later.
 */
#include "client/popups/orders/OrderPopup.h"

#include "base/Clock.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/orders/OrderActiveInfo.h"
#include "client/popups/orders/OrderCanceledInfo.h"
#include "client/popups/orders/OrderToggle.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/KnownItems.h"
#include "rules/orders/AllOrderService.h"
#include "rules/orders/BonusCampaignService.h"
#include "rules/player/ItemListService.h"
#include "rules/records/BonusRecords.h"

namespace Olvo {

COMPONENT(OrderPopup, UiPopupBase);

POPUP_SAMPLE(OrderPopup) {
    const int64_t now = Clock::DeviceNow();
    const int goods[] = {KnownItems::WHEAT, KnownItems::MILK, KnownItems::BREAD};
    const auto board = Rec<UserData::OrderList>::New();
    for (int id = 1; id <= 6; id++) {
        const auto order = Rec<UserData::OrderData>::New(UserData::OrderData{id, 37 * id * id, 9 * id * id});
        // An order gets id % 3 + 1 ingredients: order 3 has one, order 4 has two, order 5 has
        // three.
        for (int i = 0; i <= id % 3; i++) order->ingredients.push_back(Rec<ItemCount>::New(ItemCount{goods[i], id}));
        order->lockStartTime = now - 100'000;
        // Only order 4 is locked, with 100 seconds behind it and 200 to go, so its gauge has a
        // part-run wait to show.
        order->lockEndTime = id == 4 ? now + 200'000 : 0;
        board->orders.push_back(order);
    }
    // The services need their records before the popup is shown, because its Init and its notes
    // read from them.
    AllOrderService::SetEntity(board);
    const auto campaign = Rec<UserData::BonusCampaign>::New();
    campaign->type = 5;
    campaign->endTime = now + 80'000'000;
    BonusCampaignService::SetEntity(campaign);
    Popups::Show<OrderPopup>();
}

void OrderPopup::Init(PopupManager& popupManager) {
    UiPopupBase::Init(popupManager);
    subscriptions += AllOrderService::OnStatusChanged.Subscribe(
        [this](int orderId, OrderStatus status) { OnOrderStatusChanged(orderId, status); });
    subscriptions +=
        ItemListService::OnItemCountsChanged.Subscribe([this](const auto&, const auto&) { ItemCountsChanged(); });
    orderActiveInfo->Init();
    for (OrderToggle* note : toggles) note->Init([this](auto order) { SelectOrder(std::move(order)); });
}

void OrderPopup::Start() { StartRoutine(EnableNotes()); }

Routine OrderPopup::EnableNotes() {
    // One frame passes before the notes are enabled, whatever their status.
    co_await NextFrame();
    for (OrderToggle* note : toggles) note->Enable();
}

void OrderPopup::SelectOrder(std::shared_ptr<OrderService> order) {
    defaultArea->SetActive(false);
    selectedOrderService = std::move(order);
    UpdateOrderInfo(selectedOrderService->GetStatus());
}

void OrderPopup::UpdateOrderInfo(OrderStatus status) {
    // Right after a cancel the order is still loading, but it already belongs to the waiting side.
    if (status == OrderStatus::Locked || status == OrderStatus::LoadingAfterCanceled) {
        orderActiveInfo->Hide();
        orderCanceledInfo->Show(selectedOrderService);
    } else {
        orderCanceledInfo->Hide();
        orderActiveInfo->Show(selectedOrderService);
    }
}

void OrderPopup::OnOrderStatusChanged(int orderId, OrderStatus status) {
    if (!selectedOrderService) {
        // With nothing picked, a new order brings the default area back, unless the popup closes
        // for a level-up instead.
        if (status == OrderStatus::Normal && !CloseIfCanLevelUp()) defaultArea->SetActive(true);
        return;
    }
    // Changes of the other orders leave the panels alone.
    if (orderId != selectedOrderService->GetOrderId()) return;
    if (status != OrderStatus::LoadingAfterFilled) return UpdateOrderInfo(status);
    // A delivered order is no longer picked. Both panels are then hidden, and the default area
    // returns with the next Normal status, through the branch above.
    selectedOrderService = nullptr;
    orderActiveInfo->Hide();
}

void OrderPopup::ItemCountsChanged() {
    // One item can be asked for by several orders, so every note checks again.
    for (OrderToggle* note : toggles) note->RefreshReadyCheck();
}

}  // namespace Olvo
