/*
 * Runs the popup that sells jewels and packs. Init either shows the shop as unavailable or asks
 * for the full list, whose answer refills both shelves. Later events ask for that list again or
 * replace the packs alone. Cards are rebuilt from the rows they are given, so the shelves are
 * emptied before each filling.
 */
#include "client/popups/shop/JewelShopPopup.h"

#include "client/popups/kit/ButtonPopupList.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/shop/JewelPackButtons.h"
#include "client/popups/shop/JewelShopButton.h"
#include "client/popups/shop/ShopButton.h"
#include "client/shop/IAPManager.h"
#include "client/shop/OfferwallManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "rules/master/JewelShopManager.h"
#include "rules/shop/LimitedPackJewelShopService.h"

namespace Olvo {

COMPONENT(JewelShopPopup, UiPopupBase);

void JewelShopPopup::Init(PopupManager& popupManager) {
    UiPopupBase::Init(popupManager);
    Get<ButtonPopupList>()->Init(popupManager);
    // Subscribed before the check below, so that a popup showing the shop as unavailable also
    // closes when the setting changes.
    subscriptions += JewelShopService::IsEnableChanged.Subscribe([this](bool) { Close(); });
    if (!IAPManager::IsInitialized() || !JewelShopService::IsEnabled()) return ShowUnavailable();

    testStoreNote->SetActive(!AppStore::Get().TakesMoney());
    completePurchaseButton->OnClick([this] { CompleteButtonClick(); });
    RequestList();
    // A processed pending purchase can change both the exclamation mark and the pending state on
    // the cards, so everything is asked for anew.
    subscriptions += IAPManager::OnProcessPendingPurchase.Subscribe([this] { RequestList(); });
    subscriptions += JewelShopService::OnPermanentLimitedPackLoaded.Subscribe(
        [this](const JewelShopService::Rows& list) { RefreshPackShopButtons(list); });
    OfferwallManager::ShowPlacement(OfferwallManager::PlacementType::IAP);
}

void JewelShopPopup::ShowUnavailable() {
    completePurchaseButton->SetInteractable(false);
    iapDisalbedText->SetActive(true);
    loading->SetActive(false);
}

// Called on every update; the service decides whether a request is due.
void JewelShopPopup::Update() { JewelShopService::RequestGetPermanentLimitedPackShopsIfNeeds(); }

void JewelShopPopup::RequestList() {
    completeExclamation->SetActive(IAPManager::ExistsPendingPurchases());
    // The answer can come after the popup has closed or while it is closing, and is then dropped.
    JewelShopService::RequestGetSortedAllShops([self = Ref<JewelShopPopup>(this)](const JewelShopService::Rows& list) {
        if (self && !self->IsDestroying()) self->AddAllShopButtons(list);
    });
}

void JewelShopPopup::AddAllShopButtons(const JewelShopService::Rows& list) {
    ShopButton::ClearShelf(*jewelsLayout);
    for (const JewelShopService::JewelShopData& data : list) {
        // Packs are skipped here and get their cards from RefreshPackShopButtons, on the other
        // shelf.
        if (data.jewel->type != Master::JewelShopManager::TYPE_JEWEL) continue;
        if (auto* button = CopyAs<JewelShopButton>(jewelPrefab, jewelsLayout)) button->Init(data);
    }
    RefreshPackShopButtons(list);
    loading->SetActive(false);
}

// Gets the full list from AddAllShopButtons as well as the list of the pack event. AddPackButton
// picks by type, so plain jewels in the list do no harm.
void JewelShopPopup::RefreshPackShopButtons(const JewelShopService::Rows& list) {
    ShopButton::ClearShelf(*buttonsLayout);
    for (const JewelShopService::JewelShopData& data : list) AddPackButton(data);
    LimitedPackJewelShopService::CheckIfNotSeen();
}

void JewelShopPopup::AddPackButton(const JewelShopService::JewelShopData& data) {
    if (data.jewel->type == Master::JewelShopManager::TYPE_PERMANENT) {
        if (auto* button = CopyAs<JewelParmanentPackButton>(parmanentPackPrefab, buttonsLayout)) button->Init(data);
    } else if (data.jewel->type == Master::JewelShopManager::TYPE_LIMITED) {
        if (auto* button = CopyAs<JewelLimitedPackButton>(limitedPackPrefab, buttonsLayout)) button->Init(data);
    }
}

void JewelShopPopup::CompleteButtonClick() {
    const auto close = [self = Ref<JewelShopPopup>(this)] {
        if (self) self->Close();
    };
    // RetryPending returns false when there is nothing to retry, and the popup then stays open
    // with a message. Otherwise closing is left to the callback.
    if (!IAPManager::RetryPending(MoveIconLayer::PositionOf(completePurchaseButton->GetNode()), close))
        Popups::Tell("jewel_shop_no_pending_message");
}

}  // namespace Olvo
