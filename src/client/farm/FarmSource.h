#pragma once

#include <vector>

#include "rules/records/FarmRecords.h"

namespace Olvo {

namespace Master {
struct Expansion;
}
namespace UserData {
struct SocialFarmData;
}

// What one farm is built from and goes on asking: the player's services, or the records fetched for a visit. During a
// visit both farms live, so nothing on a farm asks which of them is shown.
class FarmSource {
public:
    FarmSource() = default;  // the player's
    explicit FarmSource(Rec<UserData::SocialFarmData> visited) : visited(std::move(visited)) {}

    const List<Rec<UserData::TileData>>& Tiles() const;
    std::vector<const Master::Expansion*> GetUnexpandedList() const;  // blocks still to be bought
    bool IsExpanded(int expansionId) const;
    Rec<UserData::FacilityData> GetFacility(int facilityId) const;  // null when there is none
    std::vector<int> SelectedCostumes(int characterId) const;       // that it may wear

private:
    Rec<UserData::SocialFarmData> visited;
};

}  // namespace Olvo
