// A frame in which nothing happens allocates nothing: on the title and on the farm, reached as a player reaches them.
// What moves goes on moving; only a neighbour who makes up his mind may allocate, now and then.

#include <cstdio>
#include <cstdlib>
#include <new>

#include "PlayedGame.h"

static long allocations = 0;

void* operator new(size_t size) {
    allocations++;
    if (void* memory = std::malloc(size ? size : 1)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

using namespace Olvo;

constexpr int FRAMES = 600;

static bool IsCalm(const char* place, int mostBusy) {
    long made = 0;
    int busy = 0;
    for (int i = 0; i < FRAMES; i++) {
        const long before = allocations;
        PlayedGame::Frame();
        made += allocations - before;
        busy += allocations != before;
    }
    std::printf("%s: %d of %d idle frames allocate (at most %d), %ld allocations\n", place, busy, FRAMES, mostBusy,
                made);
    return busy <= mostBusy;
}

int main() {
    PlayedGame game("IdleFrameBench");
    const bool isTitleCalm = game.Play(TO_TITLE) && game.Play("wait 5") && IsCalm("title", 0);
    const bool isFarmCalm = game.Play(TO_FARM) && game.Play("wait 5") && IsCalm("farm", FRAMES / 10);
    return isTitleCalm && isFarmCalm ? 0 : 1;
}
