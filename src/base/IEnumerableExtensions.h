#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "base/Random.h"

namespace Olvo {

namespace IEnumerableExtensions {

template <class L>
typename L::value_type TakeRandomOne(const L& self) {
    if (self.empty()) return {};
    return self[size_t(Random::Range(0, int32_t(self.size())))];
}

// Each drawn from all of them; none from an empty list.
template <class L>
std::vector<typename L::value_type> TakeRandomByCount(const L& self, int count) {
    std::vector<typename L::value_type> taken;
    for (int i = 0; i < count && !self.empty(); i++) taken.push_back(TakeRandomOne(self));
    return taken;
}

template <class L>
L Shuffle(L self) {
    for (size_t i = self.size(); i > 1; i--) std::swap(self[i - 1], self[size_t(Random::Range(0, int32_t(i)))]);
    return self;
}

template <class L, class F, class V>
V MaxOrDefault(const L& list, F func, V defaultValue) {
    bool first = true;
    V most = defaultValue;
    for (const auto& item : list) {
        const V value = func(item);
        if (first || value > most) most = value;
        first = false;
    }
    return most;
}

}  // namespace IEnumerableExtensions
}  // namespace Olvo
