#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/shop/IShopService.h"

namespace Olvo {

class Button;
class Image;
class ShopButtonPriceArea;
class UiPopupBase;
class UiText;

// The card of one offer: what it is, what it costs, and the way to buy it.
class ShopButton : public Component {
public:
    struct Looks {
        std::string text = {};    // empty: the good's own name
        int beforeDiscount = -1;  // negative: no old price
        bool showShopImage = true;
        std::function<void()> onDetailButtonClicked = nullptr;  // empty: the usual details of its kind
    };

    void Init(std::shared_ptr<IShopService> offer);
    void Init(std::shared_ptr<IShopService> offer, const Looks& looks);
    void InitBox(int boxId);  // an offer of the permanent shop; without such a row the card goes
    void InitItem(int itemId);
    void ShowPurchased();

    static void ClearShelf(Node& shelf);  // of all its cards

    void OnDestroy() override;

private:
    void InitPermanent(std::shared_ptr<IShopService> offer);
    void ShowGood(const Looks& looks);
    void SetOffIcon();
    void SetupPriceTextAndButton(const std::string& itemName, int beforeDiscount);
    void OnClick(const std::string& itemName);
    void Buy(int64_t purchasedAt);

    Ref<Button> button, detailButton;
    Ref<UiText> nameText, amountText, unlockLvText;
    Ref<Image> shopItemImage, rarityIcon;
    Ref<ShopButtonPriceArea> priceArea;
    Ref<Node> boughtText;
    std::vector<Ref<Node>> hiddenOnPurchased;

    std::shared_ptr<IShopService> service;
    Ref<UiPopupBase> question;  // it goes with its offer, and the player is told why
    FIELDS(ShopButton, button, nameText, shopItemImage, rarityIcon, amountText, priceArea, boughtText, unlockLvText,
           detailButton, hiddenOnPurchased)
};

}  // namespace Olvo
