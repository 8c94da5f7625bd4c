/*
 * Declares an icon picker and its list entry, which fill in the hooks of the ProfilePicker pair
 * and add just the widgets for an icon.
 */
#pragma once

#include "client/popups/house/ProfilePicker.h"

namespace Olvo {

class Image;
class UiText;

// The icons that the player owns.
class ProfileIconSelectPopup : public ProfilePicker {
public:
    void Start() override;
    void OnDestroy() override;

private:
    void ShowPreview(const ProfileChoice& choice) override;
    void Save(int iconId, std::function<void()> onSaved) override;

    // These two belong to the preview; each entry has an image of its own.
    Ref<Image> iconImage;
    Ref<UiText> iconName;
    FIELDS(ProfileIconSelectPopup, iconImage, iconName)
};

class SelectIconListItem : public ProfilePickerItem {
private:
    void ChangeContent(ScrollContent& content) override;

    Ref<Image> iconImage;
    FIELDS(SelectIconListItem, iconImage)
};

}  // namespace Olvo
