/*
 * Brings up what lives as long as the process and passes the app's frame and pause events on to
 * it. The first instance to awake marks the game as initialized, keeps its node across scenes and
 * starts Init. Init connects the rules, loads the local data, copies the managers, raises
 * OnStarted and then waits for a usable screen size. Afterwards Update measures again whenever the
 * surface changes.
 */
#include "client/scenes/GameInitializer.h"

#include "base/Clock.h"
#include "base/DeviceUtil.h"
#include "base/Log.h"
#include "base/ScreenUtil.h"
#include "client/scenes/Connections.h"
#include "engine/App.h"
#include "engine/device/VideoAds.h"
#include "engine/draw/Surface.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/Services.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/login/TitleIdLoadService.h"
#include "rules/net/NetworkManager.h"

namespace Olvo {

COMPONENT(GameInitializer, Component);

static constexpr int LATEST_MEASUREMENT = 14;  // frame by which a device has told its true size

// Set in Awake before Init has run, so true means that the start has begun, not that it is
// complete.
static bool isInitialize = false;

bool GameInitializer::IsInitialize() { return isInitialize; }

// Not from the text table: that may be what is damaged.
void GameInitializer::GiveUpDamaged(const std::string& what) {
    App::GiveUp("The game can't read " + what + ". Its files are damaged: please install it again.");
}

void GameInitializer::Awake() {
    // A scene that brings its own initializer after the first start has that copy removed here;
    // running Init twice would start the rules and copy the managers again.
    if (isInitialize) {
        GetNode().Destroy();
        return;
    }
    isInitialize = true;
    GetNode().KeepAcrossScenes();
    StartRoutine(Init());
}

// What the graphics can do decides whether a phone can run the game.
static void LearnGraphics() {
    DeviceUtil::Facts& device = DeviceUtil::Device();
    device.maxTextureSize = Surface::MaxTextureSize();
    device.hasAstc6x6 = Surface::HasAstc();
    Log::Plain("device: ", device.model, ", textures up to ", device.maxTextureSize, ", ASTC: ", device.hasAstc6x6);
}

Routine GameInitializer::Init() {
    co_await NextFrame();
    LearnGraphics();
    // The hooks are filled before the rules start, and the local data is loaded before the
    // managers are copied. If the load fails the routine ends there, with no managers and no
    // OnStarted.
    ConnectRules();
    StartRules();
    if (!LocalSaveDataService::Load()) {
        GiveUpDamaged("its tables");
        co_return;
    }
    CreateEternalObject();
    OnStarted.Raise(GetNode());
    // Not awaited: the title id loads while the screen is being measured, and LogoScene looks
    // later whether it has come.
    StartRoutine(TitleIdLoadService::LoadTitleId());
    co_await InitScreenSize();
}

void GameInitializer::CreateEternalObject() {
    GetNode().SetName("Eternal");
    for (const Template* manager : DataPrefabList) Copy(manager, &GetNode());
}

static void MeasureScreen() {
    const Vec2 size = Surface::Size();
    ScreenUtil::Init(int(size.x), int(size.y), 0, 0, size.x, size.y);  // a window has no notch
}

// Some devices tell their size only after a few frames.
Routine GameInitializer::InitScreenSize() {
    // Waits for a change of size, but not past frame 14: if the size stays the same, the first
    // loop ends at frame 15. The second loop has no limit, because a width or height of 0 must not
    // be measured.
    const Vec2 first = Surface::Size();
    while (Clock::FrameCount() <= LATEST_MEASUREMENT && Surface::Size() == first) co_await NextFrame();
    while (Surface::Size().x <= 0 || Surface::Size().y <= 0) co_await NextFrame();
    MeasureScreen();
    co_await NextFrame();
}

void GameInitializer::Update() {
    const Vec2 known{float(ScreenUtil::DEVICE_WIDTH), float(ScreenUtil::DEVICE_HEIGHT)};
    // Before the first measurement this does nothing, so that it can't get ahead of
    // InitScreenSize. Later it catches a resized window.
    if (ScreenUtil::IsMeasured() && Surface::Size() != known) MeasureScreen();
}

void GameInitializer::LateUpdate() { NetworkManager::LateUpdate(); }

void GameInitializer::OnPause(bool paused) {
    if (paused) NetworkManager::OnApplicationPause();
    VideoAds::Get().SetPaused(paused);
}

}  // namespace Olvo
