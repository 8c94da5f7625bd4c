#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Button;
class UiUserIdText;

// Passes an invitation with the player's id on to a friend.
class InvitePopup : public UiPopupBase {
public:
    void Awake() override;

private:
    void OnInviteButton();

    Ref<Button> inviteButton;
    Ref<UiUserIdText> userIdText;
    Ref<Node> copiedText;
    FIELDS(InvitePopup, inviteButton, userIdText, copiedText)
};

}  // namespace Olvo
