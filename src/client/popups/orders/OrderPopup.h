#pragma once

#include <memory>
#include <vector>

#include "client/popups/kit/UiPopupBase.h"
#include "rules/orders/OrderService.h"

namespace Olvo {

class OrderActiveInfo;
class OrderCanceledInfo;
class OrderToggle;

// The order board: a note for each slot, and beside them what the picked one asks for.
class OrderPopup : public UiPopupBase {
public:
    void Start() override;

protected:
    void Init(PopupManager& popupManager) override;

private:
    using OrderStatus = OrderService::OrderStatus;

    Routine EnableNotes();
    void SelectOrder(std::shared_ptr<OrderService> order);
    void UpdateOrderInfo(OrderStatus status);
    void OnOrderStatusChanged(int orderId, OrderStatus status);
    void ItemCountsChanged();

    std::vector<Ref<OrderToggle>> toggles;
    Ref<Node> defaultArea;
    Ref<OrderActiveInfo> orderActiveInfo;
    Ref<OrderCanceledInfo> orderCanceledInfo;
    std::shared_ptr<OrderService> selectedOrderService;
    FIELDS(OrderPopup, toggles, defaultArea, orderActiveInfo, orderCanceledInfo)
};

}  // namespace Olvo
