#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <httplib.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "base/Clock.h"
#include "base/HashUtil.h"
#include "base/Http.h"
#include "base/Json.h"
#include "base/Log.h"
#include "client/assets/AssetBundleDownloadHandler.h"
#include "client/assets/AssetBundleListDownloader.h"
#include "client/assets/AssetBundleManager.h"
#include "client/assets/PackageConfig.h"
#include "client/assets/WebImageTextureManager.h"
#include "engine/assets/Archive.h"
#include "engine/assets/ArchiveWriter.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Template.h"
#include "rules/net/ServerResourceVersionChecker.h"
#include "server/Archives.h"
#include "tests/base/SlowDisk.h"
#include "tests/base/TestFolder.h"

namespace Olvo {

using testing::StartsWith;

class Handler : public AssetBundleDownloadHandler {
public:
    std::string told;
    bool refuses = false;
    uint64_t lastBytes = 0;

    void OnError(const std::string& error) override { told += "error(" + error + ") "; }
    Routine OnStart(int total) override {
        told += total ? "asks " : "asks(0) ";
        co_return;
    }
    bool IsCancelled() const override { return refuses; }
    void OnProgress(uint64_t bytes, bool done) override {
        lastBytes = bytes;
        if (done) told += "done ";
    }
    bool OnStartOne() override {
        told += "one ";
        return true;
    }
};

class DownloadTest : public testing::Test {
protected:
    void SetUp() override {
        ArchiveCache::SetFolder(folder.path / "cache");
        server.set_keep_alive_max_count(1);
        server.Get(R"(/(.+))", [this](const httplib::Request& request, httplib::Response& response) {
            const auto found = files.find(request.matches[1]);
            requests += request.matches[1].str() + " ";
            if (found == files.end()) response.status = 404;
            else response.set_content(found->second, "application/octet-stream");
        });
        port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();  // an earlier stop would be missed
        Offer("deco", 3, "bench");
        Offer("costume", 5, "hat");
        WriteManifest();
    }

    void TearDown() override {
        server.stop();
        thread.join();
    }

    std::string Url(const std::string& name) const { return "http://127.0.0.1:" + std::to_string(port) + "/" + name; }

    void List(int kind, const std::string& name) {
        assets.push_back(
            Rec<UserData::Asset>::New(UserData::Asset{7, kind, int32_t(files[name].size()), Url(name), 0}));
    }

    // An archive with one picture of this name.
    void Offer(const std::string& name, int kind, const std::string& picture) {
        ArchiveAtlas atlas;
        atlas.name = "Test";
        ArchivePage& page = atlas.pages.emplace_back();
        page.width = page.height = 1;
        ArchiveSprite& sprite = atlas.sprites.emplace_back();
        sprite.name = picture;
        sprite.rect = sprite.shown = {0, 0, 1, 1};
        sprite.size = sprite.pivot = {1, 1};
        const uint8_t pixel[] = {1, 2, 3, 4};
        ArchiveWriter writer;
        std::vector<ArchiveWriter::Piece> pages;
        pages.push_back(ArchiveWriter::Pack(pixel));
        writer.AddAtlas(std::move(atlas), std::move(pages));
        Serve(name, writer);
        ArchiveFacts& facts = manifest.archives.emplace_back();
        facts.name = name + ".ab";
        facts.hash = HashUtil::CreateSHA256(files[name]);
        List(kind, name);
    }

    void Serve(const std::string& name, const ArchiveWriter& writer) {
        ASSERT_TRUE(writer.Write(folder.path / name));
        std::ifstream file(folder.path / name, std::ios::binary);
        files[name] = std::string(std::istreambuf_iterator<char>(file), {});
    }

    void WriteManifest() {
        const std::string text = JsonUtil::ToJson(manifest);
        ArchiveWriter writer;
        writer.AddAsset("manifest", "AssetBundleManifest", ArchiveWriter::Pack(Bytes(text.begin(), text.end())));
        Serve("manifest", writer);
        List(1, "manifest");
    }

    // Instead of the decorations' pictures.
    void OfferText(const char* kind, const char* name, const std::string& text) {
        ArchiveWriter writer;
        writer.AddAsset(kind, name, ArchiveWriter::Pack(Bytes(text.begin(), text.end())));
        Serve("deco", writer);
        manifest.archives[0].hash = HashUtil::CreateSHA256(files["deco"]);
        WriteManifest();
        ArchiveCache::Remove("manifest");
    }

