#include "rules/master/MasterRecords.h"

#include <algorithm>

#include "base/JsonType.h"
#include "base/Log.h"

JSON_TYPE(Olvo::Master::MasterJSON)
JSON_TYPE(Olvo::Master::MasterRows<Olvo::Master::Tips>)

namespace Olvo::Master {

std::array<float, 4> CharaTalk::GetBgColor() const {
    std::array<float, 4> color{1, 1, 1, 1};     // a channel that is missing is full
    for (size_t i = 0; i < 3 && i < bgColor.size(); i++) color[i] = float(std::clamp(bgColor[i], 0, 255)) / 255;
    return color;
}

bool NikakudoriStageData::HasBoard() const {
    if (data.size() == 8 * 12) return true;
    Log::Warning("The fishing stage ", id, " has ", data.size(), " cells");
    return false;
}

}  // namespace Olvo::Master
