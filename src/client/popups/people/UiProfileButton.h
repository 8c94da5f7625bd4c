#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/people/SocialService.h"

namespace Olvo {

class Button;
class ProfileFace;

// A player's card in a list; a tap visits their farm. It is a placeholder until `Init`.
class UiProfileButton : public Component {
public:
    void Init(SocialService::Profile profile, SocialService::ProfileListType listType);

    int UserId() const { return profileData->userId; }
    bool IsHelpRequested() const { return profileData->isHelpRequested; }

private:
    Ref<Button> button;
    Ref<ProfileFace> face;
    Ref<Node> badgeImage, lockImage, loading;
    SocialService::Profile profileData;
    FIELDS(UiProfileButton, button, face, badgeImage, lockImage, loading)
};

}  // namespace Olvo
