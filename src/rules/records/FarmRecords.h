#pragma once
// The farm's grid, its facilities and what they produce.

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::UserData {

struct FacilitySlotData {
    int32_t itemId = 0;  // 0: the slot is empty
    int64_t startTime = 0;
    int64_t endTime = 0;
    FIELDS(FacilitySlotData, itemId, startTime, endTime)
};

// One placed facility of any kind: fields use the crop members, huts and factories the slots.
struct FacilityData {
    int32_t cropId = 0;  // 0 or less: nothing grows here
    int64_t cropStartTime = 0;
    int64_t cropEndTime = 0;
    int64_t buildStartTime = 0;
    int64_t buildEndTime = 0;
    bool buildCompleted = false;
    int32_t slotExpansionCount = 0;
    List<int32_t> showcases = List<int32_t>::Empty();  // finished products that wait to be collected
    List<Rec<FacilitySlotData>> slots;
    FIELDS(FacilityData, cropId, cropStartTime, cropEndTime, buildStartTime, buildEndTime, buildCompleted,
           slotExpansionCount, showcases, slots)
};

struct FacilityList {
    Map<Rec<FacilityData>> facilities;
    FIELDS(FacilityList, facilities)
};

struct TileData {
    int32_t x = 0;
    int32_t y = 0;
    int32_t decoId = 0;
    bool flip = false;
    int32_t facilityId = 0;  // 0: a plain decoration
    FIELDS(TileData, x, y, decoId, flip, facilityId)
};

struct FarmData {
    List<int32_t> expansion;  // ids of the opened areas
    List<Rec<TileData>> tiles;
    FIELDS(FarmData, expansion, tiles)
};

// A timed boost.
struct SpecialItemStatus {
    int64_t endTime = 0;
    int32_t itemId = 0;
    int64_t startTime = 0;
    bool isUsed = false;
    FIELDS(SpecialItemStatus, endTime, itemId, startTime, isUsed)
};

struct SpecialItemStatusData {
    Map<Rec<SpecialItemStatus>> statusList = Map<Rec<SpecialItemStatus>>::Empty();
    FIELDS(SpecialItemStatusData, statusList)
};

}  // namespace Olvo::UserData
