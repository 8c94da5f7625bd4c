#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Button;
class Text;
class TextField;
class Toggle;

// Which server, how slow, and what is logged. It begins with things as they are.
class UiDevelopSettingsPopup : public UiPopupBase {
public:
    bool OnBackKeyDown() override;

    void Awake() override;

private:
    void Save();

    Ref<Text> serverStageText, serverDevText;
    Ref<Toggle> serverStageToggle, serverDevToggle, serverInputToggle, networkTraceLogEnableToggle, logEnableToggle;
    Ref<TextField> serverInputField, sleepInputField;
    Ref<Button> okButton;
    FIELDS(UiDevelopSettingsPopup, serverStageText, serverDevText, serverStageToggle, serverDevToggle,
           serverInputToggle, networkTraceLogEnableToggle, logEnableToggle, serverInputField, sleepInputField, okButton)
};

}  // namespace Olvo
