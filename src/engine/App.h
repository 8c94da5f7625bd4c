#pragma once
// The frame loop: everything that happens in a frame, in its order.

#include <functional>
#include <string>

#include "base/Event.h"

union SDL_Event;

namespace Olvo {

struct AppOptions {
    std::string title;
    int width = 1280, height = 720;
    bool hasWindow = true;
    bool isSimulated = false;  // clocks follow the frames, as fast as the machine allows
};

class App {
public:
    static bool Open(const AppOptions& options);
    static void Run();  // until the window is closed or Quit is called; then closes down
    static void Frame(double seconds);
    static void SimulatedFrame();                       // the next one on simulated clocks, which wait for transfers
    static void AddInput(std::function<void()> input);  // a drive's touch or key: it arrives where a window's do
    static void Quit();
    static void GiveUp(const std::string& reason);  // tells the player why it can't go on, and quits
    static bool HasGivenUp();
    static void AbortIn(double seconds);  // of game time, however the frames until then end
    static bool IsAborting();
    static void Close();  // pause hooks, the window goes, frames while `isBusy`, then the scenes go

    static bool IsPaused();
    static void SetPaused(bool paused);  // no frames while it is; components and OnPause are told

    static inline Event<bool> OnPause;
    static inline Event<> OnClosing;                   // nobody sees it any more, but its last work may be unsent
    static inline Event<> OnSounds;                    // the queued sounds of this frame
    static inline Event<> OnCameras;                   // after all else: cameras that follow something
    static inline Event<> OnBeforeFrame;               // while a drive plays
    static inline Hook<bool()> isBusy{"App::isBusy"};  // something must not be cut off by closing: 10 s at most

private:
    static void ReadInput();
    static void Handle(const SDL_Event& event);
};

}  // namespace Olvo
