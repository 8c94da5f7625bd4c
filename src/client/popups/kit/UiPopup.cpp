#include "client/popups/kit/UiPopup.h"

#include "base/Clock.h"
#include "client/sound/SeType.h"
#include "client/ui/NonDraggingClickHandler.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Button.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(UiPopup, Component);

static constexpr double DOUBLE_TAP = 0.25;  // the second tap on what opened the popup doesn't close it

void UiPopup::OnEnable() {
    shownAt = Clock::GameTime();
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
            if (Clock::GameTime() - shownAt < DOUBLE_TAP) return;
            PlaySe(SeType::COMMON_CANCEL);
            GetNode().Destroy();
        });
    }
    if (closeButton) closeButton->OnClick([this] { GetNode().Destroy(); });
}

// A fitted panel shrinks as soon as its content is about to go.
void UiPopup::Update() {
    if (panelPicture && !GetNode().IsDestroyed()) panelSize = panelPicture->GetNode().Size();
}

// The popup is gone at once; its frame and the darkness fade out behind whatever is shown next.
void UiPopup::OnDestroy() {
    Node* stack = GetNode().Parent();
    Node* layer = stack ? stack->Parent() : nullptr;
    if (!GetNode().IsActive() || !layer || stack->IsDestroyed()) return;
    for (const Image* image : {dimmer.Get(), panelPicture.Get()}) {
        if (!image) continue;
        Node* node = Node::Create("shadow", layer);
        node->SetLayer(GetNode().Layer());
        node->MoveTo(stack->SiblingIndex());
        node->SetSize(image == panelPicture ? panelSize : image->GetNode().Size());
        node->SetWorldPosition(image->GetNode().ToWorld(image->GetNode().LocalRect().Centre()));
        Image* shadow = node->Add<Image>();
        if (image->GetSprite()) shadow->SetSprite(image->GetSprite());
        shadow->color = image->color;
        shadow->touchable = false;
        if (image == panelPicture) Tweens::Scale(node, 0.95f, 0.14f);
        Tweens::Fade(shadow, 0, 0.14f)->OnComplete([held = Ref<Node>(node)] {
            if (held) held->Destroy();
        });
    }
}

}  // namespace Olvo
