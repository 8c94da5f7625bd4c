#pragma once
// A sprite of its natural size with its pivot on the node, for the things of the world.

#include "engine/draw/Drawable.h"

namespace Olvo {

struct Sprite;

class Picture : public Drawable {
public:
    const Sprite* GetSprite() const { return sprite; }
    void SetSprite(const Sprite* newSprite);
    void SetFlipped(bool flip);
    Vec2 GetSize() const;        // the natural one unless one was set
    void SetSize(Vec2 newSize);  // of a nine-slice; zero means natural

    Rect Bounds() const override;
    void Draw(Painter& painter) override;

private:
    const Sprite* sprite = nullptr;
    bool flipped = false;
    Vec2 size;
    FIELDS(Picture, sprite, flipped, size)
};

}  // namespace Olvo
