/*
 * Fills the profile once at the start and then keeps icon and title current through subscriptions
 * to CoreDataService, so a change saved in a picker shows up here without the picker knowing this
 * popup. The farm name is edited in place: NameEdit opens the field, and EndNameEdit locks it
 * again and restores, refuses or sends the text.
 */
#include "client/popups/house/ProfilePopup.h"

#include "client/assets/SpriteManager.h"
#include "client/popups/house/NicknameSelectPopup.h"
#include "client/popups/house/ProfileIconSelectPopup.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/talk/UiEventHistoryArea.h"
#include "client/ui/UiUserIdText.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "rules/collections/NicknameListService.h"
#include "rules/collections/ProfileIconListService.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/talk/EventHistoryService.h"

namespace Olvo {

COMPONENT(ProfilePopup, UiPopupBase);

template <class Picker>
void ProfilePopup::OpenPickerBy(Button& button, Node& newMark, bool hasNew) {
    newMark.SetActive(hasNew);
    // Holds the mark by reference, so the node must live as long as the button's handler; both are
    // fields of this popup.
    button.OnClick([&newMark] {
        // Hidden at the tap, since hasNew was read once at the start and is not asked for again.
        newMark.SetActive(false);
        Popups::Show<Picker>();
    });
}

void ProfilePopup::Start() {
    OpenPickerBy<ProfileIconSelectPopup>(*iconEditButton, *newIconMark, !ProfileIconListService::GetNewIcons().empty());
    OpenPickerBy<NicknameSelectPopup>(*nicknameEditButton, *newNicknameMark,
                                      !NicknameListService::GetNewNicknames().empty());
    nameEditButton->OnClick([this] { NameEdit(); });
    subscriptions += nameInputField->OnEndEdit.Subscribe([this](const std::string& value) { EndNameEdit(value); });
    subscriptions += CoreDataService::OnIconChanged.Subscribe([this](int id) { SetIconImage(id); });
    subscriptions += CoreDataService::OnNicknameChanged.Subscribe([this](int id) { SetNicknameText(id); });

    const int userId = LocalSaveDataService::GetUserId();
    userIdText->SetId(userId);
    ShowSavedName();
    SetIconImage(CoreDataService::GetEntity()->icon);
    SetNicknameText(CoreDataService::GetEntity()->nickname);
    const Rec<UserData::EventHistory> lastEvent = EventHistoryService::GetPlayerLastEventHistory();
    // Event id 0 stands for no event so far, and the whole area is hidden.
    if (lastEvent->eventId != 0) eventHistoryInfo->Init(userId, lastEvent);
    else eventHistoryInfo->GetNode().SetActive(false);
}

void ProfilePopup::SetIconImage(int iconId) { iconImage->SetSprite(SpriteManager::GetIconSprite(iconId)); }

void ProfilePopup::SetNicknameText(int nicknameId) {
    const std::string nickname = MasterDataManager::Localize.GetNickname(nicknameId);
    // An empty result covers both no title and one without a text; a placeholder is shown at 0.75
    // opacity to set it apart from a real title.
    if (nickname.empty()) nicknameText->SetTextFromKey("popup_profile_empty_nickname");
    else nicknameText->SetText(nickname);
    nicknameText->color.a = nickname.empty() ? 0.75f : 1;
}

// --- The farm's name -----------------------------------------------------------------------

void ProfilePopup::ShowSavedName() { nameInputField->SetText(CoreDataService::GetEntity()->name); }

void ProfilePopup::NameEdit() {
    nameInputField->SetInteractable(true);
    // Clears the old name for typing; leaving the field empty brings it back through EndNameEdit.
    nameInputField->SetText("");
    nameInputField->Focus();
}

void ProfilePopup::EndNameEdit(std::string value) {
    nameInputField->SetInteractable(false);
    // Nothing typed or nothing changed: the saved name returns and no request is made.
    if (value.empty() || value == CoreDataService::GetEntity()->name) return ShowSavedName();
    // Checked before sending, so a name with characters the fonts cannot draw is never saved from
    // here.
    if (!Fonts::CanShow(value)) return RefuseName();
    CoreDataService::SetFarmName(value, [self = Ref<ProfilePopup>(this)](bool accepted) {
        // An accepted name needs no step, as the field already shows what was typed; the popup may
        // also be closed by now.
        if (self && !accepted) self->RefuseName();
    });
}

void ProfilePopup::RefuseName() {
    // The field still holds the refused text, so it is put back before the message appears.
    ShowSavedName();
    Popups::Tell("popup_name_change_fail_body");
}

}  // namespace Olvo
