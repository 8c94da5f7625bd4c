#include "engine/assets/PageTexture.h"

#include "base/Log.h"
#include "engine/assets/ArchiveFile.h"

namespace Olvo {

PageTexture::PageTexture(std::shared_ptr<ArchiveFile> file, const ArchivePage& page, std::string atlas)
    : Texture(page.width, page.height), file(std::move(file)), piece(page), atlas(std::move(atlas)) {}

SDL_Texture* PageTexture::Use() {
    if (handle || damaged) return handle;
    const auto pixels = std::make_unique_for_overwrite<uint8_t[]>(size_t(piece.rawSize));
    if (file->ReadPiece(piece, pixels.get())) return handle = Upload(width, height, pixels.get());
    Log::Warning("a page of the pictures ", atlas, " is damaged");
    damaged = true;
    return nullptr;
}

}  // namespace Olvo
