#pragma once
// How rough a simulated session is. Drives and random play ask for what a player's machine does by itself.

#include <random>

namespace Olvo {

// Each use gets another value between the two.
struct Spread {
    double least, most;

    double Draw() const {
        static std::minstd_rand dice;
        return least < most ? std::uniform_real_distribution(least, most)(dice) : least;
    }
};

struct Rough {
    static inline Spread frames{1.0 / 60, 1.0 / 60};  // seconds that a frame lasts
    static inline Spread replies{0, 0};               // seconds by which each reply comes later
    static inline Spread clicks{0, 0};  // of a tap, all within one frame; 0: its release comes a frame later
};

}  // namespace Olvo
