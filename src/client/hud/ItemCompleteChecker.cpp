/*
 * Hands each of three marks a predicate and the events after which to ask it again. The lambda
 * adds the item count change and the full refresh to every mark, since stock can turn a check on
 * or off without any order or station changing.
 */
#include "client/hud/ItemCompleteChecker.h"

#include "client/hud/HudMark.h"
#include "engine/scene/ComponentClass.h"
#include "rules/orders/AllOrderService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/station/StationService.h"

namespace Olvo {

COMPONENT(ItemCompleteChecker, Component);

// False as soon as a train has arrived or been helped, so the station's check and its exclamation,
// which follows that very condition, are not due together.
static bool CanOnlyLoadTrain() {
    return !StationService::IsAnyArrivedOrHelped() && StationService::IsAnyCompleteItems();
}

void ItemCompleteChecker::Awake() {
    const auto followStock = [](HudMark& mark, bool (*isDue)(), auto& changed) {
        mark.Follow(isDue, changed, ItemListService::OnItemCountsChanged, CoreDataService::OnCoreAndItemsRefreshed);
    };
    followStock(*orderCheckImage, AllOrderService::IsAnyComplete, AllOrderService::OnStatusChanged);
    followStock(*stationCheckImage, CanOnlyLoadTrain, StationService::OnInternalStatusChanged);
    followStock(*stationExclamationImage, StationService::IsAnyArrivedOrHelped,
                StationService::OnInternalStatusChanged);
}

}  // namespace Olvo
