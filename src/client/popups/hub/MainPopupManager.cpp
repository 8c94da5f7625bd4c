#include "client/popups/hub/MainPopupManager.h"

#include "client/farm/FarmManager.h"
#include "client/farm/PlayerFarm.h"
#include "client/popups/decos/CraftableDecoPopup.h"
#include "client/popups/decos/DecoPopup.h"
#include "client/popups/decos/RecipeDecoPopup.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextItemCountPopup.h"
#include "client/popups/land/UiCheckExpandPopup.h"
#include "client/popups/store/WarehouseExpandPopup.h"
#include "client/popups/talk/EventHistoryPopup.h"
#include "client/popups/work/AnimalProductionPopup.h"
#include "client/popups/work/ReservedProductionPopup.h"
#include "client/ui/BlockLayer.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Outside.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiResponseError.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/WarehouseService.h"

namespace Olvo {

COMPONENT(MainPopupManager, Component);

PopupManager& MainPopupManager::GetPopupManager() const { return *Get<PopupManager>(); }

// The hooks are filled for as long as the scene lives.
void MainPopupManager::Awake() { Outside::ShowReviewCheckPopup = ShowReviewCheckPopup; }

void MainPopupManager::OnDestroy() { Outside::ShowReviewCheckPopup.Clear(); }

// --- Messages and questions ------------------------------------------------------------------

void MainPopupManager::ShowNetworkError(const ApiResponseError& error) {
    BlockLayer::HideAllBlocker();
    const auto goBack = [] {
        BlockLayer::LoadTitleScene();
        return true;
    };
    if (PopupManager* stack = Popups::Stack())
        stack->ShowNetworkError(error, goBack, PopupManager::PopupCloseType::NONE);
}

UiTextItemCountPopup* MainPopupManager::CreateTextItemCountPopup(const std::string& bodyText,
                                                                 const std::string& buttonText, const ItemPtr& itemType,
                                                                 int itemCount, std::function<bool()> okClicked) {
    return Popups::ShowFrom<UiTextItemCountPopup>("TextItemCountPopup", bodyText, itemType, itemCount,
                                                  std::move(okClicked), buttonText.c_str());
}

UiTextItemCountPopup* MainPopupManager::CreateTextBuyButtonPopup(const std::string& bodyText, const ItemPtr& itemType,
                                                                 int itemCount, std::function<bool()> okClicked) {
    return Popups::ShowFrom<UiTextItemCountPopup>("TextBuyButtonPopup", bodyText, itemType, itemCount,
                                                  std::move(okClicked), PopupManager::NO_TEXT);
}

// --- Work ------------------------------------------------------------------------------------

ReservedProductionPopup* MainPopupManager::ShowReservedProductionPopup(FacilityDeco& factory) {
    return Popups::Show<ReservedProductionPopup>(factory);
}

AnimalProductionPopup* MainPopupManager::ShowAnimalProductionPopup(FacilityDeco& hut) {
    return Popups::Show<AnimalProductionPopup>(hut);
}

// --- Land ------------------------------------------------------------------------------------

UiPopupBase* MainPopupManager::ShowUiCheckExpandPopup(std::function<void()> buy, int direction) {
    return Popups::Show<UiCheckExpandPopup>(std::move(buy), direction);
}

// --- Store -----------------------------------------------------------------------------------

void MainPopupManager::CreateWarehouseExpandPopup(std::function<void()> onExecuted) {
    if (WarehouseService::CanExpand()) Popups::Show<WarehouseExpandPopup>(std::move(onExecuted));
    else Popups::Tell("warehouse_expand_can_not_message");
}

// --- Decorations -----------------------------------------------------------------------------

DecoPopup* MainPopupManager::ShowDecoPopup() {
    return Popups::Show<DecoPopup>([](const PlacingDeco& placing) {
        if (PlayerFarm* farm = FarmManager::PlayerFarm()) farm->FarmPlacingDeco(placing);
    });
}

void MainPopupManager::ShowRecipePopup(int recipeId) { Popups::Show<RecipeDecoPopup>(recipeId); }

void MainPopupManager::ShowCraftableDecoPopup(int recipeId, int diff, int newCount) {
    for (const Master::Deco* deco : MasterDataManager::Deco.FindNewCraftableDecos(recipeId, newCount - diff, newCount,
                                                                                  CoreDataService::GetLevel()))
        Popups::Show<CraftableDecoPopup>(deco->id);
}

// --- Boxes -----------------------------------------------------------------------------------

// --- Talk ------------------------------------------------------------------------------------

UiPopupBase* MainPopupManager::ShowEventHistoryPopup(int userId) { return Popups::Show<EventHistoryPopup>(userId); }

// --- Shop ------------------------------------------------------------------------------------

// --- Station ---------------------------------------------------------------------------------

// --- People ----------------------------------------------------------------------------------

// --- House -----------------------------------------------------------------------------------

// --- Events ----------------------------------------------------------------------------------

// --- Fishing ---------------------------------------------------------------------------------

// --- Settings --------------------------------------------------------------------------------

void MainPopupManager::ShowReviewCheckPopup(std::function<void()> onOk) {
    const auto accept = [onOk] {
        onOk();
        return true;
    };
    if (PopupManager* stack = Popups::Stack())
        stack->CreateTextHeaderPopupFromKey("popup_review_title", "popup_review_mes", accept, "popup_review_ok",
                                            TextAlign::MiddleCenter);
}

}  // namespace Olvo
