#include "client/ui/UiPopup.h"

#include "client/app/NonDraggingClickHandler.h"
#include "client/app/SeType.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Button.h"
#include "rules/production/TutorialService.h"

namespace Olvo {

COMPONENT(UiPopup, Component);

void UiPopup::OnEnable() {
    if (dimmer) {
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

void UiPopup::Start() {
    if (disableClose) {
        if (closeButton) closeButton->GetNode().SetActive(false);
        return;
    }
    if (backgroundClickHandler) {
        subscriptions += backgroundClickHandler->OnClick.Subscribe([this] {
            if (TutorialService::IsProcessing() && !tutorialBackGroundClickEnabled) return;
            PlaySe(SeType::COMMON_CANCEL);
            GetNode().Destroy();
        });
    }
    if (closeButton) closeButton->OnClick([this] { GetNode().Destroy(); });
}

}  // namespace Olvo
