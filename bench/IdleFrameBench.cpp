// A frame in which nothing happens allocates nothing: on the title and on the farm, reached as a player reaches them.
// What moves goes on moving; only a neighbour who makes up his mind may allocate, now and then.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <new>

#include "base/Http.h"
#include "base/Log.h"
#include "base/Preferences.h"
#include "client/app/AssetBundleManager.h"
#include "client/app/DriveWords.h"
#include "client/app/LocalServer.h"
#include "client/app/PlayOptions.h"
#include "client/app/StartUp.h"
#include "engine/App.h"
#include "engine/Drive.h"
#include "engine/assets/Archive.h"
#include "engine/assets/ArchiveCache.h"
#include "engine/draw/Fonts.h"
#include "rules/master/MasterFiles.h"

static long allocations = 0;

void* operator new(size_t size) {
    allocations++;
    if (void* memory = std::malloc(size ? size : 1)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

using namespace Olvo;

constexpr int FRAMES = 600;
constexpr double MOST_BUSY = 0.1;           // the share of frames that may allocate

static void Frame() {
    while (Http::IsBusy()) Http::Wait(50);
    App::Frame(1.0 / 60);
}

static bool Play(const char* session) {
    Drive drive("IdleFrameBench", session);
    for (drive.Frame(); !drive.IsOver(); drive.Frame()) Frame();
    if (drive.HasFailed()) std::printf("%s", drive.Failure().c_str());
    return !drive.HasFailed();
}

static bool IsCalm(const char* place) {
    long made = 0;
    int busy = 0;
    for (int i = 0; i < FRAMES; i++) {
        const long before = allocations;
        Frame();
        made += allocations - before;
        busy += allocations != before;
    }
    std::printf("%s: %d of %d idle frames allocate (at most %.0f), %ld allocations\n", place, busy, FRAMES, FRAMES * MOST_BUSY, made);
    return busy <= FRAMES * MOST_BUSY;
}

int main() {
    PlayOptions& options = PlayOptions::Current();
    options.packed = PACKED_DIR;
    options.data = std::filesystem::temp_directory_path() / "olvo-idle-bench";
    options.start = "grown";
    options.drive = "bench";
    std::filesystem::remove_all(options.data);
    std::filesystem::create_directories(options.data);
    Log::SetEnabled(false);
    LocalServer server;
    if (!server.Start(options)) return std::printf("the server doesn't start\n"), 1;
    UseServer("http://127.0.0.1:" + std::to_string(server.Port()), server.SitePort());
    AddDriveWords(server);
    Preferences::Open(options.data);
    App::Open({"bench", 1280, 720, false, true});
    ArchiveCache::SetFolder(options.data / "archives");
    AssetBundleManager::SetLocalFolder(options.packed);
    AssetBundleManager::LoadLocalAssetBundle(AssetBundleName::INTERNAL);
    Fonts::Load(options.packed / "fonts");
    MasterFiles::SetSource([](const std::string& name) { return Assets::ReadText("tables", name); });
    StartUp::Init(options.scene);

    bool calm = Play("wait scene TitleScene 10\nwait 5") && IsCalm("title");
    calm = Play("tap titleBackground\nwait node TextCancelPopup 20\ntap TextCancelPopup/button\n"
                "wait scene MainScene 60\nwait idle\nwait 5") && IsCalm("farm") && calm;
    App::Close();
    server.Stop();
    std::filesystem::remove_all(options.data);
    return calm ? 0 : 1;
}
