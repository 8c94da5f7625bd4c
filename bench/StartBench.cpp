// From the start of the process to the title in less than a second, the written waits left out.

#include <cstdio>

#include "Measure.h"
#include "PlayedGame.h"

using namespace Olvo;

constexpr double MOST_SECONDS = 1;

int main() {
    PlayedGame game("StartBench");
    if (!game.Play(TO_TITLE)) return 1;
    const double own = OwnSeconds();
    std::printf("title after %.2f s of work and %.2f s of waiting for the server (at most %.0f)\n", own,
                game.ServerSeconds(), MOST_SECONDS);
    return own + game.ServerSeconds() <= MOST_SECONDS ? 0 : 1;
}
