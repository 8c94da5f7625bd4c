/*
 * Appends to a list the ids it lacks: [3, 5] and [5, 7, 7] give [3, 5, 7].
 */
#pragma once

#include <unordered_set>

#include "base/Types.h"

namespace Olvo::Server {

inline void AddMissing(List<int32_t>& known, const List<int32_t>& added) {
    std::unordered_set<int32_t> there(known.begin(), known.end());
    for (int32_t id : added)
        if (there.insert(id).second) known.push_back(id);
}

}  // namespace Olvo::Server
