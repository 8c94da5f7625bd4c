#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class AnimationRoot;
class LevelupContent;
class LevelupDetailContent;
class LevelupRecipeContent;
class UiScaleTween;
class UiTextNumber;

// The friends cheer, pages tell what the next level brings, and the last button takes it. Nothing else closes it.
class LevelUpPopup : public UiPopupBase {
public:
    void Open() override;
    bool OnBackKeyDown() override;

private:
    Routine PlayAnimation();
    void EndAnimation();
    int InitPages();  // how many there are
    void OnClickOkButton();
    void PopupClose();

    Ref<AnimationRoot> characterAnimRoot, levelupAnimRoot;
    Ref<UiTextNumber> starText;
    Ref<Node> starPlace;  // where the star rests once the friends have cheered
    Ref<UiScaleTween> body;
    Ref<LevelupContent> levelupContent;
    Ref<LevelupRecipeContent> recipeContent;
    Ref<LevelupDetailContent> detailContent;
    bool isTaken = false;
    FIELDS(LevelUpPopup, characterAnimRoot, levelupAnimRoot, starText, starPlace, body, levelupContent, recipeContent,
           detailContent)
};

}  // namespace Olvo
