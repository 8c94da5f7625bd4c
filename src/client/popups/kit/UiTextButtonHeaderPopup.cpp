#include "client/popups/kit/UiTextButtonHeaderPopup.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(UiTextButtonHeaderPopup, UiPopupBase);

void UiTextButtonHeaderPopup::Awake() {
    button->OnClick([this] {
        const std::function<bool()> clicked = buttonClicked;
        if (!clicked || clicked()) Close();
    });
}

}  // namespace Olvo
