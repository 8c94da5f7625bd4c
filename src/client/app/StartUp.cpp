#include "client/app/StartUp.h"

#include <cstdio>
#include <cstdlib>
#include <exception>

#include "base/Clock.h"
#include "base/DeviceUtil.h"
#include "base/Disk.h"
#include "base/Files.h"
#include "base/Preferences.h"
#include "base/Random.h"
#include "base/Routine.h"
#include "base/ScreenUtil.h"
#include "base/StorageManager.h"
#include "client/app/PlayOptions.h"
#include "client/app/StartUpLoginHandler.h"
#include "client/assets/AssetBundleManager.h"
#include "client/scenes/GameInitializer.h"
#include "client/scenes/TitleScene.h"
#include "engine/App.h"
#include "engine/assets/Archive.h"
#include "engine/assets/ArchiveCache.h"
#include "engine/device/Browser.h"
#include "engine/draw/Fonts.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/Scenes.h"
#include "rules/fishing/FishingService.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"

namespace Olvo {

static constexpr const char* INITIALIZE_SCENE = "InitializeScene";
// Offers and events follow the calendar, so every drive plays on the same day: Saturday, 26 December 2026, noon UTC.
static constexpr int64_t DRIVES_BEGIN_AT = 1'798'286'400'000;

static void WriteCrashFile(const std::string& reason) {
    if (!Preferences::Folder().empty()) Files::Write(Preferences::Folder() / "crash.txt", reason + "\n");
}

// What is thrown outside of a frame ends the process at once.
[[noreturn]] static void HandleTerminate() {
    std::string reason = "the program was ended";
    try {
        if (std::current_exception()) std::rethrow_exception(std::current_exception());
    } catch (const std::exception& failure) {
        reason = failure.what();
    } catch (...) {
    }
    std::fprintf(stderr, "exception: %s\n", reason.c_str());
    WriteCrashFile(reason);
    std::abort();
}

void StartUp::HandleLog(Log::Kind kind, const std::string& text) {
    if (kind == Log::Kind::WARNING || kind == Log::Kind::PLAIN) return;
    if (App::IsAborting()) return;  // the first reason is the one that tells
    WriteCrashFile(text);
    App::AbortIn(1);
}

// Where a developer began, once everything stands that the normal road brings.
static Routine GoTo(std::string scene) {
    while (!ScreenUtil::IsMeasured()) co_await NextFrame();
    if (scene == "MainScene") {
        AssetBundleManager::InitInTitleScene();
        StartUpLoginHandler handler;
        LoginService login(handler);
        co_await TitleScene::InitializeData(nullptr, &login);
        if (!login.IsSuccess()) co_return;
    }
    if (scene == "FishingScene") FishingService::StartTestGame();
    Scenes::Load(scene);
}

static Routine Route(std::string scene) {
    const bool leaveAlone = scene == "LogoScene" || scene.find("Test") != std::string::npos;
    Scenes::Load(leaveAlone ? scene : INITIALIZE_SCENE);
    co_await NextFrame();
    co_await NextFrame();
    if (leaveAlone) co_return;
    if (scene == INITIALIZE_SCENE) Scenes::Load("LogoScene");
    else co_await GoTo(scene);
}

static bool OpenWindow(const PlayOptions& options) {
    const bool isDriven = !options.drive.empty();
    return App::Open({"Cloverby", options.width, options.height, !isDriven, isDriven});
}

static bool OpenContent(const PlayOptions& options) {
    AssetBundleManager::SetLocalFolder(options.packed);
    if (!AssetBundleManager::LoadLocalAssetBundle(AssetBundleName::INTERNAL)) {
        GameInitializer::GiveUpDamaged("its archive");
        return false;
    }
    Fonts::Load(options.packed / "fonts");
    if (!options.content.empty()) ContentText::UseFolder(options.content);
    MasterFiles::SetSource([](const std::string& name) { return Assets::ReadText("tables", name); });
    if (!options.language.empty()) DeviceUtil::Device().language = options.language;
    return true;
}

// In the device's language: the save may be another game's.
void StartUp::Refuse(const PlayOptions& options, const char* textKey) {
    Log::SetPrintsPlain(options.log);
    OpenWindow(options);
    if (!OpenContent(options)) return;
    LanguageManager::Init(LocalSaveDataService::GetInitialLang());
    MasterDataManager::ReloadLocalize();
    App::GiveUp(MasterDataManager::Localize.GetText(textKey));
}

bool StartUp::Open(const PlayOptions& options) {
    const bool isDriven = !options.drive.empty();
    Files::SetSyncing(!options.isFresh);
    Disk::SetBehind(!isDriven);
    StorageManager::Open(options.data);
    if (!OpenWindow(options)) {
        std::fputs("The game needs a display to open its window. A written session needs none: ./play --drive FILE\n",
                   stderr);
        return false;
    }
    if (isDriven && options.isFresh) {
        Clock::Simulate(DRIVES_BEGIN_AT);
        Random::Seed(1);
    }
    if (isDriven) Browser::Instead = [](const std::string& url) { Log::Plain("browser: ", url); };
    ArchiveCache::SetFolder(options.data / "archives");
    return OpenContent(options);
}

void StartUp::Init(const std::string& firstScene) {
    std::set_terminate(HandleTerminate);
    Log::OnMessage.Always(HandleLog);
    Scenes::OnMissing.Always([](const std::string& name) { GameInitializer::GiveUpDamaged("the scene " + name); });
    Routines::Persistent().Start(Route(firstScene));
}

}  // namespace Olvo
