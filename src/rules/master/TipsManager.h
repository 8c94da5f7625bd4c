#pragma once

#include "base/Random.h"
#include "rules/master/TableManagers.h"

namespace Olvo::Master {

class TipsManager : public ArrayDataManager<Tips> {
public:
    TipsManager() : ArrayDataManager("Tips") {}

    // Null when there are none.
    const Tips* GetRandom() const {
        return GetRows().empty() ? nullptr : &GetRows()[Random::Range(0, int32_t(GetRows().size()))];
    }
};

}  // namespace Olvo::Master
