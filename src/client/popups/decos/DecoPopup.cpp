/*
 * Connects the catalogue's two pages with the shared detail bubble. A tap in the craft page opens
 * the bubble, and its button starts placing and closes the popup. Scrolling, switching the recipe
 * tab or a click on the popup puts the bubble away through HideDetailArea.
 */
#include "client/popups/decos/DecoPopup.h"

#include "client/popups/decos/CraftTabContent.h"
#include "client/popups/decos/DecoDetailArea.h"
#include "client/popups/decos/RecipeTabContent.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/PopupSample.h"
#include "client/shop/OfferwallManager.h"
#include "client/sound/SeType.h"
#include "client/talk/ShowUserHelpButton.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/Toggle.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(DecoPopup, UiPopupBase);

POPUP_SAMPLE(DecoPopup) { MainPopupManager::ShowDecoPopup(); }

void DecoPopup::Awake() {
    // Checked only once, here: a popup that awakes during a tutorial never gets the click handler
    // that dismisses the bubble.
    if (TutorialService::IsProcessing()) return;
    popupEventTrigger->Add(PointerKind::Click, [this](PointerEvent&) { OnPopupClick(); });
}

void DecoPopup::Init(StartPlacingDeco startPlacingDeco) {
    subscriptions += recipeTab->OnChanged.Subscribe([this](bool isOn) { OnRecipeTabChanged(isOn); });
    craftTabContent->Init(
        *this, raritySprites, [this](Vec2 position, const auto& deco) { OnDecoClicked(position, deco); },
        [this] { HideDetailArea(); });
    decoDetailArea->Init([this, startPlacingDeco](const DecoPopupService::DecoStatus& deco) {
        startPlacingDeco(deco.ToPlacingDeco());
        Close();
    });
    scrollHelper.emplace(craftTabContent->GetScrollView(), [this] { HideDetailArea(); });
    subscriptions += helpButton->OnStartedOrClosedPopup.Subscribe(
        [] { OfferwallManager::ShowPlacement(OfferwallManager::PlacementType::DECO); });
}

void DecoPopup::OnRecipeTabChanged(bool isOn) {
    // The recipe page is filled the first time its tab turns on. The exchange returns the old
    // flag, false once and true from then on, and isOn is tested first so that turning off doesn't
    // set it.
    if (isOn && !std::exchange(recipeLoaded, true)) recipeTabContent->Init(*this, raritySprites);
    HideDetailArea();
}

void DecoPopup::OnDecoClicked(Vec2 position, const DecoPopupService::DecoStatus& deco) {
    decoDetailArea->Show(deco, position, RaritySprites::Find(raritySprites, deco.rarity).largeSprite,
                         RaritySprites::Find(raritySprites, RaritySprites::UNAVALIABLE_RARITY).largeSprite);
    scrollHelper->SetUpThreshold();
}

bool DecoPopup::HideDetailArea() {
    if (!decoDetailArea->Hide()) return false;
    // The helper is created late in Init, after callbacks that lead here are already handed out,
    // hence the test.
    if (scrollHelper) scrollHelper->ResetThreshold();
    return true;
}

void DecoPopup::OnPopupClick() {
    // The cancel sound belongs to a bubble that really closed, so other clicks stay silent.
    if (HideDetailArea()) PlaySe(SeType::COMMON_CANCEL);
}

}  // namespace Olvo
