#include "engine/assets/Archive.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>

#include <algorithm>
#include <cstring>
#include <map>

#include "base/Json.h"
#include "base/Log.h"
#include "engine/assets/ArchiveFormat.h"
#include "engine/assets/PageTexture.h"
#include "engine/assets/SpriteStore.h"

namespace Olvo {

static constexpr int64_t LARGEST_PIECE = 256 << 20;     // raw

static std::vector<std::unique_ptr<Archive>>& Loaded() {
    static auto* loaded = new std::vector<std::unique_ptr<Archive>>();
    return *loaded;
}

// --- The file ------------------------------------------------------------------------------

ArchiveFile::ArchiveFile(const std::string& path) : handle(open(path.c_str(), O_RDONLY | O_CLOEXEC)) {
    struct stat facts;
    if (handle >= 0 && fstat(handle, &facts) == 0) size = facts.st_size;
}

ArchiveFile::~ArchiveFile() {
    if (handle >= 0) close(handle);
}

bool ArchiveFile::ReadBytes(int64_t offset, void* into, size_t count) const {
    for (size_t done = 0; done < count;) {
        const ssize_t got = pread(handle, static_cast<char*>(into) + done, count - done, offset + int64_t(done));
        if (got <= 0) return false;
        done += size_t(got);
    }
    return true;
}

static bool Inflate(const Bytes& packed, uint8_t* into, size_t rawSize) {
    z_stream stream{};
    if (inflateInit2(&stream, -15) != Z_OK) return false;
    stream.next_in = const_cast<uint8_t*>(packed.data());
    stream.avail_in = uInt(packed.size());
    stream.next_out = into;
    stream.avail_out = uInt(rawSize);
    const bool whole = inflate(&stream, Z_FINISH) == Z_STREAM_END && stream.total_out == rawSize;
    inflateEnd(&stream);
    return whole;
}

bool ArchiveFile::ReadPiece(const ArchivePiece& piece, uint8_t* into) const {
    Bytes packed(size_t(piece.size));
    return ReadBytes(piece.offset, packed.data(), packed.size()) &&
           crc32(0, packed.data(), uInt(packed.size())) == piece.crc && Inflate(packed, into, size_t(piece.rawSize));
}

bool ArchiveFile::IsSound(const ArchivePiece& piece) const {
    return piece.offset >= 0 && piece.size >= 0 && piece.rawSize >= 0 && piece.rawSize <= LARGEST_PIECE &&
           piece.offset <= size && piece.size <= size - piece.offset;
}

// --- The index -----------------------------------------------------------------------------

struct Archive::Content {
    using Key = std::pair<std::string, std::string>;

    explicit Content(const std::string& path) : file(std::make_shared<ArchiveFile>(path)) {}

    std::shared_ptr<ArchiveFile> file;
    std::map<Key, ArchivePiece> assets;
    std::vector<std::unique_ptr<PageTexture>> pages;
    std::vector<Sprite*> sprites;
    std::vector<std::string> atlases;

