#pragma once
// What all building sites share.

#include <functional>

#include "client/farm/overlays/UiFarmProgress.h"

namespace Olvo {

class FacilityDeco;

namespace BuildingManager {

void Complete(int facilityId, std::function<void()> onExcuted);  // the house is opened
UiFarmProgress::ProgressData CreateBuildProgressData(FacilityDeco& facilityDeco);

}  // namespace BuildingManager
}  // namespace Olvo
