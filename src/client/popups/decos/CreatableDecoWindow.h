#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class UiText;

// Tells that a decoration can be made now: in a popup of its own, and while a box is opened.
class CreatableDecoWindow : public Component {
public:
    void SetDeco(int decoId);

private:
    Ref<UiText> text;
    Ref<Image> image;
    FIELDS(CreatableDecoWindow, text, image)
};

}  // namespace Olvo
