#include "engine/draw/TexturePicture.h"

#include "base/Clock.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Texture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(TexturePicture, Drawable);

void TexturePicture::Draw(Painter& painter) {
    if (!texture) return;
    // Pages are stored from the top down.
    const Rect uv{{part.min.x, 1 - part.min.y}, {part.max.x, 1 - part.max.y}};
    const Rect box = GetNode().LocalRect();
    const Matrix& m = painter.ToPixels();
    const Vec2 place{m.e, m.f}, pixels = Vec2{float(texture->Width()), float(texture->Height())} * part.Size();
    // Shown pixel for pixel it is sharpest between whole pixels, but only at rest: it would walk in steps.
    const bool isSameSize = m.b == 0 && m.c == 0 && std::abs(m.a * box.Size().x - pixels.x) < 0.5f;
    if (isSameSize && (place == lastPlace || Clock::FrameCount() > lastFrame + 1)) painter.SnapToPixels();
    lastPlace = place;
    lastFrame = Clock::FrameCount();
    painter.Quad(*texture, box, uv, color);
}

}  // namespace Olvo
