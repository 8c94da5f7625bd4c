#include "client/popups/fishing/UiFishPoint.h"

#include "client/popups/kit/MoveIconLayer.h"
#include "client/ui/StatusNumText.h"
#include "engine/scene/ComponentClass.h"
#include "rules/fishing/FishingService.h"

namespace Olvo {

COMPONENT(UiFishPoint, Component);

void UiFishPoint::Awake() {
    MoveIconLayer::SetItemTargetTransform(FishingService::POINT_ITEM_ID, fishPointImage);
    subscriptions += MoveIconLayer::OnItemsUiChanged.Subscribe([this](const MoveIconLayer::ItemChanges& changes) {
        for (const auto& change : changes)
            if (change.itemId == FishingService::POINT_ITEM_ID) fishPointText->SetDiff(change.diff);
    });
    fishPointText->Init(FishingService::GetPoint, nullptr);
}

void UiFishPoint::OnDestroy() { MoveIconLayer::RemoveItemTargetPosition(FishingService::POINT_ITEM_ID); }

}  // namespace Olvo
