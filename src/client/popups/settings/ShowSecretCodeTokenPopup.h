#pragma once

#include <string>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Text;
class UiUserIdText;

// Shows the id and the code with which another device takes this farm over.
class ShowSecretCodeTokenPopup : public UiPopupBase {
public:
    void ShowCode(const std::string& token);

    void Awake() override;

private:
    void SetLoading(bool loading);

    Ref<UiUserIdText> userIdText;
    Ref<Text> secretCodeText;
    Ref<Node> loadingImage, layout;
    FIELDS(ShowSecretCodeTokenPopup, userIdText, secretCodeText, loadingImage, layout)
};

}  // namespace Olvo
