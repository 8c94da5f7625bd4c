#pragma once
// Fills the rectangle of its node with a picture, or with its colour when it never had one. Setting none, as look-ups
// give for a missing picture, leaves a gap.

#include "engine/draw/Drawable.h"

namespace Olvo {

struct Sprite;

enum class FillMethod { None, Left, Right, Bottom, Top, Radial };  // where the filled part begins

class Image : public Drawable {
public:
    Image() { touchable = true; }

    const Sprite* GetSprite() const { return sprite; }
    void SetSprite(const Sprite* newSprite);
    void SetNativeSize();

    FillMethod fillMethod = FillMethod::None;
    float fillAmount = 1;  // Radial: clockwise from the top
    bool preserveAspect = false;
    float borderScale = 1;  // thickness of the nine-slice edges

    void Draw(Painter& painter) override;

private:
    const Sprite* sprite = nullptr;
    bool isGap = false;
    FIELDS(Image, sprite, fillMethod, fillAmount, preserveAspect, borderScale)
};

ENUM_NAMES(FillMethod, None, Left, Right, Bottom, Top, Radial)

}  // namespace Olvo
