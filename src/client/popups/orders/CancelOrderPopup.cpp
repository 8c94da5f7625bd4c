/*
 * Wires the buttons of the dialog that drops an order. One cancels it through its service and
 * closes, one goes by way of a reward video, one only closes. A separate label component fills in
 * the length of the wait when it starts.
 */
#include "client/popups/orders/CancelOrderPopup.h"

#include "base/Clock.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiHooks.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "rules/orders/AllOrderService.h"

namespace Olvo {

COMPONENT(CancelOrderPopup, UiPopupBase);
COMPONENT(CancelOrderPopupOkText, Component);

void CancelOrderPopup::Awake() {
    okButton->OnClick([this] {
        if (orderService) orderService->CancelOrder();
        Close();
    });
    videoButton->GetNode().SetActive(UiHooks::CanWatchVideo(AdUtil::Type::REFRESH_ORDER, Clock::DeviceNow()));
    videoButton->OnClick([this] { WatchVideo(); });
    cancelButton->OnClick([this] { Close(); });
}

void CancelOrderPopup::WatchVideo() {
    // The callback can run after this popup has closed, so it holds its own share of the order
    // instead of reaching through this.
    UiHooks::ShowUiRewardVideoPopup(AdUtil::Type::REFRESH_ORDER, [order = orderService](int64_t watchTime) {
        const auto thank = [] { MainPopupManager::ShowFinishedVideoMessage(AdUtil::Type::REFRESH_ORDER); };
        if (order) order->CancelOrderByVideo(watchTime, thank);
    });
    Close();
}

void CancelOrderPopupOkText::Start() {
    // The interval is divided by 60 for the text: 1800 becomes 30.
    GetNode().GetBelow<UiText>()->SetTextFromKey("order_cancel_button_wait",
                                                 AllOrderService::GetCancelIntervalSec() / 60);
}

}  // namespace Olvo
