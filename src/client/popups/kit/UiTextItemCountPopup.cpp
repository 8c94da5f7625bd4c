#include "client/popups/kit/UiTextItemCountPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "client/ui/UiItemCount.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(UiTextItemCountPopup, UiTextButtonPopup);

void UiTextItemCountPopup::Init(const std::string& bodyText, const ItemPtr& itemType, int count,
                                std::function<bool()> okClicked, const char* buttonTextText) {
    text->SetText(bodyText);
    itemCount->SetCount(count, itemType);
    buttonClicked = std::move(okClicked);
    if (buttonTextText && buttonText) buttonText->SetText(buttonTextText);
}

static void ShowPricedSample(const char* templateName) {
    Popups::ShowFrom<UiTextItemCountPopup>(templateName, MasterDataManager::Localize.GetText("popup_insufficient_mes"),
                                           ItemType::ItemJewel::Get(), 12, nullptr, PopupManager::NO_TEXT);
}

POPUP_SAMPLE(TextItemCountPopup) { ShowPricedSample("TextItemCountPopup"); }
POPUP_SAMPLE(TextBuyButtonPopup) { ShowPricedSample("TextBuyButtonPopup"); }

}  // namespace Olvo
