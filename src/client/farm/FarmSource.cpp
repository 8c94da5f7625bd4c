/*
 * Answers the same questions about a farm whether it is the player's or a visited one. With
 * visited set, the answers come from that loaded record; without it, from the services that hold
 * the player's own data. Code that builds a farm can thus use one path for both.
 */
#include "client/farm/FarmSource.h"

#include <set>

#include "rules/collections/CostumeListService.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/records/SocialRecords.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

const List<Rec<UserData::TileData>>& FarmSource::Tiles() const {
    return visited ? visited->farmData->tiles : FarmService::GetTileData();
}

// The visited record lists only the opened expansions, so their ids are handed to the master table
// to get the remaining ones.
std::vector<const Master::Expansion*> FarmSource::GetUnexpandedList() const {
    if (!visited) return FarmService::GetUnexpandedList();
    const List<int32_t>& open = visited->farmData->expansion;
    return MasterDataManager::Expansion.GetUnexpanded(std::set<int>(open.begin(), open.end()));
}

bool FarmSource::IsExpanded(int expansionId) const {
    return visited ? visited->farmData->expansion.Has(expansionId) : FarmService::IsExpanded(expansionId);
}

Rec<UserData::FacilityData> FarmSource::GetFacility(int facilityId) const {
    return visited ? visited->facilityList->facilities.Get(facilityId) : FacilityService::GetFacility(facilityId);
}

std::vector<int> FarmSource::SelectedCostumes(int characterId) const {
    std::vector<int> ids;
    if (!visited) {
        for (const Master::Costume* costume : CostumeListService::GetSelectedCharacterCostume(characterId))
            ids.push_back(costume->id);
        return ids;
    }
    // Walks the character's own costumes, because selectedCostumes isn't looked up by character:
    // of costumes 1, 2 and 3 with 2 selected, only 2 is returned.
    for (const Master::Costume* costume : MasterDataManager::Costume.GetCostumeByCharaId(characterId))
        if (visited->selectedCostumes.Has(costume->id)) ids.push_back(costume->id);
    return ids;
}

}  // namespace Olvo
