#pragma once
// An atlas page, read from its archive when something on it is first drawn.

#include <memory>
#include <string>

#include "engine/assets/ArchiveFormat.h"
#include "engine/draw/Texture.h"

namespace Olvo {

class ArchiveFile;

class PageTexture : public Texture {
public:
    PageTexture(std::shared_ptr<ArchiveFile> file, const ArchivePage& page, std::string atlas);
    SDL_Texture* Use() override;

private:
    std::shared_ptr<ArchiveFile> file;
    ArchivePiece piece;
    std::string atlas;
    bool damaged = false;
};

}  // namespace Olvo
