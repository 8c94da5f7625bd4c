/*
 * Calls RequestGetIfNeeds on opening and again on each update, so the limited shop list can be
 * renewed while the popup stays open, and ties the help button's event to the offerwall.
 */
#include "client/popups/shop/ShopPopup.h"

#include "client/shop/OfferwallManager.h"
#include "client/talk/ShowUserHelpButton.h"
#include "engine/scene/ComponentClass.h"
#include "rules/shop/LimitedShopListService.h"

namespace Olvo {

COMPONENT(ShopPopup, UiPopupBase);

void ShopPopup::Awake() {
    LimitedShopListService::RequestGetIfNeeds();
    subscriptions += helpButton->OnStartedOrClosedPopup.Subscribe(
        [] { OfferwallManager::ShowPlacement(OfferwallManager::PlacementType::SHOP); });
}

void ShopPopup::Update() { LimitedShopListService::RequestGetIfNeeds(); }

}  // namespace Olvo
