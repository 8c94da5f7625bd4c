/*
 * Animates a popup's frame and turns taps on its close icon or background into a wish to close.
 * OnEnable starts the opening and notes the time, Start connects the ways to close, and both of
 * these lead to CloseWanted, which destroys the node unless a handler was set. OnDestroy leaves a
 * fading picture on the parent node, because the popup itself can't be animated any more.
 */
#include "client/popups/kit/UiPopup.h"

#include "base/Clock.h"
#include "client/popups/kit/PopupManager.h"
#include "client/sound/SeType.h"
#include "client/ui/Afterimage.h"
#include "client/ui/NonDraggingClickHandler.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/draw/Hits.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Button.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(UiPopup, Component);

static constexpr double DOUBLE_TAP = 0.25;  // the second tap on what opened the popup doesn't close it
static constexpr float FADE_OUT = 0.18f, LAST_SCALE = 0.92f;

void UiPopup::OnEnable() {
    shownAt = Clock::GameTime();
    if (dimmer) {
        // Negative means not read yet. Read only once, since on a later enabling the colour may
        // hold a half-faded value.
        if (dimmerAlpha < 0) dimmerAlpha = dimmer->color.a;
        Tweens::Kill(dimmer);
        dimmer->color.a = 0;
        Tweens::Fade(dimmer, dimmerAlpha, 0.16f);
    }
    if (!panel) return;
    Node& node = panel->GetNode();
    Tweens::Kill(panel);
    Tweens::Kill(&node);
    panel->alpha = 0;
    node.SetScale(0.9f);
    Tweens::Fade(panel, 1, 0.12f);
    Tweens::Scale(&node, 1, 0.24f)->SetEase(Ease::OutBack);
}

void UiPopup::SkipOpening() {
    if (!panel) return;
    // Only the swelling is cut short; the fade of the panel goes on.
    Tweens::Kill(&panel->GetNode());
    panel->GetNode().SetScale(1);
}

bool UiPopup::IsHeldByTutorial() const {
    const auto* stack = GetNode().GetAbove<PopupManager>();
    return TutorialService::IsProcessing() && stack && stack->isFarms;
}

void UiPopup::Start() {
    // Returns before anything is connected, so changing disableClose after Start brings no way to
    // close back.
    if (disableClose) {
        if (closeButton) closeButton->GetNode().SetActive(false);
        return;
    }
    if (backgroundClickHandler) {
        subscriptions += backgroundClickHandler->OnClick.Subscribe([this] {
            if (IsHeldByTutorial() && !tutorialBackGroundClickEnabled) return;
            // Shown at 10.0, a tap at 10.2 is ignored and one at 10.3 closes.
            if (Clock::GameTime() - shownAt < DOUBLE_TAP) return;
            PlaySe(SeType::COMMON_CANCEL);
            CloseWanted();
        });
    }
    if (closeButton) closeButton->OnClick([this] { CloseWanted(); });
}

void UiPopup::CloseWanted() {
    if (onCloseWanted) onCloseWanted();
    else GetNode().Destroy();
}

// The popup is gone at once; a picture of it and the darkness fade out behind whatever is shown next.
void UiPopup::OnDestroy() {
    Node* stack = GetNode().Parent();
    // A popup that was still waiting hidden, or whose stack is going too, leaves no picture.
    if (!GetNode().IsActive() || !stack || !stack->Parent() || stack->IsDestroyed() || !dimmer) return;
    Camera* camera = Hits::CameraOf(*dimmer);
    if (!camera || !dimmer->IsLive()) return;
    Afterimage::OfVeil(dimmer->color, *camera, *stack, FADE_OUT);
    // The veil made above already shows the darkness; left visible, it would be in the picture a
    // second time.
    dimmer->color.a = 0;
    const SortingGroup* whole = Get<SortingGroup>();
    Node* picture = whole ? Afterimage::Of(*whole, *camera, *stack, FADE_OUT) : nullptr;
    if (!picture || !panel) return;
    Tweens::Scale(picture, LAST_SCALE, FADE_OUT);
    const Vec2 middle = panel->GetNode().WorldPosition();
    // Moves the picture while it shrinks, so that it shrinks towards the panel's middle: with the
    // middle at 0, an origin at 100 ends at 92.
    Tweens::WorldPosition(picture, Lerp(middle, picture->WorldPosition(), LAST_SCALE), FADE_OUT);
}

}  // namespace Olvo
