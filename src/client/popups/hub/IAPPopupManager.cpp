/*
 * Turns the events of purchases into messages. Start subscribes to them and also asks once for
 * purchases that are already pending; Update takes the pending message away when none is left.
 * That message is held in purchasePendingPopup, which keeps a second one from being made.
 */
#include "client/popups/hub/IAPPopupManager.h"

#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/shop/IAPManager.h"
#include "client/ui/BlockLayer.h"
#include "engine/scene/ComponentClass.h"
#include "rules/boxes/InboxService.h"
#include "rules/shop/JewelShopService.h"
#include "rules/shop/LimitedPackJewelShopService.h"

namespace Olvo {

COMPONENT(IAPPopupManager, Component);

void IAPPopupManager::Start() {
    subscriptions += IAPManager::OnPurchaseFailed.Subscribe([](const StoreProduct&, StorePurchaseFailure why) {
        // A purchase that the player cancelled gets no message.
        if (why != StorePurchaseFailure::USER_CANCELLED) Popups::Tell("jewel_shop_failed_purchase_message");
    });
    subscriptions += IAPManager::OnProcessPendingPurchase.Subscribe([this] { OnProcessPendingPurchase(); });
    subscriptions += IAPManager::OnApiConflicted.Subscribe(OnApiConflicted);
    subscriptions +=
        LimitedPackJewelShopService::OnRetrySucceeded.Subscribe([this](int) { OnLimitedPackRetrySucceeded(); });
    // Purchases left pending from before the subscription are found by asking, not by waiting for
    // the event.
    if (JewelShopService::IsEnabled() && IAPManager::ExistsPendingPurchases()) OnProcessPendingPurchase();
}

// The purchase may have been completed while its message waited behind the jewel shop.
void IAPPopupManager::Update() {
    if (purchasePendingPopup && !IAPManager::ExistsPendingPurchases()) purchasePendingPopup->Close();
}

// It waits behind whatever is shown.
void IAPPopupManager::OnProcessPendingPurchase() {
    PopupManager* stack = Popups::Stack();
    // A message that is already being destroyed does not count, so a purchase arriving at that
    // moment gets a new one.
    if (!stack || (purchasePendingPopup && !purchasePendingPopup->IsDestroying())) return;
    purchasePendingPopup =
        stack->CreateTextPopupFromKey("jewel_shop_exists_pending_message", nullptr, PopupManager::NO_TEXT,
                                      PopupManager::PopupCloseType::CLOSE_ICON, true);
}

// The device has granted what the server had granted before: only a login brings the true numbers.
void IAPPopupManager::OnApiConflicted() {
    const auto logIn = [] {
        BlockLayer::LoadTitleScene();
        return true;
    };
    if (PopupManager* stack = Popups::Stack())
        stack->CreateTextPopupFromKey("jewel_shop_needs_login_message", logIn, PopupManager::NO_TEXT,
                                      PopupManager::PopupCloseType::NONE);
}

void IAPPopupManager::OnLimitedPackRetrySucceeded() {
    // The inbox is refreshed when the message goes away, not when it appears. If Tell returns no
    // popup, there is nothing to wait for and no refresh from here.
    if (UiPopupBase* message = Popups::Tell("jewel_shop_receive_inbox_message"))
        subscriptions += message->OnDestroying.Subscribe([](UiPopupBase&) { InboxService::ForceRefresh(); });
}

}  // namespace Olvo
