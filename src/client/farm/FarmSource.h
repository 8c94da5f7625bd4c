#pragma once
// What the farm that is shown is built from: the player's services, or the records that were fetched for a visit.

#include <vector>

#include "rules/records/CollectionRecords.h"
#include "rules/records/FarmRecords.h"

namespace Olvo {

namespace Master {
struct Expansion;
}

struct VisitedFarm {
    int userId = 0;
    Rec<UserData::FarmData> farm;  // null: it is private or made by a newer game, and stays empty
    Rec<UserData::FacilityList> facilities;
    Rec<UserData::CostumeList> costumes;
};

namespace FarmSource {

void SetVisited(VisitedFarm visited);  // before the visit begins
const VisitedFarm& Visited();

const List<Rec<UserData::TileData>>& Tiles();
std::vector<const Master::Expansion*> Unexpanded();  // blocks still to be bought
bool IsExpanded(int expansionId);
Rec<UserData::FacilityData> GetFacility(int facilityId);  // null when there is none
std::vector<int> SelectedCostumes(int characterId);       // that it may wear

}  // namespace FarmSource
}  // namespace Olvo
