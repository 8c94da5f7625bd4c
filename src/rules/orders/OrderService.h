#pragma once

#include <functional>
#include <memory>

#include "base/Event.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/BoardRecords.h"

namespace Olvo {

// One slot of the order board.
class OrderService : public std::enable_shared_from_this<OrderService> {
public:
    enum class OrderStatus {
        None = 0,  // not opened yet
        Normal = 1,
        Locked = 2,
        LoadingAfterFilled = 3,  // delivered or refreshed: the next order is on its way
        LoadingAfterCanceled = 4,
    };
    Event<OrderStatus> OnStatusChanged;

    OrderService(int orderId, Rec<UserData::OrderData> data, int64_t now);
    void SetData(Rec<UserData::OrderData> newData, int64_t now);
    void Update(int64_t now);

    int GetOrderId() const { return orderId; }
    OrderStatus GetStatus() const { return status; }
    int64_t GetLockStartTime() const { return data->lockStartTime; }
    int64_t GetLockEndTime() const { return data->lockEndTime; }
    int GetXp() const { return data->xp; }      // before bonuses
    int GetCoin() const { return data->coin; }  // likewise
    const List<Rec<ItemCount>>& GetIngredients() const { return data->ingredients; }
    bool IsComplete() const;  // it can be filled from the stock

    // False when something is missing: it is offered for jewels, and the order is delivered once they are paid.
    bool FillOrder(OptionalPosition screenPosition);
    void CancelOrder();
    void CancelOrderByVideo(int64_t watchTime, std::function<void()> onSucceeded);
    bool ShortenLockByJewel();

    static int AddBonus(int amount, float bonus);

private:
    void SetStatus(OrderStatus newStatus);
    void Deliver(OptionalPosition screenPosition);
    void TakeNext(const UserData::OrderData* next);

    Rec<UserData::OrderData> data;
    OrderStatus status = OrderStatus::None;
    int orderId;
};

}  // namespace Olvo
