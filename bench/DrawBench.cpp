// The grown farm as a player without a graphics card gets it, every frame drawn at 1280 x 720: the processor time of a
// frame against that of a bare picture over the whole screen, the memory, and the longest frame on the way there.

#include <SDL.h>
#include <sys/resource.h>

#include <algorithm>
#include <cstdio>

#include "Measure.h"
#include "PlayedGame.h"
#include "base/TextOf.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Surface.h"

using namespace Olvo;

constexpr double MOST_SCREENS = 5.1, LONGEST_FRAME_MS = 50;
constexpr long MOST_MEGABYTES = 270, MOST_MEGABYTES_WITH_POPUP = 290;

static void WaitUntilDrawn() {
    uint32_t pixel = 0;
    const SDL_Rect one{0, 0, 1, 1};
    SDL_RenderReadPixels(Surface::Renderer(), &one, SDL_PIXELFORMAT_RGBA32, &pixel, 4);
}

static void DrawnFrame() {
    static auto* painter = new Painter();
    PlayedGame::Frame();
    DrawList::Draw(*painter);
    WaitUntilDrawn();
}

// Milliseconds of this thread in the longest frame; negative when the session fails.
static double PlayDrawn(const char* session) {
    Drive drive("DrawBench", session);
    double longest = 0;
    for (drive.Frame(); !drive.IsOver(); drive.Frame()) {
        const double start = OwnSeconds();
        DrawnFrame();
        longest = std::max(longest, OwnSeconds() - start);
    }
    if (drive.HasFailed()) std::printf("%s", drive.Failure().c_str());
    return drive.HasFailed() ? -1 : longest * 1000;
}

// Of all threads: the pixels are drawn by others.
template <class Work>
static double ProcessorMs(Work work) {
    const std::clock_t start = std::clock();
    work();
    return double(std::clock() - start) * 1000 / CLOCKS_PER_SEC;
}

// A frame and a bare screen, timed in turn so that both see the same load of the machine.
static std::pair<double, double> FrameAndScreenMs() {
    constexpr int ROUNDS = 100, SCREENS = 4;
    SDL_Renderer* renderer = Surface::Renderer();
    SDL_Texture* picture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, 256, 256);
    SDL_UpdateTexture(picture, nullptr, std::vector<uint32_t>(256 * 256, 0x80406080).data(), 256 * 4);
    SDL_SetTextureBlendMode(picture, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(picture, SDL_ScaleModeLinear);
    double frames = 0, screens = 0;
    for (int round = 0; round < ROUNDS; round++) {
        frames += ProcessorMs(DrawnFrame);
        screens += ProcessorMs([&] {
            for (int i = 0; i < SCREENS; i++) SDL_RenderCopy(renderer, picture, nullptr, nullptr);
            WaitUntilDrawn();
        });
    }
    SDL_DestroyTexture(picture);
    return {frames / ROUNDS, screens / ROUNDS / SCREENS};
}

static long PeakMegabytes() {
    rusage used{};
    getrusage(RUSAGE_SELF, &used);
    return used.ru_maxrss / 1024;
}

// The farm's popups, one after the other.
static std::string ManyPopups() {
    std::string session = "key back\nwait 0.5\nrepeat 10\n";
    for (const char* button :
         {"profileButton", "warehouseButton", "jewelButton", "menuButton", "inboxButton", "shopButton", "socialButton",
          "stationButton", "miniGameButton", "questButton", "orderButton", "decoButton"})
        session += TextOf("tap ", button, "\nwait 0.4\nkey back\nwait 0.4\n");
    return session + "end\n";
}

int main() {
    const PlayedGame game("DrawBench");
    if (PlayDrawn("wait scene TitleScene 10\nwait 0.5") < 0) return 1;
    const double longest = PlayDrawn("wait farm\nwait 1");
    if (longest < 0) return 1;
    const long onFarm = PeakMegabytes();
    const auto [farm, screen] = FrameAndScreenMs();
    if (PlayDrawn("cell 23 15\nwait node ReservedProductionPopup\nwait 0.5") < 0) return 1;
    const long withPopup = PeakMegabytes();
    if (PlayDrawn(ManyPopups().c_str()) < 0) return 1;
    const long afterMany = PeakMegabytes();

    std::printf("a frame: %.1f ms, as much as %.1f bare screens of %.1f ms (at most %.1f)\n", farm, farm / screen,
                screen, MOST_SCREENS);
    std::printf("the longest frame from the title to the farm: %.0f ms (at most %.0f)\n", longest, LONGEST_FRAME_MS);
    std::printf("memory: %ld MB on the farm (at most %ld), %ld MB with a popup, %ld MB after 120 (at most %ld)\n",
                onFarm, MOST_MEGABYTES, withPopup, afterMany, MOST_MEGABYTES_WITH_POPUP);
    const bool isLean = onFarm <= MOST_MEGABYTES && std::max(withPopup, afterMany) <= MOST_MEGABYTES_WITH_POPUP;
    return farm / screen <= MOST_SCREENS && longest <= LONGEST_FRAME_MS && isLean ? 0 : 1;
}
