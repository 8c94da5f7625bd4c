#include "client/popups/people/UiLikeButton.h"

#include "client/ui/UiTextOutline.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Button.h"
#include "rules/people/SocialService.h"

namespace Olvo {

COMPONENT(UiLikeButton, Component);

void UiLikeButton::Init(int targetId, std::function<void()> onTurnedPrivate) {
    const bool isLiked = SocialService::LikedList().Has(targetId);
    SetIsLiked(isLiked);
    GetNode().SetActive(isLiked || SocialService::HaveLikesRemaining());
    const Ref<UiLikeButton> self = this;
    const auto onLiked = [self] {
        if (!self) return;
        self->SetIsLiked(true);
        self->StartRoutine(self->SendUpHearts());
    };
    const auto onRefused = [self, onTurnedPrivate](int) {
        if (self) onTurnedPrivate();
    };
    Get<Button>()->OnClick([=] { SocialService::FarmLike(targetId, onLiked, onRefused); });
}

void UiLikeButton::SetIsLiked(bool isLiked) {
    label->SetWhiteOutline(!isLiked);
    label->SetTextFromKey(isLiked ? "popup_social_gift_done" : "popup_social_gift");
    heart->SetSprite(isLiked ? heartFull : heartEmpty);
    Get<Button>()->SetSprites(isLiked ? spriteLiked : spriteLike, nullptr);
    Get<Button>()->SetInteractable(!isLiked);
}

Routine UiLikeButton::SendUpHearts() {
    constexpr float RISE_TIME = 1;
    static constexpr Vec2 WAYS[] = {{-10, 210}, {70, 160}, {-70, 140}, {40, 260}, {-50, 240}, {110, 220}};
    heart->GetNode().SetScale(1.6f);
    Tweens::Scale(&heart->GetNode(), 1, 0.4f)->SetEase(Ease::OutBack);
    for (const Vec2 way : WAYS) {
        Node* node = Node::Create("risingHeart", &GetNode());
        auto* image = node->Add<Image>();
        image->touchable = false;
        image->SetSprite(heartFull);
        node->SetSize(heart->GetNode().Size());
        node->SetWorldPosition(heart->GetNode().WorldPosition());
        Tweens::WorldPosition(node, node->WorldPosition() + way, RISE_TIME);
        Tweens::Fade(image, 0, RISE_TIME)->SetEase(Ease::InCubic)->OnComplete([held = Ref<Node>(node)] {
            if (held) held->Destroy();
        });
        co_await Seconds(0.07);
    }
}

}  // namespace Olvo
