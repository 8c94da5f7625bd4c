#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "base/Random.h"
#include "base/Types.h"
#include "rules/records/PresentType.h"

namespace Olvo::Master {
struct Item;
}

namespace Olvo::Server {

// For whom an offer is made, and which one it is. The same four always bring the same offer.
struct Occasion {
    int32_t userId = 0;
    int32_t level = 1;
    int32_t slot = 0;
    int32_t counter = 0;  // how many offers this slot has had; or the day, the week
};

// The dice of one offer.
class Draw {
public:
    Draw(std::string_view kind, const Occasion& occasion);

    int32_t Range(int32_t from, int32_t to) { return Random::Range(from, to + 1); }  // both included
    bool Chance(int32_t percent) { return Range(1, 100) <= percent; }

    template <class T>
    const T& Pick(const std::vector<T>& choices) {
        return choices[size_t(Range(0, int32_t(choices.size()) - 1))];
    }

    template <class T>
    void Shuffle(std::vector<T>& things) {
        for (size_t i = things.size(); i > 1; i--) std::swap(things[i - 1], things[size_t(Range(0, int32_t(i) - 1))]);
    }

private:
    Random::SeedScope scope;
};

struct Gift {
    PresentType type;
    int32_t id;
    int32_t amount;
};

// Items that a farm of this level can make: type 1 crops, 2 products, 0 both.
std::vector<const Master::Item*> MakeableItems(int level, int type = 0);

// Rounded to the nearest whole, at least 1.
inline int32_t Share(int64_t sum, double factor) { return std::max(1, int32_t(double(sum) * factor + 0.5)); }

}  // namespace Olvo::Server
