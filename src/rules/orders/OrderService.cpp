/*
 * Runs one slot of the order board: filling, cancelling, refreshing by video, and the lock that
 * follows a cancellation. Each of the first three puts the slot into a loading status, sends its
 * request, and lets TakeNext write the next order into the same record. SetData then derives the
 * status from the lock's end, which is how a slot leaves loading. Coins, XP and lock times change
 * locally before the server answers. Callbacks hold a shared pointer to the slot, so it has to be
 * owned by one.
 */
#include "rules/orders/OrderService.h"

#include <algorithm>
#include <cmath>

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "rules/api/OrderMessages.h"
#include "rules/net/JsonLogUtil.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/AllOrderService.h"
#include "rules/orders/AllQuestService.h"
#include "rules/orders/BonusCampaignService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/Payments.h"
#include "rules/player/UiHandler.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

using OrderReply = Rec<Net::Api::OrderApiResponse>;

OrderService::OrderService(int orderId, Rec<UserData::OrderData> data, int64_t now) : orderId(orderId) {
    SetData(std::move(data), now);
}

void OrderService::SetData(Rec<UserData::OrderData> newData, int64_t now) {
    data = std::move(newData);
    // A lock that ends exactly now is already over; Update draws the line at the same point.
    if (data.IsNull()) SetStatus(OrderStatus::None);
    else SetStatus(data->lockEndTime > now ? OrderStatus::Locked : OrderStatus::Normal);
}

void OrderService::SetStatus(OrderStatus newStatus) {
    // Raises the event only on a real change, so setting the same status twice is harmless to
    // listeners.
    if (std::exchange(status, newStatus) != newStatus) OnStatusChanged.Raise(newStatus);
}

void OrderService::Update(int64_t now) {
    if (status == OrderStatus::Locked && data->lockEndTime <= now) SetStatus(OrderStatus::Normal);
}

bool OrderService::IsComplete() const {
    const auto isHeld = [](const Rec<ItemCount>& item) {
        return ItemListService::CountItem(item->itemId) >= item->count;
    };
    // The status is tested first, because a slot with status None may have no data to read
    // ingredients from.
    return status == OrderStatus::Normal && std::all_of(data->ingredients.begin(), data->ingredients.end(), isHeld);
}

// Rounds the bonus down, not the sum: 15 with a bonus of 0.5 gives 15 + 7 = 22.
int OrderService::AddBonus(int amount, float bonus) { return amount + int(std::floor(float(amount) * bonus)); }

bool OrderService::FillOrder(OptionalPosition screenPosition) {
    UiHandler::AllItemCounts price;
    for (const Rec<ItemCount>& item : data->ingredients) price.items.push_back(*item);
    return UiHandler::ExecuteUseItemAction(
        price, UiHandler::ItemUseType::ORDER,
        [self = shared_from_this(), screenPosition] { self->Deliver(screenPosition); });
}

// Runs once the ingredients are paid. The rewards are read from data here, since the reply
// overwrites it with the next order.
void OrderService::Deliver(OptionalPosition screenPosition) {
    // One time serves the bonus, the XP, the request and the quest progress, so a campaign that
    // ends meanwhile can't count for one and not for another.
    const int64_t now = Clock::DeviceNow();
    const BonusTypeValue bonus = BonusCampaignService::GetBonusTypeValue(now);
    const int xp = CoreDataService::CalcAddXp(data->xp, now, CoreDataService::AddXPType::ORDER, 0);
    CoreDataService::AddCoin(AddBonus(data->coin, bonus.orderCoinBonus), screenPosition);
    CoreDataService::AddXp(xp, screenPosition);
    // Leaving Normal makes IsComplete false while the next order is on its way.
    SetStatus(OrderStatus::LoadingAfterFilled);

    std::vector<int> itemIds;
    for (const Rec<ItemCount>& item : data->ingredients) itemIds.push_back(item->itemId);
    Net::Api::OrderDeliverApi api;
    api.orderId = orderId;
    api.deliveredAt = now;
    api.isBonusEnabled = bonus.isOrderBonus;
    api.updatedStatusRaw = UpdatedStatus::CreateItems(itemIds);
    const auto onReply = [self = shared_from_this()](const OrderReply& reply) {
        JsonLogUtil::Log("FillOrder response", *reply);
        self->TakeNext(reply.get());
    };
    ApiHandler::SendQueue(api, onReply, Blocker::SHOWN);
    AllQuestService::Progress(AllQuestService::NoItemRandomQuestType::ORDER, now, 1);
}

void OrderService::CancelOrder() {
    Net::Api::OrderCancelApi api;
    api.orderId = orderId;
    api.canceledAt = Clock::DeviceNow();
    // The lock is written before sending. If the reply holds no order, TakeNext keeps this record
    // outside the tutorial, and the slot becomes Locked until that end.
    data->lockStartTime = api.canceledAt;
    data->lockEndTime = DateTimeUtil::AddSecondsTime(api.canceledAt, AllOrderService::GetCancelIntervalSec());
    SetStatus(OrderStatus::LoadingAfterCanceled);
    ApiHandler::SendQueue(
        api, [self = shared_from_this()](const OrderReply& reply) { self->TakeNext(reply.get()); }, Blocker::SHOWN);
}

void OrderService::CancelOrderByVideo(int64_t watchTime, std::function<void()> onSucceeded) {
    SetStatus(OrderStatus::LoadingAfterFilled);
    Net::Api::OrderVideoRefresh api;
    api.orderId = orderId;
    api.refreshedAt = watchTime;
    const auto onReply = [self = shared_from_this(), onSucceeded](const OrderReply& reply) {
        self->TakeNext(reply.get());
        if (onSucceeded) onSucceeded();
    };
    ApiHandler::SendQueue(api, onReply, Blocker::SHOWN);
}

bool OrderService::ShortenLockByJewel() {
    const int64_t newEnd = Payments::ShortenCommon(data->lockEndTime);
    // Zero means that the lock was not shortened; nothing has been changed or sent then.
    if (newEnd == 0) return false;
    data->lockEndTime = newEnd;
    // Opens the slot at once, without waiting for the next Update.
    SetStatus(OrderStatus::Normal);
    Net::Api::OrderShorten api;
    api.orderId = orderId;
    api.shortenedAt = newEnd;
    ApiHandler::SendQueue(api);
    return true;
}

// Written into the slot's own record, which is part of the account's document. Without a reply the old order stays.
void OrderService::TakeNext(const UserData::OrderData* next) {
    if (next) *data = *next;
    else if (TutorialService::IsProcessing()) *data = *TutorialService::CreateTutorialOrder();
    // The copy replaced the whole record, including the number, which must stay that of this slot.
    data->orderId = orderId;
    SetData(data, Clock::DeviceNow());
}

}  // namespace Olvo
