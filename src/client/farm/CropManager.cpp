/*
 * Judges a field's crop by comparing the start and end times in its record with the device clock,
 * and keeps no state of its own. For a planted field, state and progress agree on the moment of
 * ripeness: when the clock reaches cropEndTime. The data for the progress display is filled from
 * the same record.
 */
#include "client/farm/CropManager.h"

#include <algorithm>

#include "base/DateTimeUtil.h"
#include "client/farm/decos/CropDeco.h"
#include "rules/master/MasterDataManager.h"
#include "rules/work/FieldService.h"

namespace Olvo {

CropState CropManager::GetState(const UserData::FacilityData& facility) {
    if (facility.cropId <= 0) return CropState::NONE;
    return DateTimeUtil::DeviceUnixTime() < facility.cropEndTime ? CropState::GROWING : CropState::COMPLETE;
}

float CropManager::GetProgress(const UserData::FacilityData& facility) {
    return GetProgress(facility, DateTimeUtil::DeviceUnixTime());
}

float CropManager::GetProgress(const UserData::FacilityData& facility, int64_t now) {
    const double whole = GetCompleateTime(facility);
    // From 1000 to 5000, a clock of 2000 gives 1000 / 4000 = 0.25. A span of zero or less counts
    // as finished, which also avoids dividing by zero; a start still to come is clamped to 0.
    if (whole <= 0 || now >= facility.cropEndTime) return 1;
    return std::clamp(float((double(now) - double(facility.cropStartTime)) / whole), 0.0f, 1.0f);
}

bool CropManager::IsPlanted(const Rec<UserData::FacilityData>& facility) { return facility && facility->cropId > 0; }

// Another player's farm may hold any times.
double CropManager::GetCompleateTime(const UserData::FacilityData& facility) {
    return double(facility.cropEndTime) - double(facility.cropStartTime);
}

FarmProgressData CropManager::CreateCropProgressData(CropDeco& cropDeco) {
    const Rec<UserData::FacilityData> record = cropDeco.GetFacilityData();
    FarmProgressData data;
    data.titleText = MasterDataManager::Localize.GetText("farm_staus_create_name",
                                                         MasterDataManager::Localize.GetItemName(record->cropId));
    data.startTime = record->cropStartTime;
    data.endTime = record->cropEndTime;
    data.targetTransform = &cropDeco.GetNode();
    // Takes the id, so it works without the field object; onClose needs the object and tests its
    // Ref first.
    data.jewelShortenAction = [id = cropDeco.FacilityId()] { return FieldService::ShortenGrowth(id); };
    data.onClose = [field = Ref<CropDeco>(&cropDeco)] {
        if (field) field->DestroySelectTile();
    };
    return data;
}

}  // namespace Olvo
