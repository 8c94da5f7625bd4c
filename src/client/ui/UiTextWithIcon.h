#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
struct Sprite;

// A text that moves to the middle when the icon beside it is hidden.
class UiTextWithIcon : public Component {
public:
    void SetIcon(const Sprite* sprite);
    void HideIcon();
    void SetCommon(bool isIconVisible);

private:
    Ref<Image> image;
    float initialX = 0;
    FIELDS(UiTextWithIcon, image)
};

}  // namespace Olvo
