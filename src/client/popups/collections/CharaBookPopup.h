#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Image;
class UiSlideTween;
class UiText;

// A page for everybody who lives on the farm or comes by; of those not met yet only a shadow.
class CharaBookPopup : public UiPopupBase {
public:
    static constexpr const char* UNKNOWN_NAME = "？？？？";

    static const Sprite* GetPageSprite(int charaBookId);
    static const Sprite* GetThumbSprite(int charaBookId, bool isOn);

    void Open() override;

private:
    void OnSelected(int charaBookId, bool isUnlocked);

    Ref<UiText> nameText, descriptionText;
    Ref<Image> charaBookImage, lockedCharaImage;
    Ref<UiSlideTween> slideTween;
    Ref<Node> toggleListArea;
    const Template* charaTogglePrefab = nullptr;
    FIELDS(CharaBookPopup, nameText, descriptionText, charaBookImage, lockedCharaImage, slideTween, toggleListArea,
           charaTogglePrefab)
};

class CharaToggle : public Component {
public:
    void Init(const Sprite* thumb, std::function<void()> onSelected);

private:
    Ref<Image> charaImage;
    FIELDS(CharaToggle, charaImage)
};

}  // namespace Olvo
