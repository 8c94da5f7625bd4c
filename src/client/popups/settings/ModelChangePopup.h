#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Button;
class TextField;
class UiInputUserIdField;

// Takes the id and the code that the old device shows, and brings that farm here. The title tells what became of it.
class ModelChangePopup : public UiPopupBase {
public:
    bool OnBackKeyDown() override;

    void Awake() override;

private:
    bool CheckInput() const;
    Routine Transfer();
    void SetTransferring(bool on);

    Ref<UiInputUserIdField> inputUserIdField;
    Ref<TextField> inputSecretCodeField;
    Ref<Button> button;
    Ref<Node> loadingImg;
    Ref<Node> replaceWarning;  // for a device that has a farm
    bool isTransferring = false;
    FIELDS(ModelChangePopup, inputUserIdField, inputSecretCodeField, button, loadingImg, replaceWarning)
};

}  // namespace Olvo
