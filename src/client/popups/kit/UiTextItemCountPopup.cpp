#include "client/popups/kit/UiTextItemCountPopup.h"

#include "client/ui/UiItemCount.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTextItemCountPopup, UiTextButtonPopup);

void UiTextItemCountPopup::Init(const std::string& bodyText, const ItemPtr& itemType, int count,
                                std::function<bool()> okClicked, const char* buttonTextText) {
    text->SetText(bodyText);
    itemCount->SetCount(count, itemType);
    buttonClicked = std::move(okClicked);
    if (buttonTextText && buttonText) buttonText->SetText(buttonTextText);
}

}  // namespace Olvo
