/*
 * Registers its image as the target for flying fish point icons, and moves the counter by the
 * difference in the total when such icons land.
 */
#include "client/popups/fishing/UiFishPoint.h"

#include <utility>

#include "client/popups/kit/MoveIconLayer.h"
#include "client/ui/StatusNumText.h"
#include "engine/scene/ComponentClass.h"
#include "rules/fishing/FishingService.h"

namespace Olvo {

COMPONENT(UiFishPoint, Component);

void UiFishPoint::Awake() {
    MoveIconLayer::SetItemTargetTransform(FishingService::POINT_ITEM_ID, fishPointImage);
    // The first total may hold a catch that still flies.
    const auto land = [this, counted = FishingService::GetPoint()](const MoveIconLayer::ItemChanges& changes) mutable {
        const int total = FishingService::GetPoint();
        // The exchange stores the new total in counted, so with 100 counted and 148 now, the first
        // matching change adds 48 and another in the same batch adds 0.
        for (const auto& change : changes)
            if (change.itemId == FishingService::POINT_ITEM_ID)
                fishPointText->SetDiff(total - std::exchange(counted, total));
    };
    subscriptions += MoveIconLayer::OnItemsUiChanged.Subscribe(land);
    fishPointText->Init(FishingService::GetPoint, nullptr);
}

void UiFishPoint::OnDestroy() { MoveIconLayer::RemoveItemTargetPosition(FishingService::POINT_ITEM_ID); }

}  // namespace Olvo
