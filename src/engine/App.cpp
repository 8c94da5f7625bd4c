#include "engine/App.h"

#include <SDL.h>
#include <malloc.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <optional>
#include <thread>
#include <utility>
#include <vector>

#include "base/BlankWatch.h"
#include "base/Clock.h"
#include "base/Http.h"
#include "base/Log.h"
#include "base/Rough.h"
#include "base/Routine.h"
#include "engine/assets/Archive.h"
#include "engine/assets/PageTexture.h"
#include "engine/device/LocalNotifications.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Surface.h"
#include "engine/scene/LayoutQueue.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Tween.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Keys.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScrollView.h"

namespace Olvo {

static constexpr double STEP = 1.0 / 60;
static constexpr double SHORTEST_STEP = 0.001;
static constexpr double LONGEST_STEP = 0.1;  // after a hitch the game goes on, it doesn't leap
static constexpr double CLOSING_TIME = 10;   // for work that is still unsent; the window has gone by then

static bool simulated = false;
static bool paused = false;
static std::atomic<bool> quitting = false;
static bool givenUp = false;
static std::optional<double> abortAt;
static std::vector<SDL_FingerID> fingers;  // by pointer id
static std::vector<std::function<void()>> inputs;

// --- Life ----------------------------------------------------------------------------------

bool App::Open(const AppOptions& options) {
    // By itself the allocator soon lays large pictures, like those of closing popups, among the small blocks, and keeps
    // the holes. Once it is told not to, it also gives the end of its memory back in each frame, and fetches it again.
    mallopt(M_MMAP_THRESHOLD, 512 << 10);
    mallopt(M_TRIM_THRESHOLD, 16 << 20);
    simulated = options.isSimulated;
    paused = quitting = givenUp = false;
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    if (simulated) Clock::Simulate(Clock::DeviceNow());
    if (!Surface::Open(options.title, options.width, options.height, options.hasWindow)) return false;
    if (options.hasWindow) Sounds::Open();
    return true;
}

void App::Quit() { quitting = true; }
bool App::HasGivenUp() { return givenUp; }
bool App::IsAborting() { return abortAt.has_value(); }
bool App::IsPaused() { return paused; }

void App::GiveUp(const std::string& reason) {
    if (givenUp) return;
    givenUp = quitting = true;
    std::fprintf(stderr, "%s\n", reason.c_str());
    if (!Surface::HasWindow()) return;
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, SDL_GetWindowTitle(Surface::Window()), reason.c_str(),
                             Surface::Window());
}

void App::AbortIn(double seconds) { abortAt = Clock::GameTime() + seconds; }

void App::SetPaused(bool on) {
    if (paused == on) return;
    paused = on;
    if (on) Pointers::ReleaseAll();
    Sounds::Pause(on);
    Loop::Pause(on);
    OnPause.Raise(on);
}

static double Now() { return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency()); }

// What a component throws is a bug: it is logged, and whoever watches the log ends the process.
static void GuardedFrame(double seconds) {
    try {
        App::Frame(seconds);
    } catch (const std::exception& failure) {
        Log::Exception(failure.what());
    }
}

void App::SimulatedFrame() {
    while (Http::IsBusy()) Http::Wait(50);
    const double seconds = Rough::frames.Draw();
    Clock::PassTime(std::max(seconds - LONGEST_STEP, 0.0));
    GuardedFrame(std::clamp(seconds, SHORTEST_STEP, LONGEST_STEP));
}

void App::Run() {
    double last = Now(), due = last;
    while (!quitting) {
        if (paused && !simulated) {
            SDL_Event event;
            if (SDL_WaitEventTimeout(&event, 200)) Handle(event);
            Http::Update();  // what was sent on the way out
            LocalNotifications::Get().Update();
            last = due = Now();
            continue;
        }
        OnBeforeFrame.Raise();
        if (quitting) break;
        if (simulated) {
            SimulatedFrame();
            continue;
        }
        const double now = Now();
        GuardedFrame(std::clamp(now - last, SHORTEST_STEP, LONGEST_STEP));
        last = now;
        due = std::max(due + STEP, Now() - STEP);
        if (const double early = due - Now(); early > 0)
            std::this_thread::sleep_for(std::chrono::duration<double>(early));
    }
    Close();
}

void App::Close() {
    SetPaused(true);
    if (Surface::HasWindow()) SDL_HideWindow(Surface::Window());
    OnClosing.Raise();
    const double until = Clock::RealTime() + CLOSING_TIME;
    while (isBusy() && Clock::RealTime() < until) {
        if (simulated) {
            SimulatedFrame();
            continue;
        }
        std::this_thread::sleep_for(std::chrono::duration<double>(STEP));
        GuardedFrame(STEP);
    }
    Scenes::UnloadAll();
    Sounds::Close();
    Surface::Close();
}

// --- One frame -----------------------------------------------------------------------------

void App::Frame(double seconds) {
    Clock::NextFrame(seconds);
    if (abortAt && Clock::GameTime() >= *abortAt) std::abort();
    Scenes::CarryOut();
    ReadInput();
    Loop::StartAndUpdate();
    Routines::Update();
    Loop::LateUpdate();
    Tweens::Update(float(seconds));
    ScrollView::UpdateAll(float(seconds));
    LayoutQueue::Settle();
    OnSounds.Raise();
    Loop::DestroyMarked();
    OnCameras.Raise();
    DrawList::Update();
    Archive::FitToWindow(int(Surface::Size().y));
    Surface::DrawFrame();
    PageTexture::DropIdle();
    BlankWatch::CheckAll();
}

