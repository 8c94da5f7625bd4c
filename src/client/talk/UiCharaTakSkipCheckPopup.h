#pragma once

#include <functional>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class UiButton;

// Asks whether the rest of a talk is to be skipped.
class UiCharaTakSkipCheckPopup : public UiPopupBase {
public:
    void Init(std::function<void()> okAction);
    bool OnBackKeyDown() override;  // closes it, in the tutorial too

private:
    Ref<UiButton> buttonOk;
    FIELDS(UiCharaTakSkipCheckPopup, buttonOk)
};

}  // namespace Olvo
