/*
 * Fills the slots of the order board from the server's records and drives them each frame.
 * SortIntoSlots places records by id; SetEntity then builds a whole new set of slots, while
 * AddNewOrders puts data into the ones that exist. During the tutorial the board shows the
 * tutorial's orders, and the real ones follow when it finishes. A slot's status change is passed
 * on through the shared OnStatusChanged with the slot's id.
 */
#include "rules/orders/AllOrderService.h"

#include <algorithm>
#include <array>

#include "base/Clock.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/FarmMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {

using OrdersBySlot = std::array<Rec<UserData::OrderData>, AllOrderService::MAX_COUNT>;
using OrderSlots = std::array<std::shared_ptr<OrderService>, AllOrderService::MAX_COUNT>;

bool IsOrderId(int id) { return id >= 1 && id <= AllOrderService::MAX_COUNT; }

// Order 3 goes to index 2. Of two records with the same id the first stays; the second is logged
// and dropped, like an id outside the range. Slots without a record stay null.
OrdersBySlot SortIntoSlots(const List<Rec<UserData::OrderData>>& orders) {
    OrdersBySlot bySlot;
    for (const Rec<UserData::OrderData>& order : orders) {
        const int id = order->orderId;
        if (IsOrderId(id) && bySlot[size_t(id - 1)].IsNull()) bySlot[size_t(id - 1)] = order;
        else Log::Warning("The board has no slot for the order ", id);
    }
    return bySlot;
}

OrderSlots MakeOrderSlots(const OrdersBySlot& orders, int64_t now) {
    OrderSlots slots;
    for (size_t i = 0; i < slots.size(); i++) {
        const int id = int(i) + 1;
        slots[i] = std::make_shared<OrderService>(id, orders[i], now);
        slots[i]->OnStatusChanged.Always(
            [id](OrderService::OrderStatus status) { AllOrderService::OnStatusChanged.Raise(id, status); });
    }
    return slots;
}

struct AllOrderState {
    // Empty slots exist from the start, so Update and GetOrderService meet no null pointers before
    // data arrives.
    OrderSlots slots = MakeOrderSlots({}, 0);
};
ServiceState<AllOrderState> allOrderState;

Receives<UserData::UserData1> receiveAllOrder(UserData1Place::ORDERS, [](UserData::UserData1& data) {
    AllOrderService::SetEntity(data.orderList);
});

TimedService timedAllOrder(TimedPlace::ORDERS, AllOrderService::Update);

AtRulesStart startAllOrder([] {
    CoreDataService::OnLevelUpReplied.Always(
        [](const Net::Api::LevelUpApiResponse& reply) { AllOrderService::AddNewOrders(reply.newOrders); });
});

}  // namespace

void AllOrderService::SetEntity(const Rec<UserData::OrderList>& entity) {
    const bool isTutorial = TutorialService::IsProcessing();
    // The listener captures entity by value, because it runs long after this call has returned.
    if (isTutorial) TutorialService::OnFinished.Always([entity] { SetActuralOrders(entity->orders); });
    const OrdersBySlot orders = SortIntoSlots(isTutorial ? TutorialService::CreateTutorialOrders() : entity->orders);
    // Services handed out earlier no longer belong to the board, and Update doesn't reach them any
    // more.
    allOrderState->slots = MakeOrderSlots(orders, Clock::DeviceNow());
}

void AllOrderService::SetActuralOrders(const List<Rec<UserData::OrderData>>& orders) {
    Log::Plain("AllOrderService SetActualOrders");
    AddNewOrders(orders);
}

void AllOrderService::AddNewOrders(const List<Rec<UserData::OrderData>>& newOrders) {
    const int64_t now = Clock::DeviceNow();
    // A slot whose id isn't in the list keeps its order. The lookup can't give null, since
    // SortIntoSlots lets only valid ids through.
    for (const Rec<UserData::OrderData>& order : SortIntoSlots(newOrders))
        if (!order.IsNull()) GetOrderService(order->orderId)->SetData(order, now);
}

void AllOrderService::Update(int64_t now) {
    for (const auto& slot : allOrderState->slots) slot->Update(now);
}

std::shared_ptr<OrderService> AllOrderService::GetOrderService(int orderId) {
    return IsOrderId(orderId) ? allOrderState->slots[size_t(orderId - 1)] : nullptr;
}

int AllOrderService::GetCancelIntervalSec() {
    return MasterDataManager::Setting.GetIntValue("order_cancel_interval_sec");
}

bool AllOrderService::IsAnyComplete() {
    const OrderSlots& slots = allOrderState->slots;
    return std::any_of(slots.begin(), slots.end(), [](const auto& slot) { return slot->IsComplete(); });
}

}  // namespace Olvo
