/*
 * Loads archives into one list in load order and answers lookups by folder and name from the index
 * held in memory; the piece itself is read from the file on request. Opening an archive checks its
 * atlases and makes a page object for each page before it touches the sprites of SpriteStore,
 * which are shared by name between archives. Those sprites then point into the pages of the
 * archive that filled them last, so an archive detaches them before its pages go. A new window
 * height can change which form of an atlas fits, and then the sprites are filled again in place.
 */
#include "engine/assets/Archive.h"

#include <algorithm>
#include <deque>
#include <map>
#include <utility>

#include "base/Log.h"
#include "engine/assets/ArchiveFile.h"
#include "engine/assets/Mosaic.h"
#include "engine/assets/PageTexture.h"
#include "engine/assets/SpriteStore.h"

namespace Olvo {

// Allocated once and never freed, so the list is still usable while other statics are destroyed at
// exit. Its order is the load order, which Holder relies on.
static std::vector<std::unique_ptr<Archive>>& Loaded() {
    static auto* loaded = new std::vector<std::unique_ptr<Archive>>();
    return *loaded;
}

// Stays 0 until FitToWindow is called. By then each form with a limit counts as fitting, so the
// first form listed is used.
static int windowHeight = 0;

// --- The index -----------------------------------------------------------------------------

struct Archive::Content {
    using Key = std::pair<std::string, std::string>;

    explicit Content(const std::string& path) : file(std::make_shared<ArchiveFile>(path)) {}

    std::shared_ptr<ArchiveFile> file;
    std::map<Key, ArchivePiece> assets;
    std::vector<std::unique_ptr<PageTexture>> pages;
    // The kept sprites this archive has filled, for the destructor. One that has a finer form
    // stands here twice, which does no harm there.
    std::vector<Sprite*> sprites;
    // A deque, because `finer` of the kept sprites points at its elements and emplace_back must
    // not move them.
    std::deque<Sprite> finerSprites;
    struct Atlas {
        ArchiveAtlas facts;
        size_t firstPage;
    };
    std::vector<Atlas> atlases;

