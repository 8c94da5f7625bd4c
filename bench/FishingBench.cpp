// "Is there a pair left" on a full board that has none, with few kinds: every one of its 888 pairs has to be tried.

#include <cstdio>
#include <cstdlib>
#include <vector>

#include "Measure.h"
#include "base/Log.h"
#include "rules/fishing/NikakudoriService.h"

using namespace Olvo;

static constexpr double ALLOWED_MS = 0.1;
static constexpr int ROUNDS = 2000;

// Two kinds like a chessboard, inside a rim whose partners lie on opposite sides.
static int KindAt(int x, int y) {
    if (y == 0) return 3 + x;
    if (y == 7) return 3 + (x + 6) % 12;
    return x == 0 || x == 11 ? 15 + y : 1 + (x + y) % 2;
}

int main() {
    Log::SetEnabled(false);
    std::vector<int> stage;
    for (int i = 0; i < NikakudoriService::CELL_COUNT; i++) stage.push_back(KindAt(i % 12, i / 12));
    const auto game = NikakudoriService::Create(1, stage);
    const double start = OwnSeconds();
    for (int i = 0; i < ROUNDS; i++)
        if (game->FindPair().first) std::abort();
    const double ms = (OwnSeconds() - start) * 1000 / ROUNDS;
    std::printf("fishing: a full board without a pair is searched in %.3f ms (at most %.1f)\n", ms, ALLOWED_MS);
    return ms <= ALLOWED_MS ? 0 : 1;
}
