#pragma once

#include <span>
#include <vector>

#include "base/Types.h"

namespace Olvo::ProbabilityCalclator {

bool DetectFromPercent(float percent);

// An index picked with a probability in proportion to its weight; 0 when there is none.
size_t PickIndex(std::span<const float> weights);

// The same over the keys of a list of pairs or a Map, which must not be empty.
template <class Pairs>
auto DetermineFromDict(const Pairs& dict) {
    std::vector<float> weights;
    for (const auto& [key, weight] : dict) weights.push_back(float(weight));
    return (dict.begin() + std::ptrdiff_t(PickIndex(weights)))->first;
}

}  // namespace Olvo::ProbabilityCalclator
