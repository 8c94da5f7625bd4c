/*
 * Lists the titles from the master table in two groups, owned ones first, and leaves the choosing
 * and saving flow to ProfilePicker. New marks are read while the rows are built and cleared when
 * the popup is destroyed, so they stay visible for the whole visit.
 */
#include "client/popups/house/NicknameSelectPopup.h"

#include "client/ui/UiScrollList.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/collections/NicknameListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(NicknameSelectPopup, ProfilePicker);
COMPONENT(SelectNicknameListItem, ProfilePickerItem);

void NicknameSelectPopup::Start() {
    constexpr int SECRET_TYPE = 3;
    // Has to come before any AddContent, since it is what sets up the scroll list.
    Begin(CoreDataService::GetEntity()->nickname);
    std::vector<std::shared_ptr<ProfileChoice>> owned, toEarn;
    for (const Master::Nickname& row : MasterDataManager::Nickname.GetRows()) {
        const auto choice = std::make_shared<ProfileChoice>();
        choice->id = row.id;
        choice->isNew = NicknameListService::GetNewNicknames().Has(row.id);
        choice->isUnlock = NicknameListService::HasNickname(row.id);
        choice->unlockLv = row.lv;
        if (choice->isUnlock) owned.push_back(choice);
        else if (row.type != SECRET_TYPE) toEarn.push_back(choice);
    }
    scrollList->AddContent(owned);
    // With one group empty there is nothing to divide, so no separator is added.
    if (!owned.empty() && !toEarn.empty()) scrollList->AddSeparator();
    scrollList->AddContent(toEarn);
}

void NicknameSelectPopup::OnDestroy() {
    // A copy, so the ids handed over do not depend on what the deletion does to the stored list.
    const List<int32_t> seen = NicknameListService::GetNewNicknames();
    if (!seen.empty()) NicknameListService::DeleteNewNickname(seen);
    ProfilePicker::OnDestroy();
}

void NicknameSelectPopup::ShowPreview(const ProfileChoice& choice) {
    nicknameText->SetText(MasterDataManager::Localize.GetNickname(choice.id));
    unlockText->GetNode().SetActive(!choice.isUnlock);
    // A title with unlockLv 10 names level 10 as its condition; one with 0 gets the text about a
    // reward instead.
    if (choice.unlockLv > 0) unlockText->SetTextFromKey("popup_profile_sys_get_lv", choice.unlockLv);
    else unlockText->SetTextFromKey("popup_profile_sys_get_reward");
}

void NicknameSelectPopup::Save(int nicknameId, std::function<void()> onSaved) {
    CoreDataService::SetNickname(nicknameId, std::move(onSaved));
}

void SelectNicknameListItem::ChangeContent(ScrollContent& content) {
    ProfilePickerItem::ChangeContent(content);
    nicknameText->SetText(MasterDataManager::Localize.GetNickname(Choice().id));
    nicknameText->SetColor(Choice().isUnlock ? onTextColor : offTextColor);
    Get<Button>()->SetSprites(Choice().isUnlock ? onImage : offImage, nullptr);
}

}  // namespace Olvo
