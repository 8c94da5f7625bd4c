/*
 * Keeps the level table and the highest level id in it, which is 0 while there are no rows.
 */
#pragma once

#include <algorithm>

#include "rules/master/TableManagers.h"

namespace Olvo::Master {

class LevelManager : public IdEnabledDataManager<Level> {
public:
    LevelManager() : IdEnabledDataManager("Level") {}
    int GetMaxLevel() const { return maxLevel; }

protected:
    void OnInitialized() override {
        // Starts again from 0 so that a refill can also lower the maximum.
        maxLevel = 0;
        for (const Level* level : GetValues()) maxLevel = std::max(maxLevel, int(level->id));
    }

private:
    int maxLevel = 0;
};

}  // namespace Olvo::Master
