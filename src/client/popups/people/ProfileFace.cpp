#include "client/popups/people/ProfileFace.h"

#include "client/assets/SpriteManager.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/records/SocialRecords.h"

namespace Olvo {

COMPONENT(ProfileFace, Component);

void ProfileFace::Show(const UserData::SocialShowProfile& profile) {
    nameText->SetMarkup(false);
    nameText->SetLanguage(profile.nameLang);
    nameText->SetText(profile.name);
    levelText->SetText(std::to_string(profile.level));
    nicknameText->SetText(MasterDataManager::Localize.GetNickname(profile.nickname));
    nicknamePlate->SetActive(!nicknameText->GetText().empty());
    iconImage->SetSprite(SpriteManager::GetIconSprite(profile.icon));
}

}  // namespace Olvo
