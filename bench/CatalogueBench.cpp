// The catalogue of a grown farm: filling it takes at most 10 ms of a frame, and a frame in which it is scrolled costs
// at most a third more than one at rest. The walk through what is in view counts, the drawing of pixels doesn't.

#include <algorithm>
#include <cstdio>
#include <vector>

#include "DrawnFrame.h"
#include "Measure.h"
#include "PlayedGame.h"
#include "client/popups/decos/CraftTabContent.h"
#include "client/popups/decos/DecoPopup.h"
#include "client/popups/hub/MainPopupManager.h"
#include "engine/ui/ScrollView.h"

using namespace Olvo;

constexpr double MOST_SLICE = 0.010, MOST_RATIO = 4.0 / 3;

// What the dearest of the first frames costs more than one of the open catalogue. The first begins with the tap.
static double Fill(DecoPopup*& popup) {
    const double start = OwnSeconds();
    popup = MainPopupManager::ShowDecoPopup();
    std::vector<double> frames{OwnSeconds() - start};
    frames[0] += DrawnFrame();
    for (int i = 0; i < 60; i++) frames.push_back(DrawnFrame());
    return std::ranges::max(frames) - Middle(frames);
}

static double Scroll(ScrollView& list) {
    std::vector<double> still, scrolled;
    for (int i = 0; i < 960; i++) {
        const bool moves = i / 60 % 2;
        if (moves) list.SetContentPosition(list.ContentPosition() + Vec2{0, i / 120 % 2 ? -12.0f : 12.0f});
        (moves ? scrolled : still).push_back(DrawnFrame());
    }
    const double ratio = Middle(scrolled) / Middle(still);
    std::printf("a frame: %.3f ms at rest, %.3f ms scrolled: %.2f times (at most %.2f)\n", Middle(still) * 1000,
                Middle(scrolled) * 1000, ratio, MOST_RATIO);
    return ratio;
}

int main() {
    const PlayedGame game("catalogue-bench");
    if (!game.Play(TO_FARM)) return 1;
    for (int i = 0; i < 60; i++) DrawnFrame();
    DecoPopup* popup = nullptr;
    std::printf("the first opening, which also reads templates and makes letters and textures: %.1f ms (no limit)\n",
                Fill(popup) * 1000);
    popup->Close();
    for (int i = 0; i < 30; i++) DrawnFrame();
    const double slice = Fill(popup);
    ScrollView& list = popup->GetNode().GetBelow<CraftTabContent>()->GetScrollView();
    std::printf("%zu entries filled with %.1f ms in the dearest frame (at most %.0f)\n", list.Content()->ChildCount(),
                slice * 1000, MOST_SLICE * 1000);
    const double ratio = Scroll(list);
    return slice <= MOST_SLICE && ratio <= MOST_RATIO ? 0 : 1;
}
