#pragma once
// Shows a texture, or a part of it, in the rectangle of its node.

#include <memory>

#include "engine/draw/Drawable.h"

namespace Olvo {

class Texture;

class TexturePicture : public Drawable {
public:
    std::shared_ptr<Texture> texture;
    Rect part{{0, 0}, {1, 1}};  // from the lower left corner

    void Draw(Painter& painter) override;

private:
    Vec2 lastPlace;
    int64_t lastFrame = -2;
};

}  // namespace Olvo
