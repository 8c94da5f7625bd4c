#include "engine/draw/TexturePicture.h"

#include "engine/draw/Painter.h"
#include "engine/draw/Texture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(TexturePicture, Drawable);

void TexturePicture::SetNativeSize() {
    if (texture) GetNode().SetSize(Vec2{float(texture->Width()), float(texture->Height())} * part.Size());
}

void TexturePicture::Draw(Painter& painter) {
    if (!texture) return;
    // Pages are stored from the top down.
    const Rect uv{{part.min.x, 1 - part.min.y}, {part.max.x, 1 - part.max.y}};
    painter.Quad(*texture, GetNode().LocalRect(), uv, color);
}

}  // namespace Olvo
