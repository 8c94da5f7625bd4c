#pragma once

#include "base/Fields.h"
#include "client/ui/ItemTypes.h"
#include "engine/scene/Component.h"
#include "rules/shop/ShopServiceItem.h"

namespace Olvo {

class Image;
class UiItemCount;
class UiText;

// The price on a shop's card. Its ground has the colour of what is paid.
class ShopButtonPriceArea : public Component {
public:
    static ItemPtr ItemTypeOf(ShopPrice price);  // null when it is free

    void SetPriceCount(ShopPrice price, int beforeDiscount);  // negative: no old price
    void SetFree(bool isRewardVideo);

private:
    Ref<UiText> beginningText;
    Ref<UiItemCount> priceText;
    Ref<Image> itemImage;
    const Sprite* jewelGround = nullptr;
    const Sprite* freeGround = nullptr;
    const Sprite* videoSprite = nullptr;
    FIELDS(ShopButtonPriceArea, beginningText, priceText, itemImage, jewelGround, freeGround, videoSprite)
};

}  // namespace Olvo
