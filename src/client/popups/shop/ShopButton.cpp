/*
 * Shows one offer and leads the player through buying it. Init draws the good, then settles on one
 * of three states: purchased, locked or for sale. A click on a card for sale goes through a reward
 * video, straight on when free, or through a price question, and all three ways end in the same
 * check before Buy. The open question is remembered, so that it can be closed when the card is
 * destroyed.
 */
#include "client/popups/shop/ShopButton.h"

#include "base/Clock.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/InsufficientItemPopup.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiRewardVideoPopup.h"
#include "client/popups/kit/UiTextItemCountPopup.h"
#include "client/popups/shop/ShopButtonPriceArea.h"
#include "client/popups/shop/ShopDetailPopups.h"
#include "client/ui/UiColors.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/master/MasterDataManager.h"
#include "rules/shop/PermanentShopService.h"

namespace Olvo {

COMPONENT(ShopButton, Component);

static const char* GetConfirmMessageKey(PresentType type) {
    switch (type) {
        case PresentType::BOX: return "shop_buy_box_confirm_message";
        case PresentType::LOOT_BOX_RECIPE: return "shop_buy_lootbox_recipe_confirm_message";
        case PresentType::LOOT_BOX_COSTUME: return "shop_buy_lootbox_costume_confirm_message";
        default: return "shop_buy_others_confirm_message";
    }
}

// Names may hold line breaks for the card, while the confirm message wants them in one line:
// "Oak<br>Chair" becomes "Oak Chair". The search can go on from the same place, because the space
// put in never forms a new break.
static std::string InOneLine(std::string text) {
    constexpr std::string_view BREAK = "<br>";
    for (size_t at = text.find(BREAK); at != std::string::npos; at = text.find(BREAK, at))
        text.replace(at, BREAK.size(), " ");
    return text;
}

static void TellThatTheOfferWent() { Popups::Tell("popup_shop_offer_gone"); }

void ShopButton::ClearShelf(Node& shelf) {
    for (Node* card : shelf.Children()) {
        card->SetActive(false);  // its place is free at once
        card->Destroy();
    }
}

void ShopButton::Init(std::shared_ptr<IShopService> offer) { Init(std::move(offer), Looks()); }

void ShopButton::Init(std::shared_ptr<IShopService> offer, const Looks& looks) {
    service = std::move(offer);
    ShowGood(looks);
    // Purchased is tested before locked, so an offer that is both shows as bought and not with its
    // unlock level.
    if (service->IsPurchased()) return ShowPurchased();
    if (!service->IsLocked()) return SetupPriceTextAndButton(InOneLine(nameText->GetText()), looks.beforeDiscount);
    unlockLvText->SetTextFromKey("shop_label_item_unlock_lv", service->GetUnlockLv());
    unlockLvText->GetNode().SetActive(true);
    button->SetInteractable(false);
    SetOffIcon();
}

void ShopButton::InitBox(int boxId) { InitPermanent(PermanentShopService::CreatePermanentByBox(boxId)); }
void ShopButton::InitItem(int itemId) { InitPermanent(PermanentShopService::CreatePermanentByItem(itemId)); }

// An offer that could not be created is null, and its card is removed so that no blank one is left
// on the shelf.
void ShopButton::InitPermanent(std::shared_ptr<IShopService> offer) {
    if (offer) Init(std::move(offer));
    else GetNode().Destroy();
}

void ShopButton::ShowGood(const Looks& looks) {
    const ShopServiceItem& item = service->GetShopItem();
    nameText->SetText(looks.text.empty() ? MasterDataManager::Localize.GetPresentName(item.presentType, item.targetId)
                                         : looks.text);
    shopItemImage->SetSprite(SpriteManager::GetSprite(item.presentType, item.targetId));
    shopItemImage->GetNode().SetActive(looks.showShopImage);

    // An action given in looks wins over the usual one for the kind of good. If neither exists,
    // the detail button is hidden.
    const auto showDetails = looks.onDetailButtonClicked ? looks.onDetailButtonClicked : ShopDetailPopups::For(item);
    detailButton->GetNode().SetActive(bool(showDetails));
    if (showDetails) detailButton->OnClick(showDetails);

    // Rarity 1 and below shows no icon.
    rarityIcon->GetNode().SetActive(service->GetRarity() > 1);
    if (service->GetRarity() > 1) {
        rarityIcon->SetSprite(SpriteManager::GetRaritySprite(service->GetRarity()));
        rarityIcon->SetNativeSize();
    }
    amountText->SetTextFromKey("common_number", item.amount);
    // A single good shows no number; from 2 on the amount is visible.
    amountText->GetNode().SetActive(item.amount > 1);
}

// Can be called from Init, after a purchase, or by a loot box card, and repeating it gives the
// same result.
void ShopButton::ShowPurchased() {
    button->SetInteractable(false);
    for (Node* node : hiddenOnPurchased) node->SetActive(false);
    boughtText->SetActive(true);
    SetOffIcon();
}

// Not every picture has a grey twin.
void ShopButton::SetOffIcon() {
    const ShopServiceItem& item = service->GetShopItem();
    // The last argument asks for the off picture. Getting the same sprite back means there is
    // none, and the normal one is tinted instead.
    const Sprite* off = SpriteManager::GetSprite(item.presentType, item.targetId, false);
    if (off == SpriteManager::GetSprite(item.presentType, item.targetId))
        shopItemImage->color = Constants::DISABLED_COLOR;
    else shopItemImage->SetSprite(off);
}

// --- Buying ------------------------------------------------------------------------------------

void ShopButton::SetupPriceTextAndButton(const std::string& itemName, int beforeDiscount) {
    const ShopServiceItem& item = service->GetShopItem();
    if (item.GetPrice().currency == ShopPrice::Currency::FREE) priceArea->SetFree(item.isRewardVideo);
    else priceArea->SetPriceCount(item.GetPrice(), beforeDiscount);
    // The name is copied into the handler, as the reference ends with this call.
    button->OnClick([this, itemName] { OnClick(itemName); });
}

void ShopButton::OnClick(const std::string& itemName) {
    // Asked at the click, since the answer may have changed after the card was drawn.
    if (!service->CanBuy()) return;
    const ShopServiceItem& item = service->GetShopItem();
    const ShopPrice price = item.GetPrice();
    // The card may go or the offer may end while a video or question is open, so both are checked
    // at the moment of buying. The same time is passed to Buy, which keeps the check and the
    // purchase in agreement.
    const auto buyAt = [self = Ref<ShopButton>(this)](int64_t time) {
        if (self && !self->IsDestroyed() && !self->service->HasEnded(time)) self->Buy(time);
        else TellThatTheOfferWent();
    };
    // Comes before the test for a free price, because a video offer can be priced FREE too and
    // would otherwise be given without the video.
    if (item.isRewardVideo) {
        MainPopupManager::ShowUiRewardVideoPopup(AdUtil::Type::DAILY_SHOP, buyAt);
        return;
    }
    if (price.currency == ShopPrice::Currency::FREE) return buyAt(Clock::DeviceNow());
    question = MainPopupManager::CreateTextBuyButtonPopup(
        MasterDataManager::Localize.GetText(GetConfirmMessageKey(item.presentType), itemName),
        ShopButtonPriceArea::ItemTypeOf(price), price.amount, [buyAt] {
            // The time of the answer counts, not that of the click: a question opened before the
            // end and confirmed after it buys nothing.
            buyAt(Clock::DeviceNow());
            return true;
        });
}

// The card turns to purchased only when the service calls back, and only if it still exists by
// then.
void ShopButton::Buy(int64_t purchasedAt) {
    service->Buy(MoveIconLayer::PositionOf(shopItemImage->GetNode()), purchasedAt, [self = Ref<ShopButton>(this)] {
        if (self) self->ShowPurchased();
    });
    question = Popups::Find<InsufficientItemPopup>();  // when coins are short, the payment asks once more
}

void ShopButton::OnDestroy() {
    // With no open question the card goes silently. One that is already closing needs no second
    // Close, and the player gets no message.
    if (!question || question->IsDestroyed() || question->IsDestroying()) return;
    question->Close();
    TellThatTheOfferWent();
}

}  // namespace Olvo
