#include "client/popups/kit/UiTextButtonHeaderPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "engine/draw/Text.h"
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

POPUP_SAMPLE(TextHeaderPopup) {
    Popups::Stack()->CreateTextHeaderPopup(PopupSample::Heading(), PopupSample::Sentence(), nullptr,
                                           PopupManager::NO_TEXT, TextAlign::MiddleCenter);
}

}  // namespace Olvo
