#pragma once

#include <functional>

#include "client/popups/kit/UiPopupBase.h"
#include "engine/draw/Text.h"

namespace Olvo {

class Button;

// A text and one button.
class UiTextButtonPopup : public UiPopupBase {
public:
    std::function<bool()> buttonClicked;  // true closes the popup, and so does none
    Ref<Text> text;
    OptRef<Text> buttonText;

    void SetBackKeyAction(std::function<void()> action) { onBackKeyDown = std::move(action); }
    bool OnBackKeyDown() override;

    void Awake() override;

private:
    Ref<Button> button;
    std::function<void()> onBackKeyDown;
    FIELDS(UiTextButtonPopup, text, button, buttonText)
};

}  // namespace Olvo
