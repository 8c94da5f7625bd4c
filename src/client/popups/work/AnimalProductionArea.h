#pragma once

#include <functional>
#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class AnimationRoot;
class Image;
class UiButton;

// One animal of a hut, or the place for one that is still to be bought.
class AnimalProductionArea : public Component {
public:
    int ItemId = 0;  // what it makes; 0: it is hungry
    int Index = 0;
    bool IsOpen() const { return isOpen; }

    void Init(int index, int decoId);
    void Show(bool open, int itemId);
    void SetExpandButtonAction(std::function<void()> action);  // none: no button

private:
    void SetAnimation();

    Ref<UiButton> expandButton;
    Ref<Image> closeImage;
    Ref<Node> animeParent;
    Ref<AnimationRoot> animeRoot;
    std::string currentName;
    bool isOpen = false;
    FIELDS(AnimalProductionArea, expandButton, closeImage, animeParent)
};

}  // namespace Olvo
