#pragma once

#include <vector>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Button;
class DropDown;
class Text;
class TextField;

// Starts fishing on a board of the table, or on a typed one. Nothing is sent and nothing won.
class UiDevelopFishingStagePopup : public UiPopupBase {
public:
    bool OnBackKeyDown() override;

    void Awake() override;

private:
    void ShowBoard(int option);
    void StartStage();

    Ref<DropDown> dropdown;
    Ref<TextField> inputField;
    Ref<Button> startButton;
    Ref<Text> text;  // what is wrong with the board
    FIELDS(UiDevelopFishingStagePopup, dropdown, inputField, startButton, text)

    std::vector<std::vector<int>> boards;  // of the options
};

}  // namespace Olvo
