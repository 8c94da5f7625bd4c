// From the start of the process to the title in less than a second, the written waits left out, and at most 400 MB of
// memory up to the farm.

#include <sys/resource.h>

#include <cstdio>

#include "Measure.h"
#include "PlayedGame.h"

using namespace Olvo;

constexpr double MOST_SECONDS = 1;
constexpr long MOST_MEGABYTES = 400;

int main() {
    PlayedGame game("StartBench");
    if (!game.Play(TO_TITLE)) return 1;
    const double own = OwnSeconds();
    std::printf("title after %.2f s of work and %.2f s of waiting for the server (at most %.0f)\n", own,
                game.ServerSeconds(), MOST_SECONDS);
    const std::string picture =
        "shot " + (PlayOptions::Current().data / "farm.png").string();  // draws all that is in view
    if (!game.Play(picture.c_str()) || !game.Play(TO_FARM) || !game.Play("wait 5") || !game.Play(picture.c_str()))
        return 1;
    rusage used{};
    getrusage(RUSAGE_SELF, &used);
    const long megabytes = used.ru_maxrss / 1024;
    std::printf("memory at most %ld MB (at most %ld)\n", megabytes, MOST_MEGABYTES);
    return own + game.ServerSeconds() <= MOST_SECONDS && megabytes <= MOST_MEGABYTES ? 0 : 1;
}
