#include "client/farm/ProductionManager.h"

#include <algorithm>

#include "base/DateTimeUtil.h"
#include "client/farm/FacilityDeco.h"
#include "client/farm/FarmSource.h"

namespace Olvo {

void ProductionManager::AddFacilityDeco(FacilityDeco& facilityDeco) {
    const List<int32_t>& waiting = FarmSource::GetFacility(facilityDeco.FacilityId())->showcases;
    facilityDeco.AddCompleteItem(std::vector<int>(waiting.begin(), waiting.end()));
}

bool ProductionManager::IsProduction(const FacilityDeco& facilityDeco) const {
    const Rec<UserData::FacilityData> data = FarmSource::GetFacility(facilityDeco.FacilityId());
    const int64_t now = DateTimeUtil::DeviceUnixTime();
    return std::ranges::any_of(data->slots, [&](const auto& slot) { return slot->itemId > 0 && slot->endTime > now; });
}

}  // namespace Olvo
