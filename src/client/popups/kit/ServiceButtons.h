#pragma once
// Buttons of one fixed purpose: each component makes the button of its node do it.

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiButton;
class Text;

// Opens the farm's edit mode.
class ButtonFarmUi : public Component {
public:
    void Awake() override;
    static void CreateEditFarmUi();

private:
    Ref<UiButton> buttonEditFarm;
    FIELDS(ButtonFarmUi, buttonEditFarm)
};

// Opens the jewel shop once the store has started, for better or worse.
class UiJewelButton : public Component {
public:
    void Awake() override;
    static void ClickJewel();
};

class UiOfferwallButton : public Component {
public:
    void Awake() override;
    static void OnButtonClick();
};

// Copies a text for use outside the game, and shows its mark from then on.
class CopyTextButton : public Component {
public:
    void Awake() override;

private:
    Ref<Text> text;
    OptRef<Node> copiedMark;
    FIELDS(CopyTextButton, text, copiedMark)
};

// For a feature that does not exist yet.
class NotImplementedButton : public Component {
public:
    void Awake() override;
};

// Tells why the jewel shop can't be used.
class IAPDisalbedText : public Component {
public:
    void Awake() override;
};

}  // namespace Olvo
