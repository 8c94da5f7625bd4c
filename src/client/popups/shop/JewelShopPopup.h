/*
 * Declares the jewel shop popup, which keeps plain jewels and packs on separate shelves so that
 * the packs can be refreshed without touching the jewels.
 */
#pragma once

#include "client/popups/kit/UiPopupBase.h"
#include "rules/shop/JewelShopService.h"

namespace Olvo {

class Button;

// Jewels and packs for money, and the way to complete a purchase that is pending.
class JewelShopPopup : public UiPopupBase {
public:
    void Update() override;

protected:
    void Init(PopupManager& popupManager) override;

private:
    void ShowUnavailable();
    void AddAllShopButtons(const JewelShopService::Rows& list);
    void AddPackButton(const JewelShopService::JewelShopData& data);
    void RefreshPackShopButtons(const JewelShopService::Rows& list);
    // Safe to repeat, since the answer replaces the cards instead of adding to them.
    void RequestList();
    void CompleteButtonClick();

    // Packs go to buttonsLayout, plain jewels to jewelsLayout.
    Ref<Node> buttonsLayout, jewelsLayout;
    const Template* jewelPrefab = nullptr;
    const Template* parmanentPackPrefab = nullptr;
    const Template* limitedPackPrefab = nullptr;
    Ref<Button> completePurchaseButton;
    // loading goes off when the first full list arrives or the shop turns out to be unavailable.
    Ref<Node> completeExclamation, iapDisalbedText, loading, testStoreNote;
    FIELDS(JewelShopPopup, buttonsLayout, jewelsLayout, jewelPrefab, parmanentPackPrefab, limitedPackPrefab,
           completePurchaseButton, completeExclamation, iapDisalbedText, loading, testStoreNote)
};

}  // namespace Olvo
