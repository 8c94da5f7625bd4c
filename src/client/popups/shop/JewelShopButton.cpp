/*
 * Fills the card of a plain jewel product and starts its purchase on a click. PictureOf also
 * serves the pack cards, so both find their pictures by the same rule.
 */
#include "client/popups/shop/JewelShopButton.h"

#include "client/popups/kit/MoveIconLayer.h"
#include "client/ui/UiText.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/master/MasterRecords.h"

namespace Olvo {

COMPONENT(JewelShopButton, Component);

const Sprite* JewelShopButton::PictureOf(const Master::Jewel& product) {
    const std::string name = Format("jewel_product_{0}", product.id);
    // Product 7 looks for "jewel_product_7" in the "Shop" sprites and falls back to "jewel".
    return Sprites::Find(Sprites::Has("Shop", name) ? name : "jewel");
}

void JewelShopButton::Init(const JewelShopService::JewelShopData& data) {
    const Master::Jewel& jewel = *data.jewel;
    productImage->SetSprite(PictureOf(jewel));
    countText->SetText(Format("x{0}", jewel.jewel + jewel.exJewel));
    costText->SetText(data.price);
    // With no extra jewels the text stays as the template has it.
    if (jewel.exJewel > 0) bonusText->SetTextFromKey("jewel_shop_extra_label", jewel.exJewel);
    button->SetInteractable(!data.isPending);
    pendingOverlay->SetActive(data.isPending);
    // Holds its own copy of data, since the reference passed to Init need not last until the
    // click.
    button->OnClick([this, data] {
        JewelShopService::InitiatePurchaseJewel(data, MoveIconLayer::PositionOf(productImage->GetNode()), nullptr);
    });
}

}  // namespace Olvo
