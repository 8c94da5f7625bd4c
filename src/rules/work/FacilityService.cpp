/*
 * Holds the player's facilities and answers questions about them: their type, when their work ends
 * and how long an item takes. Records are placed for new fields and buildings, replaced by updates
 * from the server, and handed out as shared handles that the other services change directly. A
 * building gets its slots when its construction is finished, and finished products move from there
 * to the showcase. The loops here read facilities without a null check, so null entries are kept
 * out where data arrives.
 */
#include "rules/work/FacilityService.h"

#include <algorithm>

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "rules/Services.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/DecoBonusService.h"
#include "rules/work/ReservedProductionService.h"

namespace Olvo {

using UserData::FacilityData;

namespace {

struct FacilityState {
    // Starts as an empty list, so that lookups work before user data has come.
    Rec<UserData::FacilityList> entity = Rec<UserData::FacilityList>::New();
};
ServiceState<FacilityState> facilityState;

Receives<UserData::UserData1> receiveFacility(UserData1Place::FACILITIES, [](UserData::UserData1& data) {
    facilityState->entity = data.facilityList;
    // The ids are gathered first and removed afterwards, because removing entries while walking
    // through the map could upset the walk.
    std::vector<int> empty;
    for (const auto& [id, facility] : facilityState->entity->facilities)
        if (facility.IsNull()) empty.push_back(id);
    for (const int id : empty) {
        Log::Warning("The facility ", id, " came empty");
        facilityState->entity->facilities.Remove(id);
    }
});

Rec<FacilityData> Place(int facilityId, Rec<FacilityData> data) {
    // Stored before the event is raised, so that a listener who looks up the id finds the new
    // record. An earlier record under that id is replaced.
    facilityState->entity->facilities[facilityId] = data;
    FacilityService::OnPlaced.Raise(facilityId);
    return data;
}

// The latest slot end among the facilities whose id is wanted, or 0 without any. Ends are not
// compared with the present, so one already past can be the answer.
template <class Wanted>
int64_t GetLastSlotEnd(Wanted wanted) {
    int64_t last = 0;
    for (const auto& [id, facility] : facilityState->entity->facilities) {
        if (!wanted(id)) continue;
        for (const auto& slot : facility->slots) last = std::max(last, slot->endTime);
    }
    return last;
}

}  // namespace

const FacilityService::Facilities& FacilityService::GetFacilities() { return facilityState->entity->facilities; }

Rec<FacilityData> FacilityService::GetFacility(int facilityId) { return GetFacilities().Get(facilityId); }

bool FacilityService::Contains(int facilityId) { return GetFacilities().Has(facilityId); }

// The type belongs to the decoration that the facility is built from, hence two lookups. If either
// fails the answer is 0, which matches none of the TYPE constants, so FilteredFacilities gives
// null for it.
int FacilityService::GetFacilityType(int facilityId) {
    const Master::Facility* facility = MasterDataManager::Facility.FindById(facilityId);
    const Master::Deco* deco = facility ? MasterDataManager::Deco.FindById(facility->decoId) : nullptr;
    return deco ? deco->facilityType : 0;
}

bool FacilityService::HasUnusedUnlockedFacility() {
    const int level = CoreDataService::GetLevel();
    for (const Master::Facility* facility : MasterDataManager::Facility.GetValues())
        if (facility->unlockLv <= level && !Contains(facility->id)) return true;
    return false;
}

int64_t FacilityService::GetLastCropCompleteTime() {
    int64_t last = 0;
    for (const auto& [id, facility] : GetFacilities()) last = std::max(last, facility->cropEndTime);
    return last;
}

// Several facilities may share one decoration; the latest end among them counts.
int64_t FacilityService::GetLastSlotCompleteTime(int decoId) {
    return GetLastSlotEnd([decoId](int id) {
        const Master::Facility* facility = MasterDataManager::Facility.FindById(id);
        return facility && facility->decoId == decoId;
    });
}

int64_t FacilityService::GetLastReservedFactoryCompleteTime() {
    return GetLastSlotEnd([](int id) { return GetFacilityType(id) == TYPE_RESERVED; });
}

void FacilityService::MoveFinishedToShowcase(FacilityData& facility, int64_t now) {
    // A 0 stands for no item, so such places are dropped and the later ones move up.
    std::erase(facility.showcases, 0);
    for (Rec<UserData::FacilitySlotData>& slot : facility.slots) {
        // A product is finished when its end is reached: at 5000, an end of 5000 moves and one of
        // 5001 stays. Several that finish in one sweep are added in the order of their slots.
        if (slot->itemId > 0 && slot->endTime > now) continue;
        if (slot->itemId > 0) facility.showcases.push_back(slot->itemId);
        // This puts a new record in the list. A handle on the old slot taken before the sweep no
        // longer belongs to the facility.
        slot = Rec<UserData::FacilitySlotData>::New();  // an empty one may have the times of a shortened queue
    }
}

Rec<FacilityData> FacilityService::PutField(const Master::Facility& facility) {
    return Place(facility.id, Rec<FacilityData>::New());
}

Rec<FacilityData> FacilityService::StartBuild(const Master::Facility& facility, int64_t buildStartTime) {
    auto data = Rec<FacilityData>::New();
    data->buildStartTime = buildStartTime;
    if (TutorialService::IsProcessing()) data->buildEndTime = NEVER;  // the script sets the times
    else data->buildEndTime = DateTimeUtil::AddSecondsTime(buildStartTime, std::max(facility.buildTime, 0));
    // A build time of 0 or less gives an end equal to the start, and the building is finished at
    // once. This comes before Place, so that listeners already see it with its slots.
    if (data->buildEndTime == buildStartTime) FinishBuild(facility.id, *data);
    return Place(facility.id, data);
}

// Any type but an animal hut takes the slot count for factories. Slots that were there before are
// discarded, so the caller must make sure that the building is not completed yet.
void FacilityService::FinishBuild(int facilityId, FacilityData& data) {
    const bool isHut = GetFacilityType(facilityId) == TYPE_ANIMAL;
    const int count =
        MasterDataManager::Setting.GetIntValue(isHut ? "prod_initial_animal_slot" : "prod_initial_reserved_slot");
    data.buildCompleted = true;
    data.slots = List<Rec<UserData::FacilitySlotData>>::Empty();
    // Each slot needs a record of its own, or a change to one would show in the others.
    for (int i = 0; i < count; i++) data.slots.push_back(Rec<UserData::FacilitySlotData>::New());
}

void FacilityService::UpdateFacilitiesValue(const Facilities& changed) {
    // Facilities that are not in the map stay as they are. The event follows once, after the last
    // of them is stored.
    for (const auto& [id, facility] : changed)
        if (!facility.IsNull()) facilityState->entity->facilities[id] = facility;
    OnFacilitiesUpdated.Raise();
}

int FacilityService::GetProductionTime(const Master::Deco& deco, const Master::Item& item, int64_t now) {
    // Fields and huts share the decoration bonus, factories have their own reckoning, and other
    // types take the plain time of the item.
    switch (deco.facilityType) {
        case TYPE_FIELD:
        case TYPE_ANIMAL: return DecoBonusService::GetProductionTime(item.time, now).seconds;
        case TYPE_RESERVED: return ReservedProductionService::GetProductionTime(item, now).seconds;
        default: return item.time;
    }
}

void FacilityService::TutorialBuildStart(const Master::Facility& facility) {
    // The facility must have been placed by StartBuild before; its endless build time gets a real
    // end here.
    const Rec<FacilityData> data = GetFacility(facility.id);
    data->buildStartTime = Clock::DeviceNow();
    data->buildEndTime = DateTimeUtil::AddSecondsTime(data->buildStartTime, facility.buildTime);
}

}  // namespace Olvo
