#pragma once

#include <string>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Button;
class Image;
class TextField;
class UiEventHistoryArea;
class UiText;
class UiUserIdText;

// The face that the player's farm shows to others: name, icon and title, each with the way to change it.
class ProfilePopup : public UiPopupBase {
public:
    void Start() override;

private:
    void SetIconImage(int iconId);
    void SetNicknameText(int nicknameId);
    template <class Picker>
    void OpenPickerBy(Button& button, Node& newMark, bool hasNew);
    void NameEdit();
    void EndNameEdit(std::string value);
    void ShowSavedName();
    void RefuseName();

    Ref<UiUserIdText> userIdText;
    Ref<UiText> nicknameText;
    Ref<Image> iconImage;
    Ref<Button> iconEditButton, nameEditButton, nicknameEditButton;
    Ref<Node> newIconMark, newNicknameMark;
    Ref<TextField> nameInputField;
    Ref<UiEventHistoryArea> eventHistoryInfo;
    FIELDS(ProfilePopup, userIdText, nicknameText, iconImage, iconEditButton, nameEditButton, nicknameEditButton,
           newIconMark, newNicknameMark, nameInputField, eventHistoryInfo)
};

}  // namespace Olvo
