#include "engine/assets/Archive.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "base/Log.h"
#include "engine/assets/ArchiveWriter.h"
#include "engine/assets/Sprite.h"

namespace Olvo {

static const std::string PATH = testing::TempDir() + "olvo-archive-test-" + std::to_string(getpid()) + ".ab";

static std::span<const uint8_t> BytesOf(std::string_view text) {
    return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

static void WriteSample(const std::string& words) {
    ArchiveWriter writer;
    writer.AddAsset("templates", "Note", ArchiveWriter::Pack(BytesOf(words)));
    ArchiveAtlas atlas;
    atlas.name = "Ui";
    ArchivePage& page = atlas.pages.emplace_back();
    page.width = 16;
    page.height = 8;
    ArchiveSprite& sprite = atlas.sprites.emplace_back();
    sprite.name = "coin";
    sprite.rect = {2, 2, 8, 4};
    sprite.size = {10, 4};
    sprite.pivot = {0.5f, 0};
    sprite.shown = {1, 0, 9, 4};
    std::vector<ArchiveWriter::Piece> pages;
    pages.push_back(ArchiveWriter::PackPage(Bytes(16 * 8 * 4, 200), 16));
    writer.AddAtlas(atlas, std::move(pages));
    ASSERT_TRUE(writer.Write(PATH));
}

static std::string ReadAll() {
    std::ifstream in(PATH, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

static void WriteAll(const std::string& bytes) { std::ofstream(PATH, std::ios::binary) << bytes; }

class ArchiveFiles : public testing::Test {
protected:
    void TearDown() override {
        Archive::UnloadAll();
        std::filesystem::remove(PATH);
    }
};

TEST_F(ArchiveFiles, SpritesOutliveTheirArchive) {
    WriteSample("first");
    Archive* archive = Archive::Load(PATH, "internal");
    ASSERT_TRUE(archive);
    EXPECT_EQ(Assets::ReadText("templates", "Note"), "first");
    EXPECT_FALSE(Assets::Has("templates", "../Note"));
    const Sprite* coin = Sprites::Find("Ui", "coin");
    ASSERT_TRUE(coin);
    EXPECT_EQ(coin->uv, (Rect{{2 / 16.0f, 6 / 8.0f}, {10 / 16.0f, 2 / 8.0f}}));

    archive->Unload();
    EXPECT_FALSE(coin->IsLoaded());
    EXPECT_FALSE(Sprites::Has("Ui", "coin"));
    WriteSample("second");
    ASSERT_TRUE(Archive::Load(PATH, "internal"));
    EXPECT_TRUE(coin->IsLoaded());
    EXPECT_EQ(Sprites::Find("Ui", "coin"), coin);
    EXPECT_EQ(Assets::ReadText("templates", "Note"), "second");
}

// Damaged and cut short everywhere: what still can be read is right, the rest is none.
TEST_F(ArchiveFiles, DamageGivesNothingWrong) {
    Log::SetEnabled(false);
    WriteSample("a text that must not change");
    const std::string sound = ReadAll();
    auto check = [&](const std::string& bytes) {
        WriteAll(bytes);
        const Archive* archive = Archive::Load(PATH, "internal");
        if (!archive) return false;
        const std::optional<Bytes> read = archive->Read("templates", "Note");
        if (read) {
            EXPECT_EQ(std::string(read->begin(), read->end()), "a text that must not change");
        }
        return true;
    };
    ASSERT_TRUE(check(sound));
    for (size_t i = 0; i < sound.size(); i += 3) {
        std::string damaged = sound;
        damaged[i] = char(damaged[i] ^ 0x55);
        check(damaged);
        EXPECT_FALSE(check(sound.substr(0, i))) << "cut at " << i;
    }
}

}  // namespace Olvo
