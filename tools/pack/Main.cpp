// olvo-pack CONTENT OUT [CACHE]: turns the folder `content` into archives. What did not change is taken from CACHE,
// where several builds may keep it together.
// olvo-pack --listen NAME.notes OUT.wav: renders one sound.

#include <zlib.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <iostream>
#include <map>
#include <mutex>
#include <set>
#include <tuple>

#include "Files.h"
#include "Hull.h"
#include "Ogg.h"
#include "Pages.h"
#include "Rules.h"
#include "base/HashUtil.h"
#include "base/Json.h"
#include "base/TextOf.h"
#include "engine/assets/ArchiveFile.h"
#include "engine/assets/ArchiveWriter.h"
#include "engine/assets/Mosaic.h"
#include "engine/sound/Notes.h"

namespace fs = std::filesystem;

namespace Olvo::Pack {

// Rises when pictures or pages are to be made anew though their files are the same. Sounds notice it by themselves.
static constexpr const char* FORM = "8";

// Pages are loaded whole. Who shows one picture of an atlas for a moment should not wait for all the others.
static constexpr int STAYING_SIDE = 720, PASSING_SIDE = 512;

class Packer {
public:
    Packer(fs::path content, fs::path out, fs::path cache)
        : content(std::move(content)), out(std::move(out)), cache(std::move(cache)) {}

    bool Run() {
        if (!rules.Read(content / "pack.xml")) return false;
        fs::create_directories(cache);
        fs::create_directories(out / "fonts");
        ListFiles();
        MakeAssets();
        MakeAtlases();
        if (failed) return false;
        CopyFonts();
        ForgetOld();
        return !failed && WriteArchives();
    }

private:
    struct File {
        std::string path, folder, name, archive;
        ArchiveWriter::Piece piece;
    };
    struct Atlas {
        std::string archive, name;
        Rules::Form form;
        std::vector<Picture> pictures;
    };

    void Fail(const std::string& message) {
        static std::mutex oneAtATime;
        std::lock_guard hold(oneAtATime);
        std::cerr << message << "\n";
        failed = true;
    }

    std::string CachePath(uint64_t key, const char* ending) {
        static std::mutex oneAtATime;
        std::lock_guard hold(oneAtATime);
        const std::string name = Hex(key) + ending;
        inUse.insert(name);
        return cache / name;
    }

    static void TellWhatIsLeftOut(const std::string& picture) {
        const std::string text = ReadFile(picture);
        for (const char* element : {"text", "use", "image", "mask", "clipPath", "filter"})
            if (text.find(std::string("<") + element) != std::string::npos)
                std::cout << picture << ": <" << element << "> is left out\n";
    }

    void ListFiles() {
        std::set<std::pair<std::string, std::string>> known;
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(content)) {
            const fs::path path = entry.path().lexically_relative(content);  // a link counts where it stands
            const std::string folder = path.begin()->string(), ending = path.extension();
            if (!entry.is_regular_file() || path == folder || ending == ".md") continue;
            if (folder == "server") continue;  // is not for the game itself
            const std::string archive = rules.ArchiveOf(path.string());
            if (folder == "pictures") {
                if (ending == ".svg") TellWhatIsLeftOut(entry.path());
                const std::string atlas = path.parent_path().filename();
                size_t number = 0;
                for (const Rules::Form& form : rules.FormsOf(atlas)) {
                    Atlas& into =
                        atlases.try_emplace({archive, atlas, number++}, Atlas{archive, atlas, form}).first->second;
                    into.pictures.emplace_back().path = entry.path();
                }
                continue;
            }
            if (!known.insert({folder, path.stem()}).second) Fail(path.string() + ": another file has this name");
            files.push_back({entry.path(), folder, path.stem(), archive, {}});
        }
        std::sort(files.begin(), files.end(), [](const File& a, const File& b) { return a.path < b.path; });
    }

    // --- Everything but pictures

    std::string Content(const File& file, std::string text) {
        if (!file.path.ends_with(".notes")) return text;
        std::string why;
        const std::vector<int16_t> samples = Notes::Render(text, why);
        if (samples.empty()) Fail(file.path + ": " + why);
        return ToOgg(samples, Notes::RATE);
    }

