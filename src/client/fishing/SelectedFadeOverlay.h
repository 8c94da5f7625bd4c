#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class GroupAlpha;
class Picture;

// The ripple of a touched tile: its picture and its outline grow and fade.
class SelectedFadeOverlay : public Component {
public:
    static constexpr float DURATION = 0.5f, SCALE = 2;

    void Init(const Sprite* sprite);
    void Select();

private:
    Ref<Picture> spriteRenderer;
    Ref<GroupAlpha> fade;
    FIELDS(SelectedFadeOverlay, spriteRenderer, fade)
};

}  // namespace Olvo
