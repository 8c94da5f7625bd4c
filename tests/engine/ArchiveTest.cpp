#include "engine/assets/Archive.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "base/Log.h"
#include "engine/assets/ArchiveWriter.h"
#include "engine/assets/Mosaic.h"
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

// A meadow of two greens with flowers, a soft spot, and sides that are no whole tiles.
TEST(Mosaic, PatchesCoverAPictureOnceAndPlainOnesHideNothing) {
    constexpr int WIDTH = 650, HEIGHT = 500;
    const auto colourAt = [](int x, int y) -> uint32_t {
        if (x % 97 == 15 && y % 83 == 16) return 0xFFFFFFFF;
        if (x > 500 && y > 400) return 0x10301080;
        return x + 2 * y < 700 ? 0xBFE070FF : 0x80C040FF;
    };
    Bytes pixels;
    for (int i = 0; i < WIDTH * HEIGHT; i++)
        for (int shift : {24, 16, 8, 0}) pixels.push_back(uint8_t(colourAt(i % WIDTH, i / WIDTH) >> shift));
    const Rec<ArchiveMosaic> mosaic = Mosaic::Of(pixels, WIDTH, HEIGHT);
    ASSERT_TRUE(mosaic);

    std::vector<int> covered(WIDTH * HEIGHT);
    int plain = 0, wrong = 0;
    for (const auto& [part, colour] : Mosaic::Patches(*mosaic, WIDTH, HEIGHT))
        for (long y = std::lround((1 - part.max.y) * HEIGHT); y < std::lround((1 - part.min.y) * HEIGHT); y++)
            for (long x = std::lround(part.min.x * WIDTH); x < std::lround(part.max.x * WIDTH); x++) {
                covered.at(size_t(y * WIDTH + x))++;
                if (colour == Patch::PICTURED) continue;
                plain++;
                for (int beside : {-1, 0, 1})  // smoothing reads the neighbours too
                    wrong += colourAt(int(x) + beside, int(y) + beside) != (uint32_t(colour) << 8 | 255);
            }
    EXPECT_EQ(std::ranges::count(covered, 1), WIDTH * HEIGHT);
    EXPECT_EQ(wrong, 0);
    EXPECT_GT(plain, WIDTH * HEIGHT * 2 / 3);
    EXPECT_TRUE(Mosaic::Patches(*mosaic, WIDTH * 2, HEIGHT).empty());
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
