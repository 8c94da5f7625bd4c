// A farm with 5,000 decorations: ready within 3 s at 60 frames a second, and a frame in which it is panned costs at
// most 1.5 times one in which it stands still. The walk through what is in view counts, the drawing of pixels doesn't.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <vector>

#include "DrawnFrame.h"
#include "PlayedGame.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/CameraController.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmManager.h"
#include "engine/draw/Surface.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/PointerEvent.h"

using namespace Olvo;

constexpr double FRAME = 1.0 / 60;
constexpr double MOST_SECONDS = 3, MOST_RATIO = 1.5;

// Seconds from the main scene's first frame until the farm stands, when no frame is shorter than a sixtieth of a
// second.
static double Load() {
    double seconds = 0;
    for (int frames = 0; frames < 6000; frames++) {
        const double took = DrawnFrame();
        if (Scenes::CurrentName() != "MainScene") continue;
        seconds += std::max(took, FRAME);
        if (FarmManager::Instance() && FarmManager::Instance()->IsEnabled()) return seconds;
    }
    return -1;
}

// How much more a frame costs while the view moves.
static double Pan(CameraController& camera, const char* view) {
    std::vector<double> still, panned;
    for (int i = 0; i < 1200; i++) {
        const bool moves = i / 60 % 2;
        const Vec2 step{i / 120 % 2 ? 20.0f : -20.0f, i / 240 % 2 ? 8.0f : -8.0f};
        if (moves) camera.SetCameraFollowPos(camera.CameraFollowPos() + step);
        (moves ? panned : still).push_back(DrawnFrame());
    }
    const double ratio = Middle(panned) / Middle(still);
    std::printf("a frame seen from %s: %.3f ms still, %.3f ms panned: %.2f times (at most %.1f)\n", view,
                Middle(still) * 1000, Middle(panned) * 1000, ratio, MOST_RATIO);
    return ratio;
}

int main() {
    const PlayedGame game("farm-bench", "crowded", "MainScene");
    const double ready = Load();
    if (ready < 0) return std::printf("the farm never stood\n"), 1;
    BaseFarm& farm = *FarmManager::GetFarm();
    CameraController& camera = *farm.CameraCtrl();
    std::printf("%zu decorations ready after %.2f s (at most %.0f)\n", farm.DecoContoroller().DecoList().size(), ready,
                MOST_SECONDS);

    double ratio = Pan(camera, "near");
    PointerEvent wheel;
    wheel.position = Surface::Size() / 2;
    wheel.wheel = -100;
    camera.OnWheel(wheel);
    for (int i = 0; i < 120; i++) DrawnFrame();
    ratio = std::max(ratio, Pan(camera, "far"));
    return ready <= MOST_SECONDS && ratio <= MOST_RATIO ? 0 : 1;
}