    const char* Open();  // what is wrong, or none
    bool AddAtlas(ArchiveAtlas atlas);
    void FillSprites();
};

const char* Archive::Content::Open() {
    Rec<ArchiveIndex> index;
    if (const char* fault = file->ReadIndex(index)) return fault;
    // An asset that lies outside the file is left out and the rest still load, whereas one bad
    // atlas fails the whole archive. Of two assets with the same key the later one counts.
    for (const ArchiveAsset& asset : index->assets)
        if (file->IsSound(asset)) assets[{asset.folder, asset.name}] = asset;
    for (ArchiveAtlas& atlas : index->atlases)
        if (!AddAtlas(std::move(atlas))) return "damaged";
    // Comes last, so an archive that turns out damaged has not changed any shared sprite.
    FillSprites();
    return nullptr;
}

// Needs four values; AddAtlas has checked that `shown` has them.
static Rect ToRect(const List<float>& of) { return {{of[0], of[1]}, {of[2], of[3]}}; }

static std::vector<Vec2> ToPoints(const List<float>& of) {
    std::vector<Vec2> points;
    // A last number without a partner is dropped: five numbers give two points, and an empty list
    // gives none.
    for (size_t i = 0; i + 1 < of.size(); i += 2) points.push_back({of[i], of[i + 1]});
    return points;
}

static void FillSprite(Sprite& sprite, const ArchiveSprite& from, PageTexture& page) {
    const float width = float(page.Width()), height = float(page.Height());
    const float left = from.rect[0], top = from.rect[1], right = left + from.rect[2], bottom = top + from.rect[3];
    sprite.page = &page;
    sprite.size = {from.size[0], from.size[1]};
    sprite.pivot = {from.pivot[0], from.pivot[1]};
    sprite.shown = ToRect(from.shown);
    // The rect counts from the top of the page, so the lower edge has the larger v. On a page of
    // 256 by 128, the rect 64, 32, 128, 64 gives {0.25, 0.75} and {0.75, 0.25}.
    sprite.uv = {{left / width, bottom / height}, {right / width, top / height}};
    sprite.border = {};
    if (from.border.size() == 4) sprite.border = {from.border[0], from.border[1], from.border[2], from.border[3]};
    sprite.outline = ToPoints(from.outline);
    sprite.hull = ToPoints(from.hull);
    sprite.patches.clear();
    if (from.mosaic) sprite.patches = Mosaic::Patches(*from.mosaic, int(from.rect[2]), int(from.rect[3]));
}

// With halves, six pages are three whole ones followed by their three halves.
static size_t WholePages(const ArchiveAtlas& atlas) { return atlas.pages.size() / (atlas.hasHalves ? 2 : 1); }

bool Archive::Content::AddAtlas(ArchiveAtlas atlas) {
    // All atlases share one list of pages, so the page numbers in an atlas are relative to this
    // index.
    const size_t first = pages.size();
    for (const ArchivePage& page : atlas.pages) {
        // The raw size must match four bytes for each pixel: 1024 by 512 needs 2097152. The
        // largest page, 8192 by 8192, comes to exactly the limit that ArchiveFile sets for a
        // piece.
        const bool sound = page.width > 0 && page.height > 0 && page.width <= 8192 && page.height <= 8192 &&
                           page.rawSize == int64_t(page.width) * page.height * 4 && file->IsSound(page);
        if (!sound) return false;
        pages.push_back(std::make_unique<PageTexture>(file, page, atlas.name));
    }
    for (const ArchiveSprite& from : atlas.sprites) {
        // FillSprites and FillSprite index pages and lists without looking again, so the bounds
        // are settled here. Measuring against the whole pages also keeps the lookup of the half
        // page in range.
        const bool sound = from.page >= 0 && size_t(from.page) < WholePages(atlas) && from.rect.size() == 4 &&
                           from.size.size() == 2 && from.pivot.size() == 2 && from.shown.size() == 4;
        if (!sound) return false;
    }
    atlases.push_back({std::move(atlas), first});
    return true;
}

// From the coarsest form of each atlas that is fine enough for the window; the next one serves enlarged views.
void Archive::Content::FillSprites() {
    sprites.clear();
    finerSprites.clear();
    std::map<std::string_view, int> fittingForms;
    for (const auto& [atlas, first] : atlases) {
        const bool fits = atlas.upToHeight == 0 || windowHeight <= atlas.upToHeight;
        // Ranks the fitting forms of one name in archive order, from 1. With limits 800, 1600 and
        // 0 and a window of 1000, the first form gets 0, the second 1 and the third 2.
        const int rank = fits ? ++fittingForms[atlas.name] : 0;
        // Done for every form, also those skipped below, so that pages of a form that no longer
        // comes first stop staying in memory.
        for (size_t i = 0; i < atlas.pages.size(); i++) pages[first + i]->stays = rank == 1 && atlas.stays;
        if (rank != 1 && rank != 2) continue;
        for (const ArchiveSprite& from : atlas.sprites) {
            Sprite& kept = SpriteStore::Keep(atlas.name, from.name);
            Sprite& sprite = rank == 1 ? kept : finerSprites.emplace_back();
            const size_t page = first + size_t(from.page);
            FillSprite(sprite, from, *pages[page]);
            sprite.halfPage = atlas.hasHalves ? pages[page + WholePages(atlas)].get() : nullptr;
            sprite.pixelsPerUnit = atlas.scale;
            // Rank 1 comes first and clears the old pointer, which led into the emptied deque;
            // rank 2 then sets the new one.
            kept.finer = rank == 1 ? nullptr : &sprite;
            sprites.push_back(&kept);
        }
    }
}

// --- Archives ------------------------------------------------------------------------------

Archive::Archive(std::string name, std::unique_ptr<Content> content)
    : name(std::move(name)), content(std::move(content)) {}

// Runs while `content` still exists, so the pages can be compared. A sprite that now points at a
// page of another archive keeps it.
Archive::~Archive() {
    // Another archive may have filled the same sprite since.
    for (Sprite* sprite : content->sprites) {
        sprite->finer = nullptr;
        for (const auto& page : content->pages)
            if (sprite->page == page.get()) sprite->page = sprite->halfPage = nullptr;
    }
}

Archive* Archive::Load(const std::string& path, std::string_view name) {
    // The old archive goes before the new one is opened. If that fails, nothing is loaded under
    // this name.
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
    // Destroys this object, so nothing of it may be used after this line, and pointers to it that
    // callers hold are dead.
    std::erase_if(Loaded(), [this](const auto& archive) { return archive.get() == this; });
}

void Archive::FitToWindow(int height) {
    const int before = std::exchange(windowHeight, height);
    if (before == height) return;
    // Only crossing a limit matters: from 700 to 900 changes an atlas with the limit 800, from 850
    // to 900 does not. A limit of 0 fits any height.
    const auto changes = [=](const Content::Atlas& atlas) {
        return atlas.facts.upToHeight > 0 && (before <= atlas.facts.upToHeight) != (height <= atlas.facts.upToHeight);
    };
    for (const auto& archive : Loaded())
        if (std::ranges::any_of(archive->content->atlases, changes)) archive->content->FillSprites();
}

void Archive::UnloadAll() { Loaded().clear(); }

bool Archive::Has(std::string_view folder, std::string_view asset) const {
    return content->assets.contains({std::string(folder), std::string(asset)});
}

// Absence is silent, damage is logged; the caller gets none for both. The raw size can't be
// negative here, since Open kept only sound pieces.
template <class T>
std::optional<T> Archive::ReadAs(std::string_view folder, std::string_view asset) const {
    auto found = content->assets.find({std::string(folder), std::string(asset)});
    if (found == content->assets.end()) return std::nullopt;
    T whole;
    whole.resize(size_t(found->second.rawSize));
    if (content->file->ReadPiece(found->second, reinterpret_cast<uint8_t*>(whole.data()))) return whole;
    Log::Warning("damaged in archive ", name, ": ", folder, " ", asset);
    return std::nullopt;
}

std::optional<Bytes> Archive::Read(std::string_view folder, std::string_view asset) const {
    return ReadAs<Bytes>(folder, asset);
}

std::optional<std::string> Archive::ReadText(std::string_view folder, std::string_view asset) const {
    return ReadAs<std::string>(folder, asset);
}

std::vector<std::string> Archive::List(std::string_view folder) const {
    std::vector<std::string> names;
    // The map is sorted by folder and then name, so the names come out in order.
    for (const auto& [key, piece] : content->assets)
        if (key.first == folder) names.push_back(key.second);
    return names;
}

// --- All of them ---------------------------------------------------------------------------

static const Archive* Holder(std::string_view folder, std::string_view asset) {
    const auto& loaded = Loaded();
    // Counts down from the newest: with three archives 2, 1, 0, and with none the body is not
    // entered.
    for (size_t i = loaded.size(); i-- > 0;)
        if (loaded[i]->Has(folder, asset)) return loaded[i].get();
    return nullptr;
}

bool Assets::Has(std::string_view folder, std::string_view asset) { return Holder(folder, asset); }

std::optional<std::string> Assets::ReadText(std::string_view folder, std::string_view asset) {
    const Archive* holder = Holder(folder, asset);
    // If the piece is damaged in the newest holder the answer is none; older archives are not
    // asked.
    return holder ? holder->ReadText(folder, asset) : std::nullopt;
}

std::vector<std::string> Assets::List(std::string_view folder) {
    std::vector<std::string> names;
    for (const auto& archive : Loaded())
        for (std::string& name : archive->List(folder)) names.push_back(std::move(name));
    // `unique` drops only neighbours that are equal, so names found in several archives must be
    // sorted together first.
    std::sort(names.begin(), names.end());
    names.erase(std::unique(names.begin(), names.end()), names.end());
    return names;
}

}  // namespace Olvo
