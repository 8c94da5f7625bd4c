/*
 * Finds the speed of an animation by character and name together, through a dictionary with its
 * own hash.
 */
#pragma once

#include "rules/master/TableManagers.h"

namespace Olvo::Master {

using AnimSpeedKey = std::pair<int, std::string_view>;  // character, animation

// The standard library has no hash for pairs. Character 3 gives the name's hash times 31, plus 3.
struct AnimSpeedHash {
    size_t operator()(const AnimSpeedKey& key) const {
        return std::hash<std::string_view>()(key.second) * 31 + size_t(key.first);
    }
};

class AnimSpeedManager : public DictionaryDataManager<AnimSpeed, AnimSpeedKey, AnimSpeedHash> {
public:
    // The key only views the name, so the text it points to must outlive the key.
    AnimSpeedManager()
        : DictionaryDataManager("AnimSpeed",
                                [](const AnimSpeed& row) { return AnimSpeedKey(row.targetId, row.name); }) {}

    // Without a row the speed is 1.
    float GetAnimSpeed(int characterId, std::string_view animName) const {
        const AnimSpeed* row = Find({characterId, animName});
        return row ? row->speed : 1;
    }
};

}  // namespace Olvo::Master
