/*
 * Gives two shop buttons their mark for new offers. Both predicates are false during the tutorial,
 * which is why both marks also listen to its end: arrivals from before then would otherwise bring
 * no event to show them.
 */
#include "client/hud/ShopNewArrivals.h"

#include "client/hud/HudMark.h"
#include "client/shop/IAPManager.h"
#include "engine/scene/ComponentClass.h"
#include "rules/shop/JewelShopService.h"
#include "rules/shop/LimitedPackJewelShopService.h"
#include "rules/shop/LimitedShopListService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(LimitedShopNewArrival, Component);
COMPONENT(JewelShopNewArrival, Component);

void LimitedShopNewArrival::Awake() {
    exclamation->Follow([] { return !TutorialService::IsProcessing() && LimitedShopListService::HasNewArrival(); },
                        LimitedShopListService::OnNewArrivalChanged, TutorialService::OnFinished);
}

// A closed shop shows no packs, so its mark could never be taken away.
void JewelShopNewArrival::Awake() {
    const auto isDue = [] {
        // A failure reason counts only while the store isn't initialized, so one left by an
        // earlier attempt does no harm after a success. While initialization is pending without a
        // reason, the mark may already show.
        const bool hasFailed = !IAPManager::IsInitialized() && IAPManager::InitializationFailureReason();
        return !TutorialService::IsProcessing() && JewelShopService::IsEnabled() && !hasFailed &&
               LimitedPackJewelShopService::HasNewArrival();
    };
    exclamation->Follow(isDue, LimitedPackJewelShopService::OnNewArrivalChanged, JewelShopService::IsEnableChanged,
                        TutorialService::OnFinished);
}

}  // namespace Olvo
