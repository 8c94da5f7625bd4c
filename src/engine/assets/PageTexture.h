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
    ~PageTexture() override;
    SDL_Texture* Use() override;

private:
    static void MakeRoom();  // pages that were not drawn for a while give way when there are too many
    void Drop();

    int64_t lastUse = 0;
    std::shared_ptr<ArchiveFile> file;
    ArchivePage page;
    std::string atlas;
    bool damaged = false;
};

}  // namespace Olvo
