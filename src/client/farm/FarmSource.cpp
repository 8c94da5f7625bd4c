#include "client/farm/FarmSource.h"

#include <algorithm>
#include <set>

#include "client/farm/FarmManager.h"
#include "rules/collections/CostumeListService.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

static VisitedFarm& Guest() {
    static auto* visited = new VisitedFarm();
    return *visited;
}

void FarmSource::SetVisited(VisitedFarm visited) { Guest() = std::move(visited); }
const VisitedFarm& FarmSource::Visited() { return Guest(); }

const List<Rec<UserData::TileData>>& FarmSource::Tiles() {
    return FarmManager::IsFriendFarm() ? Guest().farm->tiles : FarmService::GetTileData();
}

std::vector<const Master::Expansion*> FarmSource::Unexpanded() {
    if (!FarmManager::IsFriendFarm()) return FarmService::GetUnexpandedList();
    const List<int32_t>& open = Guest().farm->expansion;
    return MasterDataManager::Expansion.GetUnexpanded(std::set<int>(open.begin(), open.end()));
}

bool FarmSource::IsExpanded(int expansionId) {
    if (!FarmManager::IsFriendFarm()) return FarmService::IsExpanded(expansionId);
    return std::ranges::count(Guest().farm->expansion, expansionId) > 0;
}

Rec<UserData::FacilityData> FarmSource::GetFacility(int facilityId) {
    if (!FarmManager::IsFriendFarm()) return FacilityService::GetFacility(facilityId);
    return Guest().facilities->facilities.Get(facilityId);
}

std::vector<int> FarmSource::SelectedCostumes(int characterId) {
    std::vector<int> ids;
    if (!FarmManager::IsFriendFarm()) {
        for (const Master::Costume* costume : CostumeListService::GetSelectedCharacterCostume(characterId))
            ids.push_back(costume->id);
        return ids;
    }
    for (const Master::Costume* costume : MasterDataManager::Costume.GetCostumeByCharaId(characterId))
        if (std::ranges::count(Guest().costumes->selectedCostumes, costume->id)) ids.push_back(costume->id);
    return ids;
}

}  // namespace Olvo