// --- Input ---------------------------------------------------------------------------------

void App::AddInput(std::function<void()> input) { inputs.push_back(std::move(input)); }

void App::ReadInput() {
    Http::Update();
    for (const auto& input : std::exchange(inputs, {})) input();
    if (SDL_WasInit(SDL_INIT_VIDEO)) {
        SDL_Event event;
        while (SDL_PollEvent(&event)) Handle(event);
    }
    Keys::NextFrame();
    Pointers::Update();
    Canvas::FitAll();
}

// Y up, in pixels of the surface: on fine screens a window has more of them than it has points.
static Vec2 FromWindow(float x, float y) {
    int width = 0, height = 0;
    SDL_GetWindowSize(Surface::Window(), &width, &height);
    const Vec2 pixels = Surface::Size();
    if (width <= 0 || height <= 0) return {};
    return {x * pixels.x / float(width), pixels.y - y * pixels.y / float(height)};
}

static Vec2 FromShare(float x, float y) { return Surface::Size() * Vec2{x, 1 - y}; }

static int PointerOf(SDL_FingerID finger, bool isNew) {
    for (size_t i = 0; i < fingers.size(); i++)
        if (fingers[i] == finger) return int(i);
    if (!isNew) return -1;
    for (size_t i = 0; i < fingers.size(); i++)
        if (fingers[i] == -1) {
            fingers[i] = finger;
            return int(i);
        }
    fingers.push_back(finger);
    return int(fingers.size()) - 1;
}

static Key KeyOf(const SDL_Keysym& key) {
    const bool command = key.mod & (KMOD_CTRL | KMOD_GUI);
    switch (key.sym) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK: return Key::BACK;
        case SDLK_RETURN:
        case SDLK_KP_ENTER: return Key::ENTER;
        case SDLK_BACKSPACE: return Key::BACKSPACE;
        case SDLK_DELETE: return Key::DELETE;
        case SDLK_LEFT: return Key::LEFT;
        case SDLK_RIGHT: return Key::RIGHT;
        case SDLK_UP: return Key::UP;
        case SDLK_DOWN: return Key::DOWN;
        case SDLK_HOME: return Key::HOME;
        case SDLK_END: return Key::END;
        case SDLK_c: return command ? Key::COPY : Key::COUNT;
        case SDLK_x: return command ? Key::CUT : Key::COUNT;
        case SDLK_v: return command ? Key::PASTE : Key::COUNT;
        case SDLK_a: return command ? Key::SELECT_ALL : Key::COUNT;
        default: return Key::COUNT;
    }
}

void App::Handle(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT: return Quit();
        case SDL_WINDOWEVENT:
            if (quitting || !Surface::HasWindow()) return;
            if (event.window.event == SDL_WINDOWEVENT_MINIMIZED || event.window.event == SDL_WINDOWEVENT_HIDDEN)
                SetPaused(true);
            if (event.window.event == SDL_WINDOWEVENT_RESTORED || event.window.event == SDL_WINDOWEVENT_SHOWN)
                SetPaused(false);
            return;
        case SDL_APP_WILLENTERBACKGROUND: return SetPaused(true);
        case SDL_APP_DIDENTERFOREGROUND: return SetPaused(false);
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT)
                Pointers::Press(-1, FromWindow(float(event.button.x), float(event.button.y)));
            return;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                Pointers::Release(-1, FromWindow(float(event.button.x), float(event.button.y)));
            return;
        case SDL_MOUSEMOTION: return Pointers::Move(-1, FromWindow(float(event.motion.x), float(event.motion.y)));
        case SDL_MOUSEWHEEL: return Pointers::Wheel(Pointers::Position(-1), event.wheel.preciseY);
        case SDL_FINGERDOWN:
            return Pointers::Press(PointerOf(event.tfinger.fingerId, true),
                                   FromShare(event.tfinger.x, event.tfinger.y));
        case SDL_FINGERMOTION:
            if (const int id = PointerOf(event.tfinger.fingerId, false); id >= 0)
                Pointers::Move(id, FromShare(event.tfinger.x, event.tfinger.y));
            return;
        case SDL_FINGERUP:
            if (const int id = PointerOf(event.tfinger.fingerId, false); id >= 0) {
                Pointers::Release(id, FromShare(event.tfinger.x, event.tfinger.y));
                fingers[size_t(id)] = -1;
            }
            return;
        case SDL_KEYDOWN:
            if (const Key key = KeyOf(event.key.keysym); key != Key::COUNT) Keys::Press(key, event.key.repeat);
            return;
        case SDL_KEYUP:
            if (const Key key = KeyOf(event.key.keysym); key != Key::COUNT) Keys::Release(key);
            return;
        case SDL_TEXTINPUT: return Keys::OnText.Raise(event.text.text);
        case SDL_TEXTEDITING: return Keys::OnDraft.Raise(event.edit.text);
    }
}

}  // namespace Olvo
