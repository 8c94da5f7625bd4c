#pragma once

#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/ui/ItemTypes.h"

namespace Olvo {

class UiItemCount;

// A text, a price or number of things, and one button.
class UiTextItemCountPopup : public UiTextButtonPopup {
public:
    // Without a button text (null) the template's own label stays.
    void Init(const std::string& bodyText, const ItemPtr& itemType, int itemCount, std::function<bool()> okClicked,
              const char* buttonTextText);

private:
    Ref<UiItemCount> itemCount;
    FIELDS(UiTextItemCountPopup, itemCount)
};

}  // namespace Olvo
