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

    bool stays = false;  // also while it is not drawn, as long as there is room

    static void DropIdle();  // once a frame

    // While the screen is covered a frame loads one page at most, and leaves out what stands on the others.
    static inline bool isBehindCover = false;

private:
    void Drop();

    int64_t lastUse = 0;
    std::shared_ptr<ArchiveFile> file;
    ArchivePage page;
    std::string atlas;
    bool damaged = false;
};

}  // namespace Olvo
