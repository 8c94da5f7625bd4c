#pragma once
// A large picture that is mostly of a few plain colours, such as a landscape, seen as square tiles. Without a graphics
// card a plain area costs a fraction of a pictured one.

#include <cstdint>
#include <span>
#include <vector>

#include "engine/assets/ArchiveFormat.h"
#include "engine/assets/Sprite.h"

namespace Olvo::Mosaic {

// Of premultiplied RGBA pixels; none when it saves little.
Rec<ArchiveMosaic> Of(std::span<const uint8_t> pixels, int width, int height);

// Like tiles joined into rectangles that cover the picture, the plain ones first; none when the mosaic doesn't fit.
std::vector<Patch> Patches(const ArchiveMosaic& mosaic, int width, int height);

}  // namespace Olvo::Mosaic
