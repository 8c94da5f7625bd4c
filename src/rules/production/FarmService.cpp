/*
 * Finds how many copies stand on the farm by walking the tiles of the received farm record anew on
 * each call.
 */
#include "rules/production/FarmService.h"

#include "rules/Services.h"
#include "rules/userdata/UserDocuments.h"
#include "rules/userdata/UserGameDataService.h"

namespace Olvo {

namespace {

struct State {
    Rec<UserData::FarmData> farm;
};
ServiceState<State> state;

Receives<UserData::UserData1> receive(UserData1Place::FARM, [](UserData::UserData1& data) { state->farm = data.farmData; });

}  // namespace

int FarmService::CountFarmDeco(int decoId) {
    int count = 0;
    // A match adds 1, anything else 0: tiles with decoId 5, 7, 5 give 2 for 5.
    for (const Rec<UserData::TileData>& tile : state->farm->tiles) count += tile->decoId == decoId;
    return count;
}

}  // namespace Olvo
