/*
 * Decides whether a decoration can be placed and draws its face to match. SetData asks StatusOf
 * for the status, switches the areas by it, fills in just the details that status needs, and
 * returns it so that callers can choose their own background.
 */
#include "client/popups/decos/DecoCommon.h"

#include "client/assets/SpriteManager.h"
#include "client/popups/decos/DecoButtonText.h"
#include "client/ui/UiTextCountTotal.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterRecords.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(DecoCommon, Component);

DecoCommon::DecoStatusType DecoCommon::StatusOf(const DecoPopupService::DecoStatus& entry) {
    using enum DecoStatusType;
    // The order of these checks matters: something already waiting to be placed is available
    // whatever its level, recipe or limit.
    if (entry.unplacedDecoNum > 0 || entry.unplacedFacilityNum > 0) return AVAILABLE;
    if (entry.isFacility) return entry.facility ? LOCKED_LEVEL : UNAVAILABLE;
    if (entry.deco->limited) return UNAVAILABLE;
    if (entry.craftable) return AVAILABLE;
    // With unlockLv 12, a player of level 10 gets LOCKED_LEVEL, and one of level 12 gets
    // NOT_ENOUGH_RECIPE.
    return CoreDataService::GetLevel() < entry.deco->unlockLv ? LOCKED_LEVEL : NOT_ENOUGH_RECIPE;
}

DecoCommon::DecoStatusType DecoCommon::SetData(const DecoPopupService::DecoStatus& entry) {
    using enum DecoStatusType;
    const Master::Deco& deco = *entry.deco;
    const DecoStatusType status = StatusOf(entry);
    decoImage->SetSprite(SpriteManager::GetDecoThumbSprite(deco.id, status == AVAILABLE));
    rarityIcon->SetSprite(SpriteManager::GetRaritySprite(entry.rarity));
    rarityIcon->SetNativeSize();
    // Both labels are hidden first because the bubble reuses this face for one decoration after
    // another; ShowCost brings back what applies.
    subNumberText->GetNode().SetActive(false);
    decoButtonText->GetNode().SetActive(false);
    lockedArea->SetActive(status == LOCKED_LEVEL);
    recipeArea->SetActive(status == NOT_ENOUGH_RECIPE);
    placedArea->SetActive(status == UNAVAILABLE);

    if (status == AVAILABLE) ShowCost(entry);
    if (status == LOCKED_LEVEL)
        lockedText->SetTextFromKey("popup_deco_status_unlock_lv",
                                   entry.facility ? entry.facility->unlockLv : deco.unlockLv);
    if (status == NOT_ENOUGH_RECIPE) {
        recipeImage->SetSprite(SpriteManager::GetRecipeSprite(deco.recipeId));
        recipeCountTotal->SetCountTotal(entry.warehouseReceipeNum, deco.recipeNum);
    }
    return status;
}

void DecoCommon::ShowCost(const DecoPopupService::DecoStatus& entry) {
    // Stored pieces come before any price. With none stored and two facilities unplaced, the label
    // shows "x2" and the facility's own price, not the decoration's.
    if (entry.unplacedDecoNum > 0) return decoButtonText->InitStorage(entry.unplacedDecoNum);
    if (!entry.facility) return decoButtonText->InitPrice(entry.deco->priceJewel, entry.deco->priceCoin);
    subNumberText->SetText("x" + std::to_string(entry.unplacedFacilityNum));
    subNumberText->GetNode().SetActive(true);
    decoButtonText->InitPrice(entry.facility->priceJewel, entry.facility->priceCoin);
}

}  // namespace Olvo
