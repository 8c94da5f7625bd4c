#pragma once

#include "client/popups/people/VisitingPopup.h"

namespace Olvo {

class Button;
class UiInputUserIdField;
class UiText;

// Visits a farm by its owner's id.
class SocialFindUserPopup : public VisitingPopup {
public:
    void Awake() override;

private:
    void OnFindButton();
    Routine FindUser(int userId);

    Ref<Button> buttonFind;
    Ref<UiInputUserIdField> inputUserIdField;
    Ref<UiText> textErrorMessage;
    FIELDS(SocialFindUserPopup, buttonFind, inputUserIdField, textErrorMessage)
};

}  // namespace Olvo
