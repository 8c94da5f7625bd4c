#pragma once

#include <functional>

#include "client/popups/kit/UiPopupBase.h"
#include "engine/draw/Text.h"

namespace Olvo {

class Button;

// A header, a text and one button.
class UiTextButtonHeaderPopup : public UiPopupBase {
public:
    std::function<bool()> buttonClicked;  // true closes the popup, and so does none
    Ref<Text> headerText;
    Ref<Text> text;
    Ref<Text> buttonText;

    void Awake() override;

private:
    Ref<Button> button;
    FIELDS(UiTextButtonHeaderPopup, text, headerText, button, buttonText)
};

}  // namespace Olvo
