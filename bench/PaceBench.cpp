// How long the first levels take a player who only fills orders: minutes of play, not of the machine.

#include <algorithm>
#include <cstdio>

#include "SimulatedPlayer.h"
#include "server/MasterDocument.h"

int main() {
    using namespace Olvo;
    constexpr int PLAYERS = 21, FIRST_LEVEL = 3, LAST_LEVEL = 10;
    constexpr int64_t START = 1766725200000;
    constexpr double SHORTEST = 48, LONGEST = 62, GIVES_UP = 600;
    Log::SetEnabled(false);
    Server::MasterDocument::Load(SOURCE_DIR "/content");

    std::map<int, std::vector<double>> minutes;  // by level, of each player
    int deliveries = 0;
    for (int i = 0; i < PLAYERS; i++) {
        SimulatedPlayer player(100001000 + i, START);
        for (int level = FIRST_LEVEL; level <= LAST_LEVEL; level++) {
            player.PlayToLevel(level, GIVES_UP);
            minutes[level].push_back(player.Minutes());
        }
        deliveries += player.Deliveries();
    }
    for (auto& [level, all] : minutes) {
        std::ranges::sort(all);
        std::printf("level %2d after %5.1f minutes (%.0f to %.0f)\n", level, all[PLAYERS / 2], all.front(), all.back());
    }
    const double middle = minutes[LAST_LEVEL][PLAYERS / 2];
    std::printf("%d orders each; level %d is to take %.0f to %.0f minutes\n", deliveries / PLAYERS, LAST_LEVEL,
                SHORTEST, LONGEST);
    return middle >= SHORTEST && middle <= LONGEST && minutes[LAST_LEVEL].back() < GIVES_UP ? 0 : 1;
}
