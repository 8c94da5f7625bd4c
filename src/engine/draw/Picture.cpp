#include "engine/draw/Picture.h"

#include "engine/assets/Sprite.h"
#include "engine/draw/Painter.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Picture, Drawable);

void Picture::SetSprite(const Sprite* newSprite) {
    if (sprite == newSprite) return;
    sprite = newSprite;
    Changed();
}

void Picture::SetFlipped(bool flip) {
    if (flipped == flip) return;
    flipped = flip;
    Changed();
}

void Picture::SetSize(Vec2 newSize) {
    size = newSize;
    Changed();
}

Vec2 Picture::GetSize() const { return size == Vec2{} && sprite ? sprite->size : size; }

Rect Picture::Bounds() const {
    if (!sprite) return {};
    const Vec2 whole = GetSize();
    const Vec2 pivot{flipped ? 1 - sprite->pivot.x : sprite->pivot.x, sprite->pivot.y};
    return {-(pivot * whole), (Vec2{1, 1} - pivot) * whole};
}

void Picture::Draw(Painter& painter) {
    if (!sprite) return;
    Rect box = Bounds();
    if (flipped) std::swap(box.min.x, box.max.x);
    if (size == Vec2{} || sprite->border.IsNone()) painter.Picture(*sprite, box, color);
    else painter.Slices(*sprite, box, 1, color);
}

}  // namespace Olvo
