#include "engine/assets/PageTexture.h"

#include <SDL.h>

#include <utility>
#include <vector>

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/assets/ArchiveFile.h"

namespace Olvo {

static constexpr int64_t MOST_BYTES = 128 << 20;
static constexpr int64_t IDLE_FRAMES = 120;

static std::vector<PageTexture*>& Resident() {
    static auto* resident = new std::vector<PageTexture*>();
    return *resident;
}

PageTexture::PageTexture(std::shared_ptr<ArchiveFile> file, const ArchivePage& page, std::string atlas)
    : Texture(page.width, page.height), file(std::move(file)), page(page), atlas(std::move(atlas)) {}

PageTexture::~PageTexture() { std::erase(Resident(), this); }

SDL_Texture* PageTexture::Use() {
    lastUse = Clock::FrameCount();
    if (handle || damaged) return handle;
    static int64_t lastLoad = -1;
    if (std::exchange(lastLoad, lastUse) == lastUse && isBehindCover) return nullptr;
    handle = Upload(width, height, nullptr);
    if (!handle) return nullptr;
    std::erase(Resident(), this);
    Resident().push_back(this);
    damaged = !file->ReadPage(page, [this](int row, int rows, const uint8_t* rgba) {
        const SDL_Rect part{0, row, width, rows};
        SDL_UpdateTexture(handle, &part, rgba, width * 4);
    });
    if (!damaged) return handle;
    Log::Warning("a page of the pictures ", atlas, " is damaged");
    Drop();
    return nullptr;
}

void PageTexture::Drop() {
    SDL_DestroyTexture(handle);
    handle = nullptr;
    std::erase(Resident(), this);
}

void PageTexture::DropIdle() {
    int64_t bytes = 0;
    for (const PageTexture* texture : Resident()) bytes += texture->page.rawSize;
    PageTexture* oldest = nullptr;
    for (PageTexture* texture : Resident()) {
        const bool mayGo = !texture->stays || bytes > MOST_BYTES;
        if (mayGo && (!oldest || texture->lastUse < oldest->lastUse)) oldest = texture;
    }
    if (oldest && oldest->lastUse < Clock::FrameCount() - IDLE_FRAMES) oldest->Drop();
}

}  // namespace Olvo
