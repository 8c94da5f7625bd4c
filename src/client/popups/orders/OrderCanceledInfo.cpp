/*
 * Shows the wait of a canceled order and lets jewels shorten it. Show keeps the order for the
 * button and sets both time displays from its lock times; Hide lets go of it.
 */
#include "client/popups/orders/OrderCanceledInfo.h"

#include "client/ui/UiButton.h"
#include "client/ui/UiTimeGauge.h"
#include "client/ui/UiTimeShortenText.h"
#include "engine/scene/ComponentClass.h"
#include "rules/orders/OrderService.h"

namespace Olvo {

COMPONENT(OrderCanceledInfo, Component);

void OrderCanceledInfo::Awake() {
    useJewelButton->OnClick([this] {
        // The local share keeps the order alive even if the call leads to Hide.
        if (const auto order = service) order->ShortenLockByJewel();
    });
}

void OrderCanceledInfo::Show(std::shared_ptr<OrderService> order) {
    service = std::move(order);
    GetNode().SetActive(true);
    // The panel is also shown in LoadingAfterCanceled, when there is no button to press yet.
    useJewelButton->GetNode().SetActive(service->GetStatus() == OrderService::OrderStatus::Locked);
    timeShortenText->SetEndTime(service->GetLockEndTime());
    timeGauge->Init(service->GetLockStartTime(), service->GetLockEndTime());
}

void OrderCanceledInfo::Hide() {
    service = nullptr;
    GetNode().SetActive(false);
}

}  // namespace Olvo
