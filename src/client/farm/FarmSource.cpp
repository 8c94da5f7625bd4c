#include "client/farm/FarmSource.h"

#include <algorithm>
#include <set>

#include "rules/Services.h"
#include "rules/master/MasterDataManager.h"
#include "rules/userdata/UserDocuments.h"
#include "rules/userdata/UserGameDataService.h"

namespace Olvo {

namespace {

struct State {
    Rec<UserData::FarmData> farm;
    Rec<UserData::FacilityList> facilities;
    Rec<UserData::CostumeList> costumes;
    std::set<int> expanded;
};
ServiceState<State> state;

Receives<UserData::UserData1> receive(UserData1Place::SYNC, [](UserData::UserData1& data) {
    state->farm = data.farmData;
    state->facilities = data.facilityList;
    state->costumes = data.costumeList;
    state->expanded = {data.farmData->expansion.begin(), data.farmData->expansion.end()};
});

}  // namespace

const List<Rec<UserData::TileData>>& FarmSource::Tiles() { return state->farm->tiles; }
std::vector<const Master::Expansion*> FarmSource::Unexpanded() { return MasterDataManager::Expansion.GetUnexpanded(state->expanded); }
bool FarmSource::IsExpanded(int id) { return state->expanded.contains(id); }
Rec<UserData::FacilityData> FarmSource::GetFacility(int id) { return state->facilities->facilities.Get(id); }

std::vector<int> FarmSource::SelectedCostumes(int characterId) {
    std::vector<int> selected;
    for (const Master::Costume* costume : MasterDataManager::Costume.GetCostumeByCharaId(characterId))
        if (std::ranges::count(state->costumes->selectedCostumes, costume->id)) selected.push_back(costume->id);
    return selected;
}

}  // namespace Olvo