    // Large files are kept in their packed form.
    void MakeAssets() {
        OnAllCores(files.size(), [this](size_t i) {
            File& file = files[i];
            std::string text = ReadFile(file.path);
            const bool isSound = file.path.ends_with(".notes"), isSmall = text.size() < 65536 && !isSound;
            const uint64_t form = KeyOf(isSound ? SOUND_MAKERS : "", KeyOf(FORM));
            const std::string kept = isSmall ? "" : CachePath(KeyOf(text, form), ".asset");
            if (!isSmall && ReadKept(kept, file.piece)) return;
            text = Content(file, std::move(text));
            file.piece = ArchiveWriter::Pack({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
            if (isSmall || failed) return;
            ArchiveWriter writer;
            writer.AddAsset("", "", file.piece);
            writer.Write(kept);
        });
    }

    static bool ReadKept(const std::string& path, ArchiveWriter::Piece& piece) {
        const ArchiveFile file(path);
        Rec<ArchiveIndex> index;
        if (file.ReadIndex(index) || index->assets.size() != 1) return false;
        piece.facts = index->assets[0];
        piece.packed.resize(size_t(piece.facts.size));
        return file.ReadBytes(piece.facts.offset, piece.packed.data(), piece.packed.size());
    }

    // --- Pictures

    // An atlas of which nothing changed is copied from the archive that it was kept in. Of another one only the
    // pictures that changed are drawn.
    void MakeAtlases() {
        std::vector<Atlas*> all;
        for (auto& [key, atlas] : atlases) all.push_back(&atlas);
        std::vector<std::pair<Atlas*, Picture*>> pictures;
        for (Atlas* atlas : all) {
            std::ranges::sort(atlas->pictures, {}, &Picture::path);
            std::ranges::stable_sort(atlas->pictures, {}, [this](const Picture& picture) {
                return rules.LevelOf(fs::path(picture.path).stem().string());
            });
            for (Picture& picture : atlas->pictures) pictures.push_back({atlas, &picture});
        }
        OnAllCores(pictures.size(), [&](size_t i) {
            const auto [atlas, picture] = pictures[i];
            const std::string scale = std::to_string(atlas->form.scale);
            picture->key = KeyOf(ReadFile(picture->path), KeyOf(scale, KeyOf(FORM)));
        });

        std::vector<std::pair<Atlas*, Picture*>> changed;
        for (Atlas* atlas : all) {
            const Rules::Form& form = atlas->form;
            uint64_t key = KeyOf(
                TextOf(atlas->name, " ", form.upToHeight, " ", form.shrinks, form.stays, STAYING_SIDE, PASSING_SIDE));
            for (const Picture& picture : atlas->pictures)
                key = KeyOf(Hex(picture.key), KeyOf(fs::path(picture.path).stem().string(), key));
            kept[atlas] = CachePath(key, ".atlas");
            const bool isKept = IsSound(kept[atlas]);
            if (!isKept) fs::remove(kept[atlas]);
            for (Picture& picture : atlas->pictures) {
                CachePath(picture.key, ".picture");
                if (!isKept) changed.push_back({atlas, &picture});
            }
        }
        OnAllCores(changed.size(), [&](size_t i) { Fetch(*changed[i].second, changed[i].first->form.scale); });
        if (failed) return;
        for (Atlas* atlas : all)
            if (!fs::exists(kept[atlas])) Build(*atlas);
    }

    static bool IsSound(const std::string& path) {
        Rec<ArchiveIndex> index;
        return !ArchiveFile(path).ReadIndex(index);
    }

    // A drawn picture is kept as an archive with a single page of its size.
    void Fetch(Picture& picture, float scale) {
        const std::string path = CachePath(picture.key, ".picture");
        const ArchiveFile file(path);
        Rec<ArchiveIndex> index;
        if (!file.ReadIndex(index) && index->atlases.size() == 1) {
            const ArchivePage& page = index->atlases[0].pages[0];
            picture.sprite = index->atlases[0].sprites[0];
            picture.pixels = {page.width, page.height, std::vector<uint8_t>(size_t(page.rawSize))};
            if (file.ReadPiece(page, picture.pixels.rgba.data())) return;
        }
        if (!Draw(picture, ReadFile(picture.path), scale)) {
            failed = true;
            return;
        }
        ArchiveAtlas single;
        single.sprites.push_back(picture.sprite);
        single.pages.emplace_back();
        single.pages[0].width = picture.pixels.width;
        single.pages[0].height = picture.pixels.height;
        ArchiveWriter writer;
        std::vector<ArchiveWriter::Piece> pages;
        pages.push_back(ArchiveWriter::Pack(picture.pixels.rgba, ArchiveWriter::QUICK));
        writer.AddAtlas(std::move(single), std::move(pages));
        writer.Write(path);
    }

    void Build(Atlas& atlas) {
        std::vector<Pixels> pages = FillPages(atlas.pictures, atlas.form.stays ? STAYING_SIDE : PASSING_SIDE);
        if (atlas.form.shrinks)
            for (size_t i = 0, whole = pages.size(); i < whole; i++) pages.push_back(HalfOf(pages[i]));
        ArchiveAtlas made{atlas.name, atlas.form.scale, atlas.form.upToHeight, atlas.form.shrinks, atlas.form.stays};
        std::vector<ArchiveWriter::Piece> pieces(pages.size());
        OnAllCores(pages.size(), [&](size_t i) { pieces[i] = ArchiveWriter::PackPage(pages[i].rgba, pages[i].width); });
        for (const Pixels& page : pages) {
            made.pages.emplace_back();
            made.pages.back().width = page.width;
            made.pages.back().height = page.height;
            std::cout << "  " << atlas.name << ": page of " << page.width << " x " << page.height << "\n";
        }
        for (Picture& picture : atlas.pictures) {
            picture.sprite.name = fs::path(picture.path).stem().string();
            picture.sprite.hull = HullOf(picture.pixels);
            picture.sprite.mosaic = Mosaic::Of(picture.pixels.rgba, picture.pixels.width, picture.pixels.height);
            made.sprites.push_back(std::move(picture.sprite));
            picture.pixels = {};
        }
        ArchiveWriter writer;
        writer.AddAtlas(std::move(made), std::move(pieces));
        if (!writer.Write(kept[&atlas])) Fail("cannot write " + kept[&atlas]);
    }

    // --- The archives

    void AddKept(ArchiveWriter& into, const std::string& path) {
        const ArchiveFile file(path);
        Rec<ArchiveIndex> index;
        if (const char* fault = file.ReadIndex(index)) return Fail(path + ": " + fault);
        for (ArchiveAtlas& atlas : index->atlases) {
            std::vector<ArchiveWriter::Piece> pages;
            for (const ArchivePage& page : atlas.pages) {
                pages.push_back({Bytes(size_t(page.size)), page});
                if (!file.ReadBytes(page.offset, pages.back().packed.data(), size_t(page.size)))
                    Fail(path + ": cut short");
            }
            into.AddAtlas(std::move(atlas), std::move(pages));
        }
    }

    ArchiveFacts WriteOne(const std::string& name, const ArchiveWriter& writer) {
        const std::string path = out / name;
        if (!writer.Write(path)) Fail("cannot write " + path);
        const std::string whole = ReadFile(path);
        ArchiveFacts facts;
        facts.name = name;
        facts.hash = HashUtil::CreateSHA256(whole);
        facts.size = int32_t(whole.size());
        facts.crc = uint32_t(crc32(0, reinterpret_cast<const uint8_t*>(whole.data()), uInt(whole.size())));
        return facts;
    }

    bool WriteArchives() {
        std::map<std::string, ArchiveWriter> writers;
        for (const char* name : {"internal", "deco", "profile_icon", "costume"}) writers[name];
        for (File& file : files) writers[file.archive].AddAsset(file.folder, file.name, std::move(file.piece));
        for (auto& [key, atlas] : atlases) AddKept(writers[atlas.archive], kept[&atlas]);

        std::vector<std::pair<std::string, ArchiveWriter*>> all;
        for (auto& [name, writer] : writers) all.push_back({name + ".ab", &writer});
        ArchiveManifest manifest;
        manifest.archives.resize(all.size());
        OnAllCores(all.size(), [&](size_t i) { manifest.archives[i] = WriteOne(all[i].first, *all[i].second); });

        const std::string text = JsonUtil::ToJson(manifest);
        ArchiveWriter forDownload;
        forDownload.AddAsset("manifest", "AssetBundleManifest",
                             ArchiveWriter::Pack({reinterpret_cast<const uint8_t*>(text.data()), text.size()}));
        WriteOne("manifest.ab", forDownload);
        if (!failed) WriteFile(out / "manifest.json", Json::Indent(text) + "\n");
        return !failed;
    }

    void CopyFonts() {
        for (const auto& [name, file] : rules.fonts) {
            std::error_code failure;
            fs::copy_file(file, out / "fonts" / name, fs::copy_options::update_existing, failure);
            if (failure) Fail(file + ": " + failure.message());
        }
    }

    // What another build used lately stays.
    void ForgetOld() {
        const auto old = fs::file_time_type::clock::now() - std::chrono::hours(24 * 7);
        for (const std::string& name : inUse) {
            std::error_code failure;
            fs::last_write_time(cache / name, fs::file_time_type::clock::now(), failure);
        }
        for (const fs::directory_entry& entry : fs::directory_iterator(cache)) {
            std::error_code failure;
            if (entry.last_write_time(failure) < old && !failure) fs::remove(entry.path(), failure);
        }
    }

    fs::path content, out, cache;
    Rules rules;
    std::vector<File> files;
    std::map<std::tuple<std::string, std::string, size_t>, Atlas> atlases;
    std::map<const Atlas*, std::string> kept;
    std::set<std::string> inUse;
    std::atomic<bool> failed = false;
};

static int Listen(const std::string& from, const std::string& to) {
    std::string why;
    const std::vector<int16_t> samples = Notes::Render(ReadFile(from), why);
    if (samples.empty()) {
        std::cerr << from << ": " << why << "\n";
        return 1;
    }
    WriteFile(to, Notes::ToWav(samples));
    return 0;
}

}  // namespace Olvo::Pack

int main(int count, char** words) {
    const std::vector<std::string> arguments(words + 1, words + count);
    if (arguments.size() == 3 && arguments[0] == "--listen") return Olvo::Pack::Listen(arguments[1], arguments[2]);
    if (arguments.size() != 2 && arguments.size() != 3) {
        std::cerr << "olvo-pack CONTENT OUT [CACHE] | olvo-pack --listen NAME.notes OUT.wav\n";
        return 2;
    }
    const std::string cache = arguments.size() == 3 ? arguments[2] : arguments[1] + ".cache";
    return Olvo::Pack::Packer(arguments[0], arguments[1], cache).Run() ? 0 : 1;
}
