/*
 * Declares the cards for packs sold for money. The permanent and the limited card are separate
 * components that work beside a JewelPackButton, which holds the shared texts, the button and the
 * purchase.
 */
#pragma once

#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/shop/JewelShopService.h"

namespace Olvo {

class Button;
class Image;
class UiText;
class UiTextTime;

// What the cards of both kinds of packs share.
class JewelPackButton : public Component {
public:
    // The values that the two kinds of packs derive differently; the rest is read from
    // JewelShopData.
    struct Looks {
        std::string title, discountRate;
        int jewelCount;
        // True closes the card from the start, even when no purchase is pending.
        bool isOnetimePurchased;
    };

    void Init(const JewelShopService::JewelShopData& pack, const Looks& looks);

private:
    void SetButtonActive(bool active);
    void ClickButton();

    Ref<Button> button;
    Ref<Image> productImage;
    Ref<UiText> productNameText, jewelCountText, offText, costText;
    Ref<Node> onetimeImage, purchasedOverlay, purchasedText, pendingText;
    // Kept as a member because the click and the end of the purchase read it long after Init has
    // returned.
    JewelShopService::JewelShopData data;
    FIELDS(JewelPackButton, button, productImage, productNameText, jewelCountText, offText, costText, onetimeImage,
           purchasedOverlay, purchasedText, pendingText)
};

class JewelParmanentPackButton : public Component {
public:
    void Init(const JewelShopService::JewelShopData& data);

private:
    Ref<UiText> coinCountText, hammerCountText;
    FIELDS(JewelParmanentPackButton, coinCountText, hammerCountText)
};

// Takes its card away when the pack has ended.
class JewelLimitedPackButton : public Component {
public:
    void Init(const JewelShopService::JewelShopData& data);

    void Update() override;

private:
    Ref<Node> itemsLayout;
    const Template* packItemImagePrefab = nullptr;
    Ref<UiTextTime> remainingTextTime;
    // Null until Init; Update does nothing before that. Afterwards it supplies the end time for
    // the countdown.
    Rec<UserData::IAPLimitedShopData> limitedData;
    FIELDS(JewelLimitedPackButton, itemsLayout, packItemImagePrefab, remainingTextTime)
};

// One good of a limited pack.
class PackItemImage : public Component {
public:
    void Init(const UserData::IAPLimitedShopItem& item);

private:
    Ref<Image> image;
    Ref<UiText> text;
    FIELDS(PackItemImage, image, text)
};

}  // namespace Olvo
