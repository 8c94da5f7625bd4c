/*
 * Fills the cards of jewel packs and starts their purchase. The permanent and the limited card set
 * their own parts first, then hand the shared ones to the JewelPackButton they reach through Get,
 * with Looks carrying what differs. A click there buys from the data that Init has stored. The
 * limited card also checks its end time in Update and destroys its node once the time is up.
 */
#include "client/popups/shop/JewelPackButtons.h"

#include "base/Clock.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/shop/JewelShopButton.h"
#include "client/ui/UiTextTime.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(JewelPackButton, Component);
COMPONENT(JewelParmanentPackButton, Component);
COMPONENT(JewelLimitedPackButton, Component);
COMPONENT(PackItemImage, Component);

void JewelPackButton::Init(const JewelShopService::JewelShopData& pack, const Looks& looks) {
    data = pack;
    productImage->SetSprite(JewelShopButton::PictureOf(*data.jewel));
    productNameText->SetText(looks.title);
    offText->SetText(looks.discountRate);
    onetimeImage->SetActive(data.IsOneTime());
    jewelCountText->SetText(Format("x{0}", looks.jewelCount));
    costText->SetText(data.price);
    purchasedText->SetActive(!data.isPending);
    pendingText->SetActive(data.isPending);
    // A pending pack is closed as well as a bought one-time pack; the two texts above tell the
    // player which case it is.
    SetButtonActive(!data.isPending && !looks.isOnetimePurchased);
    button->OnClick([this] { ClickButton(); });
}

// Leaves purchasedText and pendingText as Init set them. A pack that could be clicked was not
// pending, so purchasedText is already on when a purchase closes the card.
void JewelPackButton::SetButtonActive(bool active) {
    button->SetInteractable(active);
    costText->GetNode().SetActive(active);
    purchasedOverlay->SetActive(!active);
}

void JewelPackButton::ClickButton() {
    // The purchase may end after the card has gone, hence the checked Ref. Packs that are not
    // one-time stay open to be bought again.
    const auto onSucceededPurchase = [self = Ref<JewelPackButton>(this)] {
        if (self && self->data.IsOneTime()) self->SetButtonActive(false);
    };
    JewelShopService::InitiatePurchaseJewel(data, MoveIconLayer::PositionOf(productImage->GetNode()),
                                            onSucceededPurchase);
}

void JewelParmanentPackButton::Init(const JewelShopService::JewelShopData& data) {
    const Master::Jewel& jewel = *data.jewel;
    const auto& texts = MasterDataManager::Localize;
    coinCountText->SetText(std::to_string(jewel.coin));
    hammerCountText->SetText(Format("x{0}", jewel.hammer));
    Get<JewelPackButton>()->Init(data, {texts.GetProductName(jewel.id), texts.GetJewelDiscountLabel(jewel.id),
                                        jewel.jewel + jewel.exJewel, data.isPermanentPurchased});
}

void JewelLimitedPackButton::Init(const JewelShopService::JewelShopData& data) {
    limitedData = data.limitedShopData;
    // Paid jewels go into one sum and get no picture of their own: paid items of 300 and 200
    // beside one hammer give "x500" and a single PackItemImage.
    int paidJewels = 0;
    for (const auto& item : limitedData->items) {
        if (item->presentType == int(PresentType::JEWEL_PAID)) paidJewels += item->amount;
        else if (auto* image = CopyAs<PackItemImage>(packItemImagePrefab, itemsLayout)) image->Init(*item);
    }
    Get<JewelPackButton>()->Init(data, {limitedData->title, limitedData->discountRate, paidJewels,
                                        limitedData->oneTime && limitedData->purchased});
    // Fills in the time at once; a pack that has already ended is destroyed right here.
    Update();
}

void JewelLimitedPackButton::Update() {
    if (!limitedData) return;
    // A difference of 90500 is shown as 90.5, and exactly 0 already counts as ended.
    const int64_t remaining = limitedData->endTime - Clock::DeviceNow();
    if (remaining > 0) remainingTextTime->SetTimeAmount(float(remaining) / 1000);
    else GetNode().Destroy();
}

void PackItemImage::Init(const UserData::IAPLimitedShopItem& item) {
    const auto type = PresentType(item.presentType);
    image->SetSprite(SpriteManager::GetSprite(type, item.targetId));
    // Free jewels get a localized label, coins the bare number, and other goods an "x" before it,
    // as in "x3".
    if (type == PresentType::JEWEL_FREE)  // they stand right below the paid ones
        text->SetText(MasterDataManager::Localize.GetText("jewel_shop_pack_free", item.amount));
    else text->SetText(Format(type == PresentType::COIN ? "{0}" : "x{0}", item.amount));
}

}  // namespace Olvo
