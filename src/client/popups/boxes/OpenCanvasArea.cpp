/*
 * Shows the texts, gauge and decoration window of an opening, while its callers decide the
 * moments. For a recipe the order is StartRecipeAnimation, which hides the gauge, then
 * ShowRecipeGauge with the old count, then SetRecipeCount or SetNotExistsNextDeco with the new
 * one. Hidden parts appear through ShowWords, which springs them up.
 */
#include "client/popups/boxes/OpenCanvasArea.h"

#include "base/Format.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/boxes/ArrivalCreatableDecoWindow.h"
#include "client/ui/UiGauge.h"
#include "client/ui/UiTextCountTotal.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/master/MasterRecords.h"

namespace Olvo {

COMPONENT(OpenCanvasArea, Component);

// Older tweens on the node are killed first, or two of them would set its scale at once. A start
// below 1 makes it grow and one above 1 makes it shrink, with a slight overshoot from OutBack.
static void SpringUp(Node& node, float from) {
    Tweens::Kill(&node);
    node.SetActive(true);
    node.SetScale(from);
    Tweens::Scale(&node, 1, 0.25f)->SetEase(Ease::OutBack);
}

// A node that is already active is left alone. RecipeArrivalAnimation::Update asks for the next
// hint on every frame, and the spring would otherwise start again each time.
static void ShowWords(Node& node, bool isShown) {
    if (!isShown) node.SetActive(false);
    else if (!node.IsActiveSelf()) SpringUp(node, 0.7f);
}

void OpenCanvasArea::SetTitle(const std::string& title) { titleText->SetText(title); }
void OpenCanvasArea::ShowNextHint(bool isShown) { ShowWords(*nextHint, isShown); }

void OpenCanvasArea::ShowOpenHint(bool isShown) {
    ShowWords(titleText->GetNode(), isShown);
    ShowWords(*openHint, isShown);
}

void OpenCanvasArea::SetName(const std::string& name) {
    presentNameText->SetText(name);
    nameArea->SetActive(false);
}

void OpenCanvasArea::ShowName() { ShowWords(*nameArea, true); }

void OpenCanvasArea::StartRecipeAnimation(const RecipeCount& recipeCount) {
    countText->SetTextFromKey("common_number", recipeCount.amount);
    // A single piece shows no number; the text appears from 2 up.
    ShowWords(countText->GetNode(), recipeCount.amount >= 2);
    gaugeArea->SetActive(false);
}

void OpenCanvasArea::ShowRecipeGauge(const Master::Deco* nextDeco, int havingCount) {
    ShowWords(*gaugeArea, true);
    nextDecoImage->SetSprite(nextDeco ? SpriteManager::GetDecoThumbSprite(nextDeco->id) : nullptr);
    if (nextDeco) recipeCountTotal->SetCountTotal(havingCount, nextDeco->recipeNum);
    else SetNotExistsNextDeco(havingCount);
}

void OpenCanvasArea::SetRecipeCount(int recipeCount) {
    recipeCountTotal->SetCount(recipeCount);
    SpringUp(recipeCountTotal->GetNode(), 1.5f);
}

void OpenCanvasArea::SetNotExistsNextDeco(int recipeCount) {
    // A count of 5 reads "5/---", as no further decoration gives a total.
    recipeCountTotal->SetText(Format("{0}/---", recipeCount));
    gauge->SetValue(1);
}

void OpenCanvasArea::ShowCraftableDeco(After after, int recipeCount, const Master::Deco& deco) {
    recipeCountTotal->SetCountTotal(recipeCount, deco.recipeNum);
    nextDecoImage->SetSprite(SpriteManager::GetDecoThumbSprite(deco.id));
    if (after == After::TAP) return decoArea->Show(deco.id);
    // Covers the 0.2 wait in which the window isn't active yet, so that IsDecoAreaActive already
    // holds and a tap in between isn't taken as a request to go on.
    isDecoComing = true;
    Tweens::Sequence(this)->AppendInterval(DECO_WINDOW_DELAY_TIME)->AppendCall([this, decoId = deco.id] {
        isDecoComing = false;
        decoArea->Show(decoId);
    });
}

bool OpenCanvasArea::IsDecoAreaActive() const { return isDecoComing || decoArea->GetNode().IsActiveSelf(); }
ArrivalCreatableDecoWindow& OpenCanvasArea::GetDecoArea() const { return *decoArea; }

}  // namespace Olvo
