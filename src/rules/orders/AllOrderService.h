#pragma once

#include <memory>

#include "rules/orders/OrderService.h"

namespace Olvo {

// The order board: eight slots, of which the level opens more and more.
class AllOrderService {
public:
    static constexpr int MAX_COUNT = 8;
    static inline Event<int, OrderService::OrderStatus> OnStatusChanged;  // the slot's id and its new status

    static void SetEntity(const Rec<UserData::OrderList>& entity);
    static void AddNewOrders(const List<Rec<UserData::OrderData>>& newOrders);
    static void Update(int64_t now);  // once a frame

    static std::shared_ptr<OrderService> GetOrderService(int orderId);  // null for an id outside 1 to 8
    static int GetCancelIntervalSec();
    static bool IsAnyComplete();

private:
    static void SetActuralOrders(const List<Rec<UserData::OrderData>>& orders);
};

}  // namespace Olvo
