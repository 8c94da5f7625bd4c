#pragma once
// An atlas page, read from its archive when something on it is first drawn.

#include <memory>
#include <string>

#include "engine/assets/ArchiveFormat.h"
#include "engine/draw/Texture.h"

namespace Olvo {

class ArchiveFile {
public:
    explicit ArchiveFile(const std::string& path);
    ~ArchiveFile();
    ArchiveFile(const ArchiveFile&) = delete;

    int64_t Size() const { return size; }
    bool ReadBytes(int64_t offset, void* into, size_t count) const;
    bool IsSound(const ArchivePiece& piece) const;                  // lies within the file
    bool ReadPiece(const ArchivePiece& piece, uint8_t* into) const; // false when damaged

private:
    int handle;
    int64_t size = 0;
};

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