    static void Wait(Routine routine) {
        const RoutineHandle handle = Routines::Persistent().Start(std::move(routine));
        while (handle.IsRunning()) {
            Clock::NextFrame(1.0 / 60);
            Http::Wait(5);
            Routines::Update();
        }
    }

    std::string Download(bool refuses = false) {
        requests.clear();
        Handler handler;
        handler.refuses = refuses;
        const auto downloader = AssetBundleManager::CreateDownloader(handler);
        Wait(downloader->Download(assets, 9));
        return handler.told + (downloader->IsSuccess() ? "success" : "failure");
    }

    const TestFolder folder;
    httplib::Server server;
    std::thread thread;
    int port = 0;
    std::map<std::string, std::string> files;
    std::string requests;
    ArchiveManifest manifest;
    Olvo::List<Rec<UserData::Asset>> assets;
};

TEST_F(DownloadTest, AnArchiveWithAFaultyTemplateIsRefused) {
    std::string deep, latin = "<?xml version='1.0' encoding='latin1'?><Node name='" + std::string(500, '\xe4');
    for (int i = 0; i < 20000; i++) deep += "<Node>";
    for (int i = 0; i < 20000; i++) deep += "</Node>";
    const std::string many = "<Node><Node repeat='9999'><Node repeat='9999'/></Node></Node>";
    for (const std::string& text : {std::string("<Node"), std::string("<Huose/>"), latin, deep, many}) {
        OfferText("templates", "deco_prefab_1", text);
        EXPECT_THAT(Download(), testing::EndsWith("done error() failure")) << text.substr(0, 60);
        EXPECT_FALSE(Archive::Find("deco"));
    }
}

TEST_F(DownloadTest, NoDownloadCanBreakWhatShips) {
    AssetBundleManager::SetLocalFolder(PACKED_DIR);
    AssetBundleManager::InitInTitleScene();
    const std::pair<const char*, const char*> TAKEN[] = {
        {"templates", "Popup"}, {"templates", "styles"}, {"templates", "Image"}, {"scenes", "MainScene"}};
    for (const auto& [kind, name] : TAKEN) {
        OfferText(kind, name, "<Node/>");
        EXPECT_THAT(Download(), testing::EndsWith("done error() failure")) << name;
    }
    Log::SetEnabled(false);  // many pictures are not there yet
    EXPECT_THAT(Template::CheckAll(), testing::IsEmpty()) << "what ships needs no template of a download";
    OfferText("templates", "deco_prefab_1", "<Node/>");
    EXPECT_THAT(Download(), testing::EndsWith("success"));
}

TEST_F(DownloadTest, ABuildMayPackItsVersionInWords) {
    EXPECT_EQ(PackageConfig::GetBuildVersionText(), "RELEASE-1.0.0");
    OfferText("texts", PackageConfig::BuildVersionAssetName, "Autumn fair");
    EXPECT_THAT(Download(), testing::EndsWith("success"));
    EXPECT_EQ(PackageConfig::GetBuildVersionText(), "Autumn fair");
}

TEST_F(DownloadTest, WhatCannotBeReadIsFetchedAgainAndWhatCannotBeKeptIsTold) {
    ASSERT_EQ(Download(), "asks done done success");
    const std::filesystem::path cached = folder.path / "cache" / ("deco-" + manifest.archives[0].hash);
    ASSERT_TRUE(std::filesystem::remove(cached));
    std::filesystem::create_directory(cached);
    EXPECT_EQ(Download(), "asks done success");
    std::filesystem::remove(cached);
    std::filesystem::create_directories(cached.string() + ".new/in the way");
    EXPECT_EQ(Download(), "asks done error(no room on the disk) failure");
}

TEST_F(DownloadTest, EachArchiveIsLoadedOnceAndItsPicturesAppear) {
    EXPECT_FALSE(Sprites::Find("bench")) << "nothing is there yet, and that must not be remembered";
    EXPECT_EQ(Download(), "asks done done success");
    EXPECT_EQ(ServerResourceVersionChecker::AssetBundleVersion, 9);
    const Sprite* bench = Sprites::Find("bench");
    ASSERT_TRUE(bench);

    AssetBundleManager::InitInTitleScene();
    EXPECT_FALSE(Sprites::Find("bench")) << "back at the title only the game's own pictures are there";
    EXPECT_EQ(Download(), "asks(0) one one success");
    EXPECT_EQ(requests, "");
    EXPECT_EQ(Sprites::Find("bench"), bench);
}

TEST_F(DownloadTest, FramesGoOnWhileTheCacheIsWrittenAndRead) {
    Disk::SetBehind(true);
    ASSERT_EQ(Download(), "asks done done success");
    SlowDisk disk;
    Handler handler;
    const auto downloader = AssetBundleManager::CreateDownloader(handler);
    Routines::Persistent().Start(downloader->Download(assets, 9));
    for (int frame = 0; frame < 20; frame++) {
        if (frame == 10) {
            EXPECT_EQ(handler.told, "") << "it can't know yet what is there";
            disk.Release();
        }
        Clock::NextFrame(1.0 / 60);
        Routines::Update();
    }
    EXPECT_TRUE(downloader->IsSuccess());
}

TEST_F(DownloadTest, TheServersOwnListBringsEverything) {
    Server::Archives archives(PACKED_DIR);
    const auto offered = archives.GetList(Url(""));
    assets.clear();
    for (const Rec<UserData::Asset>& asset : offered) {
        const std::string name = asset->url.substr(asset->url.rfind('/') + 1);
        std::ifstream file(archives.FindFile(name), std::ios::binary);
        files[name] = std::string(std::istreambuf_iterator<char>(file), {});
        asset->url = Url(name);
        assets.push_back(asset);
    }
    AssetBundleManager::SetLocalFolder(PACKED_DIR);
    AssetBundleManager::InitInTitleScene();
    EXPECT_FALSE(AssetBundleManager::IsDownloaded());
    EXPECT_EQ(Download(), "asks done done done success");
    EXPECT_TRUE(AssetBundleManager::IsDownloaded());
    for (const char* picture : {"deco_4024010", "cosutume_101_thumb", "profile_icon_15"})
        EXPECT_TRUE(Sprites::Find(picture)) << picture;
}

TEST_F(DownloadTest, WhatIsNotAsAnnouncedIsNeverUsed) {
    files["costume"][60] ^= 1;
    EXPECT_EQ(Download(), "asks done done error() failure");
    EXPECT_FALSE(Archive::Find("deco")) << "all of them or none";

    files["costume"][60] ^= 1;
    EXPECT_EQ(Download(), "asks done success") << "what was fetched before need not be fetched again";
    EXPECT_EQ(requests, "costume ");

    Archive::UnloadAll();
    for (const auto& entry : std::filesystem::directory_iterator(folder.path / "cache"))
        if (entry.path().filename().string().starts_with("deco")) std::ofstream(entry.path()) << "damaged";
    EXPECT_EQ(Download(), "asks done success");
    EXPECT_EQ(requests, "deco ");
}

TEST_F(DownloadTest, FailuresAndRefusalsChangeNothing) {
    EXPECT_EQ(Download(true), "asks failure");
    EXPECT_EQ(requests, "manifest ");
    files.erase("deco");
    EXPECT_EQ(Download(), "asks error(HTTP status 404) failure");
    EXPECT_EQ(requests, "deco ") << "the others are not tried";
    assets.pop_back();
    EXPECT_EQ(Download(), "error(Manifest data is not found.) failure");
}

TEST_F(DownloadTest, APictureFromTheWebIsAPictureOfSaneSize) {
    std::ifstream file(SOURCE_DIR "/tests/client/picture.png", std::ios::binary);
    files["good"] = std::string(std::istreambuf_iterator<char>(file), {});
    files["huge"] = files["good"];
    files["huge"][16] = files["huge"][20] = 1;  // its sides, as the file's head tells them
    files["page"] = "<html>Not here</html>";
    std::string told;
    auto get = [&](const std::string& name) {
        requests.clear();
        told.clear();
        Wait(WebImageTextureManager::GetTexture(
            Url(name), [&](const std::shared_ptr<Texture>& texture) { told = std::to_string(texture->Width()); },
            [&] { told = "error"; }, true));
        return told;
    };
    EXPECT_EQ(get("good"), "3");
    EXPECT_EQ(get("good"), "3");
    EXPECT_EQ(requests, "") << "kept";
    WebImageTextureManager::Clear();
    get("good");
    EXPECT_EQ(requests, "good ");
    for (const char* name : {"huge", "page", "missing"}) EXPECT_EQ(get(name), "error") << name;
}

}  // namespace Olvo
