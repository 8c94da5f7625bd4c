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
    bool Prepare() override;

    bool stays = false;  // also while it is not drawn, as long as there is room

    static void DropIdle();  // once a frame

    // While the screen is covered the pages that stay come over several frames, and what stands on them is left out
    // until then. The cover waits for them.
    static inline bool isBehindCover = false;
    static bool IsAnyLoading();

private:
    bool IsWhole() const { return handle && nextRow >= height; }
    void LoadStrip();
    void Drop();

    int64_t lastUse = 0;
    std::shared_ptr<ArchiveFile> file;
    ArchivePage page;
    std::string atlas;
    Bytes packed;  // while it is being loaded
    size_t unpacked = 0;
    int nextRow = 0;
    bool failed = false;
};

}  // namespace Olvo
