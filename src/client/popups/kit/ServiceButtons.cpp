/*
 * Gives buttons their fixed actions and fills one text that explains the state of the shop. Except
 * for the farm button, which is wired through a field, each component looks for a Button or UiText
 * on its own node when it awakes and does nothing if there is none. The actions go out through
 * UiHooks, the shop managers or Popups.
 */
#include "client/popups/kit/ServiceButtons.h"

#include "base/Log.h"
#include "client/popups/kit/ButtonPopupList.h"
#include "client/popups/kit/Popups.h"
#include "client/shop/IAPManager.h"
#include "client/shop/OfferwallManager.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiHooks.h"
#include "client/ui/UiText.h"
#include "engine/device/Clipboard.h"
#include "engine/scene/ComponentClass.h"
#include "rules/shop/JewelShopService.h"

namespace Olvo {

COMPONENT(ButtonFarmUi, Component);
COMPONENT(UiJewelButton, Component);
COMPONENT(UiOfferwallButton, Component);
COMPONENT(CopyTextButton, Component);
COMPONENT(NotImplementedButton, Component);
COMPONENT(IAPDisalbedText, Component);

void ButtonFarmUi::Awake() { buttonEditFarm->OnClick(CreateEditFarmUi); }
void ButtonFarmUi::CreateEditFarmUi() { UiHooks::CreateEditFarmUi(); }

void UiJewelButton::Awake() {
    if (Button* button = Get<Button>()) button->OnClick(ClickJewel);
}

void UiJewelButton::ClickJewel() {
    // A failed start or a disabled shop opens the popup too; the click is only logged while the
    // shop is enabled and the store has neither started nor failed.
    if (IAPManager::IsInitialized() || IAPManager::InitializationFailureReason() || !JewelShopService::IsEnabled())
        UiHooks::ShowJewelShopPopup();
    else Log::Plain("IAPManager is initializing");
}

void UiOfferwallButton::Awake() {
    if (Button* button = Get<Button>()) button->OnClick(OnButtonClick);
}

void UiOfferwallButton::OnButtonClick() {
    OfferwallManager::ShowOfferwall([] { Popups::Tell("offerwall_none"); });
}

void CopyTextButton::Awake() {
    if (Button* button = Get<Button>()) {
        button->OnClick([this] {
            // Read at the moment of the click, so a text that was changed after Awake is copied as
            // it stands now.
            Clipboard::Set(text->GetText());
            if (copiedMark) copiedMark->SetActive(true);
        });
    }
}

void NotImplementedButton::Awake() {
    if (Button* button = Get<Button>()) {
        button->OnClick([] { Popups::TellText(ButtonPopupList::NOT_IMPLEMENTED); });
    }
}

static const char* StoreFailureName(StoreInitFailure failure) {
    // Indexed by the enum's value without a range check: the order must match StoreInitFailure,
    // and a new enumerator needs its name here.
    static const char* const NAMES[] = {"PurchasingUnavailable", "NoProductsAvailable", "AppNotKnown"};
    return NAMES[int(failure)];
}

void IAPDisalbedText::Awake() {
    UiText* text = Get<UiText>();
    if (!text) return;
    const auto failure = IAPManager::InitializationFailureReason();
    if (!JewelShopService::IsEnabled()) text->SetTextFromKey("jewel_shop_unavailable_message");
    else if (failure) text->SetTextFromKey("jewel_shop_initialize_error_message", StoreFailureName(*failure));
}

}  // namespace Olvo