    const char* Open();                 // what is wrong, or none
    bool AddAtlas(const ArchiveAtlas& atlas);
};

const char* Archive::Content::Open() {
    if (file->Size() == 0) return "not there";
    char magic[sizeof ARCHIVE_MAGIC];
    ArchiveTail tail;
    if (file->Size() < int64_t(sizeof magic + sizeof tail) || !file->ReadBytes(0, magic, sizeof magic) ||
        !file->ReadBytes(file->Size() - int64_t(sizeof tail), &tail, sizeof tail) ||
        std::memcmp(magic, ARCHIVE_MAGIC, sizeof magic) || std::memcmp(tail.magic, ARCHIVE_TAIL_MAGIC, sizeof tail.magic))
        return "no archive, or cut short";

    ArchivePiece piece;
    piece.offset = int64_t(tail.indexOffset);
    piece.size = int32_t(tail.indexSize);
    piece.rawSize = int32_t(tail.indexRawSize);
    piece.crc = tail.indexCrc;
    if (!file->IsSound(piece)) return "damaged";
    std::string text(size_t(piece.rawSize), ' ');
    if (!file->ReadPiece(piece, reinterpret_cast<uint8_t*>(text.data()))) return "damaged";
    const Rec<ArchiveIndex> index = JsonUtil::ToObject<ArchiveIndex>(text);
    if (index.IsNull()) return "damaged";

    for (const ArchiveAsset& asset : index->assets)
        if (file->IsSound(asset)) assets[{asset.folder, asset.name}] = asset;
    for (const ArchiveAtlas& atlas : index->atlases)
        if (!AddAtlas(atlas)) return "damaged";
    return nullptr;
}

static Rect ToRect(const List<float>& of) { return {{of[0], of[1]}, {of[2], of[3]}}; }

static void FillSprite(Sprite& sprite, const ArchiveSprite& from, PageTexture& page) {
    const float width = float(page.Width()), height = float(page.Height());
    const float left = from.rect[0], top = from.rect[1], right = left + from.rect[2], bottom = top + from.rect[3];
    sprite.page = &page;
    sprite.size = {from.size[0], from.size[1]};
    sprite.pivot = {from.pivot[0], from.pivot[1]};
    sprite.shown = ToRect(from.shown);
    sprite.uv = {{left / width, bottom / height}, {right / width, top / height}};
    sprite.border = {};
    if (from.border.size() == 4) sprite.border = {from.border[0], from.border[1], from.border[2], from.border[3]};
    sprite.outline.clear();
    for (size_t i = 0; i + 1 < from.outline.size(); i += 2) sprite.outline.push_back({from.outline[i], from.outline[i + 1]});
}

bool Archive::Content::AddAtlas(const ArchiveAtlas& atlas) {
    const size_t first = pages.size();
    for (const ArchivePage& page : atlas.pages) {
        const bool sound = page.width > 0 && page.height > 0 && page.width <= 8192 && page.height <= 8192 &&
                           page.rawSize == int64_t(page.width) * page.height * 4 && file->IsSound(page);
        if (!sound) return false;
        pages.push_back(std::make_unique<PageTexture>(file, page, atlas.name));
    }
    for (const ArchiveSprite& from : atlas.sprites) {
        const bool sound = from.page >= 0 && size_t(from.page) < atlas.pages.size() && from.rect.size() == 4 &&
                           from.size.size() == 2 && from.pivot.size() == 2 && from.shown.size() == 4;
        if (!sound) return false;
        Sprite& sprite = SpriteStore::Keep(atlas.name, from.name);
        FillSprite(sprite, from, *pages[first + size_t(from.page)]);
        sprites.push_back(&sprite);
    }
    atlases.push_back(atlas.name);
    return true;
}

// --- Archives ------------------------------------------------------------------------------

Archive::Archive(std::string name, std::unique_ptr<Content> content) : name(std::move(name)), content(std::move(content)) {}

Archive::~Archive() {
    // Another archive may have filled the same sprite since.
    for (Sprite* sprite : content->sprites)
        for (const auto& page : content->pages)
            if (sprite->page == page.get()) sprite->page = nullptr;
}

Archive* Archive::Load(const std::string& path, std::string_view name) {
    if (Archive* old = Find(name)) old->Unload();
    std::unique_ptr<Archive> archive(new Archive(std::string(name), std::make_unique<Content>(path)));
    if (const char* fault = archive->content->Open()) {
        Log::Warning("archive ", name, " (", path, "): ", fault);
        return nullptr;
    }
    Loaded().push_back(std::move(archive));
    return Loaded().back().get();
}

Archive* Archive::Find(std::string_view name) {
    for (const auto& archive : Loaded())
        if (archive->name == name) return archive.get();
    return nullptr;
}

void Archive::Unload() {
    std::erase_if(Loaded(), [this](const auto& archive) { return archive.get() == this; });
}

void Archive::UnloadAll() { Loaded().clear(); }

bool Archive::Has(std::string_view folder, std::string_view asset) const {
    return content->assets.contains({std::string(folder), std::string(asset)});
}

std::optional<Bytes> Archive::Read(std::string_view folder, std::string_view asset) const {
    auto found = content->assets.find({std::string(folder), std::string(asset)});
    if (found == content->assets.end()) return std::nullopt;
    Bytes bytes(size_t(found->second.rawSize));
    if (content->file->ReadPiece(found->second, bytes.data())) return bytes;
    Log::Warning("damaged in archive ", name, ": ", folder, " ", asset);
    return std::nullopt;
}

std::vector<std::string> Archive::List(std::string_view folder) const {
    std::vector<std::string> names;
    for (const auto& [key, piece] : content->assets)
        if (key.first == folder) names.push_back(key.second);
    return names;
}

bool Sprites::HasAtlas(std::string_view archive, std::string_view atlas) {
    const Archive* in = Archive::Find(archive);
    return in && in->HasAtlas(atlas);
}

bool Archive::HasAtlas(std::string_view atlas) const {
    return std::find(content->atlases.begin(), content->atlases.end(), atlas) != content->atlases.end();
}

// --- All of them ---------------------------------------------------------------------------

static const Archive* Holder(std::string_view folder, std::string_view asset) {
    const auto& loaded = Loaded();
    for (size_t i = loaded.size(); i-- > 0;)
        if (loaded[i]->Has(folder, asset)) return loaded[i].get();
    return nullptr;
}

bool Assets::Has(std::string_view folder, std::string_view asset) { return Holder(folder, asset); }

std::optional<Bytes> Assets::Read(std::string_view folder, std::string_view asset) {
    const Archive* holder = Holder(folder, asset);
    return holder ? holder->Read(folder, asset) : std::nullopt;
}

std::optional<std::string> Assets::ReadText(std::string_view folder, std::string_view asset) {
    const std::optional<Bytes> bytes = Read(folder, asset);
    if (!bytes) return std::nullopt;
    return std::string(bytes->begin(), bytes->end());
}

std::vector<std::string> Assets::List(std::string_view folder) {
    std::vector<std::string> names;
    for (const auto& archive : Loaded())
        for (std::string& name : archive->List(folder)) names.push_back(std::move(name));
    std::sort(names.begin(), names.end());
    names.erase(std::unique(names.begin(), names.end()), names.end());
    return names;
}

}  // namespace Olvo
