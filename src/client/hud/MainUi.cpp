/*
 * Combines two inputs, the farm's mode and whether a popup is open, into the visibility of three
 * groups of parts. Each setter stores its input and calls UpdateMainButtonsActive, which works out
 * all groups anew, so the order of the two calls doesn't matter.
 */
#include "client/hud/MainUi.h"

#include "client/assets/SpriteManager.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(MainUi, Component);

// A part goes at once and comes back softly, so that it doesn't flash between two popups.
static void ShowHudPart(Node& part, bool on) {
    // Repeated calls with the same state end here; otherwise a part in view would fade in again.
    if (on == part.IsActiveSelf()) return;
    part.SetActive(on);
    auto* group = part.Get<GroupAlpha>();
    if (!on || !group) return;
    // A fade still running from an earlier showing would write to the same alpha.
    Tweens::Kill(group);
    group->alpha = 0;
    Tweens::Fade(group, 1, 0.2f);
}

void MainUi::Awake() {
    subscriptions += CoreDataService::OnIconChanged.Subscribe([this](int iconId) { SetIcon(iconId); });
    SetIcon(CoreDataService::GetEntity()->icon);
}

void MainUi::SetIcon(int iconId) { iconImage->SetSprite(SpriteManager::GetIconSprite(iconId)); }

void MainUi::SetTouchable(bool on) { Get<GroupAlpha>()->touchable = on; }

void MainUi::FarmUiModeChanged(FarmUi::FarmUiMode mode) {
    farmUiMode = mode;
    UpdateMainButtonsActive();
}

void MainUi::PopupVisibleChanged(bool isVisible) {
    popup = isVisible;
    UpdateMainButtonsActive();
}

void MainUi::UpdateMainButtonsActive() {
    using enum FarmUi::FarmUiMode;
    const bool isAtWork = farmUiMode == NORMAL || farmUiMode == CROP_PLANT;
    // A popup takes away just this group. In CROP_PLANT the buttons go while the upper parts and
    // the coins stay; in DECO_CREATE the coins alone remain.
    ShowHudPart(*mainButtons, !popup && farmUiMode == NORMAL);
    for (Node* part : upperObjects) ShowHudPart(*part, isAtWork);
    ShowHudPart(*coinJewelArea, isAtWork || farmUiMode == DECO_CREATE);
}

}  // namespace Olvo
