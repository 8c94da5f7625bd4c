/*
 * Repairs a visited farm in place, so that code behind it can read the farm without checks of its
 * own. Absent records are replaced by new ones, unsound list entries are removed or emptied, and
 * negative times become zero. The facility list is made present before the tiles, because a tile
 * is judged by the records in that list.
 */
#include "rules/people/VisitedFarmCheck.h"

#include <algorithm>
#include <set>

#include "base/Log.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/records/SocialRecords.h"

namespace Olvo {

namespace {

constexpr int MOST_TRAINS = 3, MOST_CARGO_SLOTS = 64;

template <class T>
T& Present(Rec<T>& record) {
    if (!record) record = Rec<T>::New();
    return *record;
}

template <class T, class IsSound>
void KeepSound(List<T>& list, const char* what, IsSound isSound) {
    const size_t count = std::erase_if(list, [&](const T& entry) { return !isSound(entry); });
    if (count > 0) Log::Warning("left out of the visited farm: ", count, " ", what);
}

bool IsKnownItem(int itemId) { return MasterDataManager::Item.ContainsKey(itemId); }

// Differences of times that are not negative can't overflow.
void LiftTimes(std::initializer_list<int64_t*> times) {
    for (int64_t* time : times) *time = std::max<int64_t>(0, *time);
}

void CheckFacility(UserData::FacilityData& facility) {
    if (!IsKnownItem(facility.cropId)) facility.cropId = 0;
    LiftTimes({&facility.cropStartTime, &facility.cropEndTime, &facility.buildStartTime, &facility.buildEndTime});
    std::erase_if(facility.showcases, [](int itemId) { return !IsKnownItem(itemId); });
    for (Rec<UserData::FacilitySlotData>& slot : facility.slots) {
        // An unsound slot is emptied instead of erased, so the slots after it keep their
        // positions.
        if (!IsKnownItem(slot->itemId)) slot = Rec<UserData::FacilitySlotData>::New();
        LiftTimes({&slot->startTime, &slot->endTime});
    }
}

// A deco of facilityType 0 needs only a row and a place on the grid. For others the facility's row
// must point back to the same deco, and the farm must hold a record of that facility.
bool IsSoundTile(const UserData::TileData& tile, const UserData::FacilityList& records) {
    const Master::Deco* deco = MasterDataManager::Deco.FindById(tile.decoId);
    if (!deco || !FarmService::IsOnGrid(tile.decoId, tile.x, tile.y)) return false;
    if (deco->facilityType == 0) return true;
    const Master::Facility* facility = MasterDataManager::Facility.FindById(tile.facilityId);
    return facility && facility->decoId == deco->id && records.facilities.Has(tile.facilityId);
}

void CheckStation(UserData::StationData& station) {
    LiftTimes({&Present(station.station).unlockTime});
    std::set<int> tracks;
    KeepSound(station.trains, "trains", [&](const Rec<UserData::TrainData>& train) {
        // The insert comes last, so a train that fails an earlier test doesn't occupy its index.
        // Of two sound trains with index 1 only one stays. The loop below relies on null trains
        // being gone.
        return train && train->index >= 0 && train->index < MOST_TRAINS && tracks.insert(train->index).second;
    });
    for (const Rec<UserData::TrainData>& train : station.trains) {
        LiftTimes({&train->arrivalTime, &train->departureTime});
        // A new set for each train: two trains may both use slot 0, one train can't use it twice.
        std::set<int> places;
        KeepSound(train->items, "cargo slots", [&](const Rec<UserData::TrainItem>& slot) {
            return IsKnownItem(slot->itemId) && slot->itemCount > 0 && slot->index >= 0 &&
                   slot->index < MOST_CARGO_SLOTS && places.insert(slot->index).second;
        });
    }
}

}  // namespace

void CheckVisitedFarm(UserData::SocialFarmData& farm) {
    Present(farm.coreData);
    Present(farm.eventHistoryData);
    UserData::FacilityList& records = Present(farm.facilityList);
    for (auto& [id, facility] : records.facilities) CheckFacility(Present(facility));
    KeepSound(Present(farm.farmData).tiles, "tiles",
              [&](const Rec<UserData::TileData>& tile) { return IsSoundTile(*tile, records); });
    CheckStation(Present(farm.stationData));
}

}  // namespace Olvo
