#pragma once

#include <functional>

#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/ScrollContent.h"

namespace Olvo {

class Button;
class UiScrollList;

struct ProfileChoice : ScrollContent {
    int id = 0;
    bool isNew = false;
    bool isUnlock = true;  // owned
    int unlockLv = 0;      // 0: no level brings it
};

// What the pickers of icons and of titles share: a choice stays here until the button saves it.
class ProfilePicker : public UiPopupBase {
public:
    void Select(const ProfileChoice& choice);
    int SelectedId() const { return selectedId; }
    int CurrentId() const { return currentId; }

protected:
    void Begin(int idInUse);
    virtual void ShowPreview(const ProfileChoice&) {}
    virtual void Save(int, std::function<void()>) {}

    Ref<Button> selectButton;
    Ref<UiScrollList> scrollList;

private:
    const Template* listItem = nullptr;
    int selectedId = 0, currentId = 0;
    FIELDS(ProfilePicker, selectButton, scrollList, listItem)
};

// An entry of a picker, on a button, with its three marks.
class ProfilePickerItem : public ScrollContentObj {
public:
    void Awake() override;
    void SetStatus();

protected:
    void ChangeContent(ScrollContent&) override { SetStatus(); }
    const ProfileChoice& Choice() const { return static_cast<ProfileChoice&>(*GetContentData()); }

private:
    Ref<Node> newIcon, checkIcon, selectedFrame;
    FIELDS(ProfilePickerItem, newIcon, checkIcon, selectedFrame)
};

}  // namespace Olvo
