#pragma once

#include <string>

#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/UiText.h"

namespace Olvo {

// A heading and a text to read.
class UiTextPopup : public UiPopupBase {
public:
    Ref<UiText> headText;
    Ref<UiText> bodyText;

    void SetTexts(const std::string& head, const std::string& body);

private:
    OptRef<Node> scrolled;  // grows with the body
    FIELDS(UiTextPopup, headText, bodyText, scrolled)
};

}  // namespace Olvo
