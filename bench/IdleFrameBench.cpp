// A frame in which nothing happens allocates nothing, whatever is on screen.

#include <cstdio>
#include <cstdlib>
#include <new>

#include "engine/App.h"
#include "engine/assets/Archive.h"
#include "engine/draw/Fonts.h"
#include "engine/scene/Scenes.h"

static long allocations = 0;

void* operator new(size_t size) {
    allocations++;
    if (void* memory = std::malloc(size ? size : 1)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

int main() {
    using namespace Olvo;
    App::Open({"bench", 1280, 720, false, true});
    Archive::Load(PACKED_DIR "/internal.ab", "internal");
    Fonts::Load(PACKED_DIR "/fonts");
    Scenes::Load("HelloScene");
    for (int i = 0; i < 120; i++) App::Frame(1.0 / 60);
    const long before = allocations;
    for (int i = 0; i < 120; i++) App::Frame(1.0 / 60);
    const long made = allocations - before;
    std::printf("allocations in 120 idle frames: %ld (none allowed)\n", made);
    return made == 0 ? 0 : 1;
}
