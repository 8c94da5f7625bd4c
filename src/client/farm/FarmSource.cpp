#include "client/farm/FarmSource.h"

#include "rules/master/MasterRecords.h"
#include "rules/production/CostumeListService.h"
#include "rules/production/FacilityService.h"
#include "rules/production/FarmService.h"

namespace Olvo {

const List<Rec<UserData::TileData>>& FarmSource::Tiles() { return FarmService::GetTileData(); }
std::vector<const Master::Expansion*> FarmSource::Unexpanded() { return FarmService::GetUnexpandedList(); }
bool FarmSource::IsExpanded(int expansionId) { return FarmService::IsExpanded(expansionId); }
Rec<UserData::FacilityData> FarmSource::GetFacility(int facilityId) { return FacilityService::GetFacility(facilityId); }

std::vector<int> FarmSource::SelectedCostumes(int characterId) {
    std::vector<int> ids;
    for (const Master::Costume* costume : CostumeListService::GetSelectedCharacterCostume(characterId)) ids.push_back(costume->id);
    return ids;
}

}  // namespace Olvo
