/*
 * Shows a bar with price and buttons while a decoration is moved or placed, and keeps it from
 * covering that decoration. The buttons pass straight to the farm's decoration controller, which
 * in turn reports whether the present spot will do, and so switches the confirm button. LateUpdate
 * checks the bar's place again in frames without a touch. The chosen edge is static, so it
 * outlives the overlay and can pass to the next one.
 */
#include "client/farm/overlays/UiDecoMove.h"

#include <algorithm>

#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmManager.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/TouchManager.h"
#include "client/farm/decos/DecoObject.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiItemCount.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Constants.h"
#include "rules/decos/PlacingDeco.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(UiDecoMove, FarmUiObject);

void UiDecoMove::Init(DecoObject& moveDeco, const PlacingDeco* placingDeco) {
    FarmUiObject::Init();
    deco = &moveDeco;
    FarmDecoController* controller = &FarmManager::PlayerFarm()->DecoContoroller();
    // The edge is taken over only in a run of copies; in other cases the bar starts at the lower
    // edge.
    isAtTop = isAtTop && placingDeco && controller->HasPlacedCopy();
    ShowPrice(placingDeco);
    // After ShowPrice, which may change the bar's height, and the height decides what the bar
    // hides.
    KeepDecoInSight();
    confirmButton->OnClick([controller] {
        controller->ConfirmDecoPosition();
        TutorialService::SetProceedFlag(TutorialStep::PLACE_BAKERY);
        TutorialService::SetProceedFlag(TutorialStep::PLACE_DECORATION);
    });
    flipButton->OnClick([controller] { controller->FlipMoveDeco(); });
    storeButton->OnClick([controller] { controller->StoreDeco(); });
    cancelButton->OnClick([controller] { controller->CancelDecoMove(); });
    flipButton->GetNode().SetActive(moveDeco.FlipFlag());
    storeButton->GetNode().SetActive(moveDeco.BoxFlag() && moveDeco.IsSetParentTile());
    subscriptions += controller->OnPossibleChanged.Subscribe([this](bool possible) { SetConfirmBtnEnable(possible); });
}

void UiDecoMove::SetConfirmBtnEnable(bool enable) { confirmButton->SetInteractable(enable); }

// Not under a finger that drags: the buttons would jump to and fro.
void UiDecoMove::LateUpdate() {
    const TouchManager* touches = FarmManager::TouchMgr();
    if (touches && touches->GetTouchCount() == 0) KeepDecoInSight();
}

// Takes the decoration part by part: the corners of each drawable's bounds are brought into the
// bar's coordinates, and one overlap with the bar is enough.
bool UiDecoMove::HidesDeco() const {
    const auto onBar = [this](Vec2 world) { return FarmUtil::WorldPointToLocalPointInRectangle(GetNode(), world); };
    return std::ranges::any_of(deco->GetNode().AllBelow<Drawable>(), [&](const Drawable* part) {
        const Rect seen = part->GetNode().World().ApplyRect(part->Bounds());
        return Rect{onBar(seen.min), onBar(seen.max)}.Overlaps(GetNode().LocalRect());
    });
}

// The buttons stay at their edge as long as they can: whoever places one copy after another taps the same spot.
void UiDecoMove::KeepDecoInSight() {
    if (!deco || GetNode().IsDestroyed()) return;  // the edge is the next overlay's by then
    // HidesDeco measures the bar where it stands, so it has to be at its present edge before the
    // question is asked.
    StandAtEdge(GetNode(), isAtTop);
    if (!HidesDeco()) return;
    // Half of the grid size plus one, in grid heights: size 1 gives one grid height, size 3 gives
    // two.
    const float toLowerTip = float((deco->GetGridSize() + 1) * Constants::FARM_GRID_HEIGHT / 2);
    // IsLow uses the bar's height and not its place, so the answer is the same from either edge. A
    // bar at the top that hides the decoration comes down again unless it would hide the lower tip
    // there.
    isAtTop = IsLow(GetNode(), deco->GetNode().WorldPosition() - Vec2{0, toLowerTip});
    StandAtEdge(GetNode(), isAtTop);
}

void UiDecoMove::ShowPrice(const PlacingDeco* placing) {
    int jewel = 0, coin = 0;
    // A copy from the warehouse costs nothing. With unusedNum 3 both prices stay 0 and the
    // warehouse text appears; with unusedNum 0 and a coin price of 500, the 500 is shown; with no
    // price at all, the text says that it is free.
    if (placing && placing->unusedNum == 0) {
        jewel = placing->facility ? placing->facility->priceJewel : placing->deco->priceJewel;
        coin = placing->facility ? placing->facility->priceCoin : placing->deco->priceCoin;
    }
    const bool costs = jewel > 0 || coin > 0;
    buyTextParent->SetActive(costs);
    textBody->GetNode().SetActive(placing && !costs);
    // Null means that something already owned is just moved: both texts are hidden by now, and the
    // bar shrinks to the height of its buttons.
    if (!placing) return GetNode().SetHeight(confirmButton->GetNode().Parent()->Size().y);
    if (!costs) {
        const char* key = placing->unusedNum ? "farm_label_place_from_warehouse" : "farm_label_place_free";
        return textBody->SetText(MasterDataManager::Localize.GetText(key));
    }
    // There is room for one price: jewels win if both are set.
    if (jewel > 0) textNumber->SetCount(jewel, ItemType::ItemJewel::Get());
    else textNumber->SetCount(coin, ItemType::ItemCoin::Get());
}

}  // namespace Olvo
