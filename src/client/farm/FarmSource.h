#pragma once
// What the farm that is shown is built from.

#include <vector>

#include "rules/userdata/FarmRecords.h"

namespace Olvo {

namespace Master { struct Expansion; }

namespace FarmSource {

const List<Rec<UserData::TileData>>& Tiles();
std::vector<const Master::Expansion*> Unexpanded();         // blocks still to be bought
bool IsExpanded(int expansionId);
Rec<UserData::FacilityData> GetFacility(int facilityId);    // null when there is none
std::vector<int> SelectedCostumes(int characterId);         // that it may wear

}  // namespace FarmSource
}  // namespace Olvo
