/*
 * Keeps the id in use and the id picked, previews each pick, and hands a changed one to the
 * derived Save.
 */
#include "client/popups/house/ProfilePicker.h"

#include "client/ui/UiScrollList.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(ProfilePicker, UiPopupBase);
COMPONENT(ProfilePickerItem, ScrollContentObj);

void ProfilePicker::Begin(int idInUse) {
    ProfileChoice inUse;
    inUse.id = selectedId = currentId = idInUse;
    ShowPreview(inUse);
    scrollList->Init(listItem);
    selectButton->OnClick([this] {
        // Picking the old one again needs no save, so the popup just closes.
        if (selectedId == currentId) return Close();
        Save(selectedId, [self = Ref<ProfilePicker>(this)] {
            if (self) self->Close();
        });
    });
}

void ProfilePicker::Select(const ProfileChoice& choice) {
    if (choice.id == selectedId) return;
    selectedId = choice.id;
    // A locked choice can be previewed and framed, but not saved.
    selectButton->SetInteractable(choice.isUnlock);
    ShowPreview(choice);
    // Refreshes each entry, since the frame must leave the old pick as well as reach the new.
    for (ProfilePickerItem* item : scrollList->GetScrollContentObjList<ProfilePickerItem>()) item->SetStatus();
}

void ProfilePickerItem::Awake() {
    Get<Button>()->OnClick([this] { GetNode().GetAbove<ProfilePicker>()->Select(Choice()); });
}

void ProfilePickerItem::SetStatus() {
    // Choice() dereferences the content data, so an entry without any must stop here.
    if (!GetContentData()) return;
    const ProfilePicker& picker = *GetNode().GetAbove<ProfilePicker>();
    newIcon->SetActive(Choice().isNew);
    checkIcon->SetActive(Choice().id == picker.CurrentId());
    selectedFrame->SetActive(Choice().id == picker.SelectedId());
}

}  // namespace Olvo
