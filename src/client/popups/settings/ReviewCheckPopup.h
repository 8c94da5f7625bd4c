#pragma once

#include <functional>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Button;

// Asks for a review in the store.
class ReviewCheckPopup : public UiPopupBase {
public:
    void Init(std::function<void()> onClick);

private:
    Ref<Button> okButton;
    FIELDS(ReviewCheckPopup, okButton)
};

}  // namespace Olvo
