#pragma once

#include <cstdint>
#include <map>
#include <random>
#include <set>
#include <string>
#include <vector>

#include "engine/scene/Ref.h"
#include "rules/tutorial/TutorialStep.h"
#include "tests/random/Targets.h"

namespace Olvo {

class UiPopupBase;

// Makes up a drive, move by move, from what is on screen. It likes best what it has touched least.
class RandomPlayer {
public:
    explicit RandomPlayer(uint32_t seed) : dice(seed) {}

    std::string Machine();                                // lines of a drive: how slow and uneven everything is
    std::string NextMove();                               // and what the player does next
    std::string WhyStuck() const;                         // empty while the game goes on
    double GuidedSeconds() const { return guidedUntil; }  // how long the tutorial has lasted
    const std::set<std::string>& SeenPopups() const { return seenPopups; }

private:
    void Look();
    std::string Touch();
    std::string TwoFingers();
    std::string Typing();
    std::string Mishap();
    const Target& Curious();

    int Below(size_t count) { return int(dice() % count); }
    std::string OneOf(const std::vector<std::string>& all) { return all[size_t(Below(all.size()))]; }
    std::string Anywhere();

    std::mt19937 dice;
    std::vector<Target> targets;
    std::map<std::string, int> touches;  // by the target's name
    std::set<std::string> seenPopups;
    int movesWithoutServer = 0;  // still to come
    TutorialStep step = TutorialStep::NONE;
    int follows = 0;  // how often it has done what this step shows
    Ref<UiPopupBase> popup;
    double reachableAt = 0, popupSince = 0, guidedUntil = 0;  // game time
};

}  // namespace Olvo
