#pragma once

#include "base/Event.h"
#include "base/Types.h"
#include "rules/records/FarmRecords.h"

namespace Olvo::Master {
struct Deco;
struct Facility;
struct Item;
}  // namespace Olvo::Master

namespace Olvo {

// The player's fields, huts and factories, by their id. Each stands on the farm at most once.
class FacilityService {
public:
    using Facilities = Map<Rec<UserData::FacilityData>>;

    static constexpr int TYPE_FIELD = 1;
    static constexpr int TYPE_ANIMAL = 3;
    static constexpr int TYPE_RESERVED = 4;  // a factory with a queue
    static bool IsBuilding(int type) { return type == TYPE_ANIMAL || type == TYPE_RESERVED; }

    // What a production popup shows of a hut or factory.
    struct ProductionData {
        List<int32_t> showcaseItems;  // finished, oldest first
        List<Rec<UserData::FacilitySlotData>> slots;
    };

    static inline Event<int> OnPlaced;          // facility id
    static inline Event<> OnFacilitiesUpdated;  // the server has changed running productions

    static const Facilities& GetFacilities();
    static Rec<UserData::FacilityData> GetFacility(int facilityId);  // null when it is not placed
    static bool Contains(int facilityId);
    static int GetFacilityType(int facilityId);  // 0: no such facility
    static bool HasUnusedUnlockedFacility();

    // For the reminders: 0 when nothing is under way.
    static int64_t GetLastCropCompleteTime();
    static int64_t GetLastSlotCompleteTime(int decoId);
    static int64_t GetLastReservedFactoryCompleteTime();

    // Finished products leave their slots for the showcase, behind those already there.
    static void MoveFinishedToShowcase(UserData::FacilityData& facility, int64_t now);

    static Rec<UserData::FacilityData> PutField(const Master::Facility& facility);
    static Rec<UserData::FacilityData> StartBuild(const Master::Facility& facility, int64_t buildStartTime);
    static void FinishBuild(int facilityId, UserData::FacilityData& data);  // it gets its first, empty slots
    static void UpdateFacilitiesValue(const Facilities& changed);

    // Seconds that an item takes on a decoration now.
    static int GetProductionTime(const Master::Deco& deco, const Master::Item& item, int64_t now);

    static void TutorialBuildStart(const Master::Facility& facility);
};

// The facilities of some types: others answer null.
class FilteredFacilities {
public:
    using TypeCondition = bool (*)(int type);
    constexpr explicit FilteredFacilities(TypeCondition typeCondition) : typeCondition(typeCondition) {}

    Rec<UserData::FacilityData> operator[](int facilityId) const {
        if (!typeCondition(FacilityService::GetFacilityType(facilityId))) return nullptr;
        return FacilityService::GetFacility(facilityId);
    }

private:
    TypeCondition typeCondition;
};

}  // namespace Olvo
