#include "client/ui/UiTextWithIcon.h"

#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTextWithIcon, Component);

void UiTextWithIcon::SetIcon(const Sprite* sprite) {
    image->SetSprite(sprite);
    if (!image->GetNode().IsActiveSelf()) SetCommon(true);
}

void UiTextWithIcon::HideIcon() {
    if (!image->GetNode().IsActiveSelf()) return;
    if (initialX == 0) initialX = GetNode().Position().x;
    SetCommon(false);
}

void UiTextWithIcon::SetCommon(bool isIconVisible) {
    GetNode().SetPosition({isIconVisible ? initialX : 0, GetNode().Position().y});
    image->GetNode().SetActive(isIconVisible);
}

}  // namespace Olvo
