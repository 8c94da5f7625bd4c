#pragma once
// Scenes in which a service of phones is tried by itself: --scene InviteTestScene, --scene RewardVideoTestScene.

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Button;
class DropDown;
class Text;
class TextField;

class InviteTestScene : public Component {
public:
    void Awake() override;

private:
    void Share();

    Ref<Button> linkButton, shareButton;
    Ref<Text> text;  // what was shared
    FIELDS(InviteTestScene, linkButton, shareButton, text)
};

// Asks for a video as if it were some hours later.
class RewardVideoTestScene : public Component {
public:
    void Awake() override;

private:
    Routine StartService();
    Routine Play();

    Ref<DropDown> placementDropdown;
    Ref<TextField> hoursField;
    Ref<Button> playButton;
    Ref<Text> text;  // what came of it
    FIELDS(RewardVideoTestScene, placementDropdown, hoursField, playButton, text)
};

}  // namespace Olvo
