#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/shop/JewelShopService.h"

namespace Olvo {

class Button;
class Image;
class UiText;

// Plain jewels.
class JewelShopButton : public Component {
public:
    void Init(const JewelShopService::JewelShopData& data);

    static const Sprite* PictureOf(const Master::Jewel& product);  // a plain jewel for one that has none

private:
    Ref<Button> button;
    Ref<Image> productImage;
    Ref<UiText> countText, bonusText, costText;
    Ref<Node> pendingOverlay;
    FIELDS(JewelShopButton, button, productImage, countText, bonusText, costText, pendingOverlay)
};

}  // namespace Olvo
