#include "engine/assets/PageTexture.h"

#include <SDL.h>

#include <algorithm>
#include <vector>

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/assets/ArchiveFile.h"

namespace Olvo {

static constexpr int64_t MOST_BYTES = 112 << 20;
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
    MakeRoom();
    handle = Upload(width, height, nullptr);
    if (!handle) return nullptr;
    std::erase(Resident(), this);
    Resident().push_back(this);
    damaged = !file->ReadPage(page, [this](int row, int rows, const uint8_t* rgba) {
        const SDL_Rect part{0, row, width, rows};
        SDL_UpdateTexture(handle, &part, rgba, width * 4);
    });
    if (!damaged) {
        if (page.shrinks) AddSmallerSizes(handle);
        return handle;
    }
    Log::Warning("a page of the pictures ", atlas, " is damaged");
    Drop();
    return nullptr;
}

void PageTexture::Drop() {
    SDL_DestroyTexture(handle);
    handle = nullptr;
    std::erase(Resident(), this);
}

void PageTexture::MakeRoom() {
    std::vector<PageTexture*>& resident = Resident();
    int64_t bytes = 0;
    for (const PageTexture* texture : resident) bytes += texture->page.rawSize;
    while (bytes > MOST_BYTES) {
        PageTexture* oldest = *std::min_element(resident.begin(), resident.end(),
                                                [](auto* a, auto* b) { return a->lastUse < b->lastUse; });
        if (oldest->lastUse > Clock::FrameCount() - IDLE_FRAMES) return;
        bytes -= oldest->page.rawSize;
        oldest->Drop();
    }
}

}  // namespace Olvo
