/*
 * Draws the node's rectangle with the painter method that suits the settings: Pie for a radial
 * fill, Fill without a sprite, Picture for a sprite without a border and Slices for one with it. A
 * partial straight fill narrows the painter's window first.
 */
#include "engine/draw/Image.h"

#include <algorithm>

#include "engine/assets/Sprite.h"
#include "engine/draw/Painter.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Image, Drawable);

void Image::SetSprite(const Sprite* newSprite) {
    sprite = newSprite;
    isGap = !newSprite;
}

void Image::SetNativeSize() {
    if (sprite) GetNode().SetSize(sprite->size);
}

static Rect FitInto(const Rect& box, Vec2 size) {
    const Vec2 room = box.Size();
    if (size.x <= 0 || size.y <= 0) return box;
    // The smaller factor wins: a sprite of 50 by 50 in a box of 200 by 100 gets 2, not 4, and
    // stands 100 by 100 in the middle.
    return Rect::Around(box.Centre(), size * std::min(room.x / size.x, room.y / size.y));
}

static Rect FilledPart(const Rect& box, FillMethod method, float amount) {
    Rect part = box;
    const Vec2 size = box.Size();
    if (method == FillMethod::Left) part.max.x = box.min.x + size.x * amount;
    if (method == FillMethod::Right) part.min.x = box.max.x - size.x * amount;
    if (method == FillMethod::Bottom) part.max.y = box.min.y + size.y * amount;
    if (method == FillMethod::Top) part.min.y = box.max.y - size.y * amount;
    return part;
}

void Image::Draw(Painter& painter) {
    Rect box = GetNode().LocalRect();
    if (isGap || box.IsEmpty()) return;
    if (sprite && preserveAspect) box = FitInto(box, sprite->size);
    const float amount = std::clamp(fillAmount, 0.0f, 1.0f);
    const bool isWhole = fillMethod == FillMethod::None || amount == 1;
    if (!isWhole && amount == 0) return;
    if (!isWhole) {
        if (fillMethod == FillMethod::Radial) return painter.Pie(sprite, box, amount, color);
        // The window cuts and does not squeeze: Left at 0.25 of a box 200 wide shows the first 50
        // of the picture.
        painter.SetWindow(FilledPart(box, fillMethod, amount));
    }
    if (!sprite) painter.Fill(box, color);
    else if (sprite->border.IsNone()) painter.Picture(*sprite, box, color);
    else painter.Slices(*sprite, box, borderScale, color);
}

}  // namespace Olvo
