/*
 * Draws the price of a ShopButton card, either as an amount with its currency or as free. The
 * ShopButton calls one of the two setters when the offer is for sale.
 */
#include "client/popups/shop/ShopButtonPriceArea.h"

#include "client/ui/UiItemCount.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ShopButtonPriceArea, Component);

// Null stands for a free offer, which has no item to pay with.
ItemPtr ShopButtonPriceArea::ItemTypeOf(ShopPrice price) {
    if (price.currency == ShopPrice::Currency::FREE) return nullptr;
    return price.currency == ShopPrice::Currency::JEWEL ? ItemType::ItemJewel::Get(true)
                                                        : ItemType::ItemCoin::Get(true);
}

void ShopButtonPriceArea::SetPriceCount(ShopPrice price, int beforeDiscount) {
    GetNode().SetActive(true);
    // A negative old price hides the text. With 500 before and 400 now, a struck-out 500 and an
    // arrow stand beside 400.
    beginningText->GetNode().SetActive(beforeDiscount >= 0);
    beginningText->SetText(Format("<s>{0}</s> ➡", beforeDiscount));
    priceText->SetCount(price.amount, ItemTypeOf(price));
    // Coin prices keep the ground that the template has.
    if (price.currency == ShopPrice::Currency::JEWEL) Get<Image>()->SetSprite(jewelGround);
}

void ShopButtonPriceArea::SetFree(bool isRewardVideo) {
    GetNode().SetActive(true);
    priceText->SetFree();
    itemImage->SetSprite(videoSprite);
    // The video icon shows only when a video must be watched; other free offers hide it.
    itemImage->GetNode().SetActive(isRewardVideo);
    Get<Image>()->SetSprite(freeGround);
}

}  // namespace Olvo
