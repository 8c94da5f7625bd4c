#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Image;
class UiSlideTween;
class UiText;
namespace Master {
struct Album;
}

// The pages that the player's level has opened, and the next one, locked.
class AlbumPopup : public UiPopupBase {
public:
    static inline bool DEBUG_UNLOCK_ALL = false;

    void Open() override;

private:
    void OnSelected(const Master::Album& album);

    Ref<UiText> nameText;
    Ref<Image> largeImage;
    Ref<UiSlideTween> tween;
    Ref<Node> toggleListArea;
    const Template* albumTogglePrefab = nullptr;
    FIELDS(AlbumPopup, nameText, largeImage, tween, toggleListArea, albumTogglePrefab)
};

class AlbumToggle : public Component {
public:
    // One that is locked never calls back, and can't be selected.
    void Init(const Master::Album& album, std::function<void()> onSelected);
    void Select();

private:
    Ref<Image> thumbImage;
    Ref<UiText> textUnlockLevel;
    Ref<Node> lock, newImage;
    FIELDS(AlbumToggle, thumbImage, textUnlockLevel, lock, newImage)
};

}  // namespace Olvo
