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

    // Pages that were not drawn for a while give way when there are too many.
    static void NextFrame() { frame++; }

private:
    static void MakeRoom();
    void Drop();

    static inline int64_t frame = 0;
    int64_t lastUse = 0;
    std::shared_ptr<ArchiveFile> file;
    ArchivePage page;
    std::string atlas;
    bool damaged = false;
};

}  // namespace Olvo
