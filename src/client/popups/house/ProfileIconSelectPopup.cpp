/*
 * Offers the icons the player owns and previews the chosen one with its name, while ProfilePicker
 * runs the selection and the save button. The new marks are cleared on destruction, after the rows
 * have shown them.
 */
#include "client/popups/house/ProfileIconSelectPopup.h"

#include "client/assets/SpriteManager.h"
#include "client/ui/UiScrollList.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/collections/ProfileIconListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(ProfileIconSelectPopup, ProfilePicker);
COMPONENT(SelectIconListItem, ProfilePickerItem);

void ProfileIconSelectPopup::Start() {
    Begin(CoreDataService::GetEntity()->icon);
    std::vector<std::shared_ptr<ProfileChoice>> choices;
    for (const int id : ProfileIconListService::GetOwnIcons()) {
        // isUnlock keeps its default of true, as the ids come from the owned icons; the save
        // button thus stays enabled for each of them.
        ProfileChoice& choice = *choices.emplace_back(std::make_shared<ProfileChoice>());
        choice.id = id;
        choice.isNew = ProfileIconListService::GetNewIcons().Has(id);
    }
    scrollList->AddContent(choices);
}

void ProfileIconSelectPopup::OnDestroy() {
    const List<int32_t> seen = ProfileIconListService::GetNewIcons();
    if (!seen.empty()) ProfileIconListService::DeleteNewIcon(seen);
    ProfilePicker::OnDestroy();
}

void ProfileIconSelectPopup::ShowPreview(const ProfileChoice& choice) {
    iconImage->SetSprite(SpriteManager::GetIconSprite(choice.id));
    // Id 0 has no name to look up, so the name is blanked, which also removes the one shown
    // before.
    iconName->SetText(choice.id > 0 ? MasterDataManager::Localize.GetProfileIconName(choice.id) : "");
}

void ProfileIconSelectPopup::Save(int iconId, std::function<void()> onSaved) {
    CoreDataService::SetProfileIcon(iconId, std::move(onSaved));
}

void SelectIconListItem::ChangeContent(ScrollContent& content) {
    // The base call updates the three marks, which an override would otherwise leave stale.
    ProfilePickerItem::ChangeContent(content);
    iconImage->SetSprite(SpriteManager::GetIconSprite(Choice().id));
}

}  // namespace Olvo
