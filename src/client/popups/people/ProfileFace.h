#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class UiText;
namespace UserData {
struct SocialShowProfile;
}

// How another player is shown wherever they appear: icon, level, farm name and title.
class ProfileFace : public Component {
public:
    void Show(const UserData::SocialShowProfile& profile);

private:
    Ref<UiText> nameText, levelText, nicknameText;
    Ref<Image> iconImage;
    Ref<Node> nicknamePlate;  // hidden without a title
    FIELDS(ProfileFace, nameText, levelText, nicknameText, iconImage, nicknamePlate)
};

}  // namespace Olvo
