#pragma once

namespace Olvo {

namespace UserData {
struct SocialFarmData;
}

// Another player's farm is checked once, where it enters: what has no row in the tables, lies beside the grid or has
// an impossible number is left out with a warning. Afterwards no part of it is null.
void CheckVisitedFarm(UserData::SocialFarmData& farm);

}  // namespace Olvo
