#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Button;

// Keep the costumes that were chosen? Closed without an answer, it leaves the choice as it is.
class UiCostumeCheckPopup : public UiPopupBase {
public:
    void Init(std::function<void()> okAction, std::function<void()> cancelAction);

private:
    void Answers(Button& button, std::function<void()> action);

    Ref<Button> buttonOk, buttonCancel;
    FIELDS(UiCostumeCheckPopup, buttonOk, buttonCancel)
};

}  // namespace Olvo
