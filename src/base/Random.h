#pragma once
// The uniform generator of the game's draws. The server seeds it, so that its offers repeat.

#include <cstdint>

namespace Olvo::Random {

void Seed(uint64_t seed);                 // until the first call the seed is drawn by the system
int32_t Range(int32_t from, int32_t to);  // excludes `to`; `from` when the range is empty
float Range(float from, float to);        // includes both ends

// Draws from a seed of its own for as long as it lives, then goes on where it was.
class SeedScope {
public:
    explicit SeedScope(uint64_t seed);
    ~SeedScope();
    SeedScope(const SeedScope&) = delete;

private:
    uint64_t before;
};

}  // namespace Olvo::Random
