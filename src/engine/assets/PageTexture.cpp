/*
 * Loads a page strip by strip into an SDL texture and lets it go when it is no longer drawn. The
 * packed page is read in one go at the first strip, then each strip is unpacked and uploaded by
 * itself. `Use` normally finishes the page on the spot, while `Prepare` spends a budget that all
 * pages share within a frame. Pages with a texture stand in one common list, from which `DropIdle`
 * picks the one to release.
 */
#include "engine/assets/PageTexture.h"

#include <SDL.h>
#include <zstd.h>

#include <algorithm>
#include <utility>
#include <vector>

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/assets/ArchiveFile.h"
#include "engine/draw/Surface.h"

namespace Olvo {

static constexpr int64_t MOST_BYTES = 128 << 20;
static constexpr int64_t IDLE_FRAMES = 20;
static constexpr int PIXELS_A_FRAME = 700'000;  // of all pages that can wait: some 5 ms

// Starts at -2 so that nothing seems to be loading in frame 0.
static int64_t lastUnready = -2;  // frame

static std::vector<PageTexture*>& Resident() {
    // Never freed, so pages destroyed at exit can still take themselves off the list.
    static auto* resident = new std::vector<PageTexture*>();
    return *resident;
}

PageTexture::PageTexture(std::shared_ptr<ArchiveFile> file, const ArchivePage& page, std::string atlas)
    : Texture(page.width, page.height), file(std::move(file)), page(page), atlas(std::move(atlas)) {}

PageTexture::~PageTexture() { std::erase(Resident(), this); }

SDL_Texture* PageTexture::Use() {
    lastUse = Clock::FrameCount();
    if (IsWhole()) return handle;
    // Behind the cover an unfinished page yields nothing, so no half-filled texture is drawn.
    if (isBehindCover && stays) return Prepare() ? handle : nullptr;
    while (!failed && !IsWhole() && Surface::Renderer()) LoadStrip();
    return handle;
}

bool PageTexture::Prepare() {
    static int64_t frame = -1;
    static int pixelsLeft = 0;
    lastUse = Clock::FrameCount();
    // The first call in a new frame refills the budget. It may be overdrawn by part of a strip, so
    // even a very wide page gains one strip.
    if (std::exchange(frame, lastUse) != lastUse) pixelsLeft = PIXELS_A_FRAME;
    for (; pixelsLeft > 0 && !failed && !IsWhole() && Surface::Renderer(); pixelsLeft -= width * PAGE_STRIP)
        LoadStrip();
    if (!IsWhole() && !failed) lastUnready = lastUse;
    return IsWhole();
}

// Looks back one frame too, so the answer holds whether it is asked before or after this frame's
// drawing.
bool PageTexture::IsAnyLoading() { return lastUnready >= Clock::FrameCount() - 1; }

void PageTexture::LoadStrip() {
    // No texture means a fresh start, also after `Drop`.
    if (!handle) {
        handle = Upload(width, height, nullptr);
        unpacked = nextRow = 0;
        std::erase(Resident(), this);
        Resident().push_back(this);
        failed = !handle || !file->ReadPacked(page, packed);
    }
    const SDL_Rect part{0, nextRow, width, std::min(PAGE_STRIP, height - nextRow)};
    static Bytes strip;
    strip.resize(size_t(part.w) * size_t(part.h) * 4);
    const uint8_t* from = packed.data() + unpacked;
    // Strips are zstd frames laid end to end, so the length of this one tells where the next
    // begins. It must unpack to exactly the expected size.
    const size_t size = failed ? 0 : ZSTD_findFrameCompressedSize(from, packed.size() - unpacked);
    failed = failed || ZSTD_isError(size) || ZSTD_decompress(strip.data(), strip.size(), from, size) != strip.size();
    // `failed` outlives the drop, so a broken page is warned of once and not tried again.
    if (failed) {
        Log::Warning("a page of the pictures ", atlas, " cannot be loaded");
        return Drop();
    }
    SDL_UpdateTexture(handle, &part, strip.data(), width * 4);
    unpacked += size;
    nextRow += part.h;
    if (IsWhole()) packed = Bytes();
}

void PageTexture::Drop() {
    packed = Bytes();
    SDL_DestroyTexture(handle);
    handle = nullptr;
    std::erase(Resident(), this);
}

void PageTexture::DropIdle() {
    int64_t bytes = 0;
    for (const PageTexture* texture : Resident()) bytes += texture->page.rawSize;
    PageTexture* oldest = nullptr;
    for (PageTexture* texture : Resident()) {
        // Pages that stay become candidates only above 128 MiB of unpacked pixels.
        const bool mayGo = !texture->stays || bytes > MOST_BYTES;
        if (mayGo && (!oldest || texture->lastUse < oldest->lastUse)) oldest = texture;
    }
    // At most one page goes per call, and only after more than 20 frames without use: in frame 100
    // one last used in 79 may go, one from 80 may not. Pages in use are kept even above the limit.
    if (oldest && oldest->lastUse < Clock::FrameCount() - IDLE_FRAMES) oldest->Drop();
}

}  // namespace Olvo
