/*
 * Produces the game's random numbers from one shared 64-bit state, which each draw steps forward
 * and then scrambles.
 */
#include "base/Random.h"

#include <algorithm>
#include <random>

namespace Olvo::Random {

static uint64_t& State() {
    static uint64_t state = uint64_t(std::random_device()()) << 32 | std::random_device()();
    return state;
}

static uint64_t Next() {  // splitmix64
    uint64_t mixed = State() += 0x9e3779b97f4a7c15u;
    mixed = (mixed ^ mixed >> 30) * 0xbf58476d1ce4e5b9u;
    mixed = (mixed ^ mixed >> 27) * 0x94d049bb133111ebu;
    return mixed ^ mixed >> 31;
}

void Seed(uint64_t seed) { State() = seed; }

int32_t Range(int32_t from, int32_t to) {
    if (to <= from) return from;
    // Scales a 32-bit draw by the width instead of taking a remainder: for 0 to 10, a draw of
    // 0x80000000 gives 5. The width is computed in 64 bits, as the distance between two int32_t
    // can overflow 32.
    const uint64_t width = uint64_t(int64_t(to) - from);
    return int32_t(from + int64_t((Next() >> 32) * width >> 32));
}

float Range(float from, float to) {
    const double part = double(Next() >> 11) / double((1ull << 53) - 1);
    // The part reaches exactly 1, and the clamp takes up rounding; `from` may be the larger end.
    return std::clamp(float(from + (double(to) - from) * part), std::min(from, to), std::max(from, to));
}

SeedScope::SeedScope(uint64_t seed) : before(State()) { Seed(seed); }
SeedScope::~SeedScope() { Seed(before); }

}  // namespace Olvo::Random
