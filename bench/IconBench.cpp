// A burst of 30 flying icons: no frame of their flight costs more than a third more than one of the farm alone.

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <vector>

#include "DrawnFrame.h"
#include "PlayedGame.h"
#include "client/app/PlayOptions.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "rules/player/CoreDataService.h"

using namespace Olvo;

constexpr int ICONS = 30, BURSTS = 60;
constexpr size_t FRAMES = 160;  // until the last one has landed and its sparks are gone
constexpr double MOST_RATIO = 4.0 / 3;

// All that the frame's thread does, the handing over to the driver too. The pixels are drawn by others.
static double WholeFrame() {
    const double start = OwnSeconds();
    DrawnFrame();
    return OwnSeconds() - start;
}

int main() {
    // A small picture: without a graphics card the threads that draw its pixels take cores and caches from the frame's
    // own, and changed its time by more than the icons do.
    PlayOptions::Current().width = 320;
    PlayOptions::Current().height = 180;
    const PlayedGame game("icon-bench");
    if (!game.Play(TO_FARM)) return 1;

    // Each frame of the flight is timed in every burst, and so are those before it. Of each the best time counts, for
    // what else the machine does only adds to it. The worst of so many is right once each had a calm moment, which
    // takes some 25 bursts on a busy machine.
    std::vector<double> alone(60, INFINITY), flight(FRAMES, INFINITY);
    size_t most = 0;
    for (int burst = 0; burst < BURSTS; burst++) {
        for (double& frame : alone) frame = std::min(frame, WholeFrame());
        for (int i = 0; i < ICONS; i++)
            CoreDataService::AddCoin(1, ScreenPosition{float(i % 6) * 120 - 300, float(i / 6) * 60 - 150});
        for (double& frame : flight) {
            frame = std::min(frame, WholeFrame());
            most = std::max(most, MoveIconLayer::Instance()->GetNode().Children().size());
        }
    }
    if (most < ICONS) return std::printf("only %zu icons flew\n", most), 1;

    const double worst = std::ranges::max(flight);
    const double ratio = worst / Middle(alone);
    std::printf("a frame of the farm: %.3f ms, the worst with %d icons: %.3f ms: %.2f times (at most %.2f)\n",
                Middle(alone) * 1000, ICONS, worst * 1000, ratio, MOST_RATIO);
    return ratio <= MOST_RATIO ? 0 : 1;
}
