/*
 * Shows experience as it lands on screen, not as the rules already count it. Refresh takes the
 * true remainder from CoreDataService, XpDiffUiChanged then lowers it by what the flying icons
 * bring, and OnLevelChanged adds the next level's need. These paths end in UpdatXpTextAndGauge,
 * and the latter two then ask CheckLevelUp whether the popup is due.
 */
#include "client/hud/LevelButton.h"

#include <algorithm>

#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/level/LevelUpPopup.h"
#include "client/ui/UiGauge.h"
#include "client/ui/UiTextNumber.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/master/MasterRecords.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(LevelButton, Component);

void LevelButton::Awake() {
    subscriptions += CoreDataService::OnLevelChanged.Subscribe([this](int level) { OnLevelChanged(level); });
    subscriptions += CoreDataService::OnCoreAndItemsRefreshed.Subscribe([this] { Refresh(); });
    subscriptions += MoveIconLayer::OnXpDiffUiChanged.Subscribe([this](int diff) { XpDiffUiChanged(diff); });
    // Must come before Refresh, which reads nextLevel.
    SetUpLevel(CoreDataService::GetLevel());
    Refresh();
}

void LevelButton::SetUpLevel(int level) {
    levelNumText->SetNumber(level);
    nextLevel = CoreDataService::GetNextLevel();
}

void LevelButton::Refresh() {
    xpToNextLevel = nextLevel ? nextLevel->xp - CoreDataService::GetXp() : -1;
    UpdatXpTextAndGauge();
}

void LevelButton::XpDiffUiChanged(int diff) {
    xpToNextLevel -= diff;
    UpdatXpTextAndGauge();
    CheckLevelUp();
}

void LevelButton::OnLevelChanged(int level) {
    SetUpLevel(level);
    // Added, not assigned, so that surplus counts for the new level: at -30 with 200 needed, 170
    // remain and the gauge stands at 0.15.
    if (nextLevel) xpToNextLevel += nextLevel->xp;
    UpdatXpTextAndGauge();
    // Forgotten before the check, or CheckLevelUp would return early and a second level already
    // earned would not open.
    levelUp = nullptr;
    CheckLevelUp();
}

void LevelButton::UpdatXpTextAndGauge() {
    xpLabel->SetActive(nextLevel);
    if (!nextLevel) {
        xpNumText->SetText("MAX");
        return MoveGauge(1);
    }
    // A surplus shows as 0 missing and a full gauge; the divisor below is kept at 1 or more
    // against a division by zero.
    const int missing = std::max(xpToNextLevel, 0);
    xpNumText->SetNumber(missing);
    MoveGauge(1 - float(missing) / float(std::max(nextLevel->xp, 1)));
}

// It rises softly and falls at once.
void LevelButton::MoveGauge(float to) {
    // Keeps filled equal to what is drawn, so a rise that is cut short goes on from there.
    const auto fill = [this](float value) { gauge->SetValue(filled = value); };
    Tweens::Kill(this);
    if (to <= filled) fill(to);
    else Tweens::Value(this, filled, to, 0.3f, fill);
}

UiPopupBase* LevelButton::CheckLevelUp() {
    // At the highest level the remainder is negative and passes this test, so CanLevelUp has the
    // last word.
    if (levelUp || xpToNextLevel > 0 || !CoreDataService::CanLevelUp()) return nullptr;
    levelUp = Popups::Show<LevelUpPopup>();
    return levelUp;
}

Routine LevelButton::StartupCoroutine() {
    CheckLevelUp();
    while (Popups::Find<LevelUpPopup>()) co_await NextFrame();
}

}  // namespace Olvo
