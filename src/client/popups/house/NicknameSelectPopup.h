#pragma once

#include "client/popups/house/ProfilePicker.h"

namespace Olvo {

class UiText;

// The titles that the player owns, and below them those still to be earned.
class NicknameSelectPopup : public ProfilePicker {
public:
    void Start() override;
    void OnDestroy() override;

private:
    void ShowPreview(const ProfileChoice& choice) override;
    void Save(int nicknameId, std::function<void()> onSaved) override;

    Ref<UiText> nicknameText, unlockText;
    FIELDS(NicknameSelectPopup, nicknameText, unlockText)
};

class SelectNicknameListItem : public ProfilePickerItem {
private:
    void ChangeContent(ScrollContent& content) override;

    Ref<UiText> nicknameText;
    const Sprite *onImage = nullptr, *offImage = nullptr;  // owned, or not
    Color onTextColor, offTextColor;
    FIELDS(SelectNicknameListItem, nicknameText, onImage, offImage, onTextColor, offTextColor)
};

}  // namespace Olvo
