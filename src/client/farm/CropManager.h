#pragma once
// What all fields share.

#include "client/farm/overlays/FarmProgressData.h"
#include "rules/records/FarmRecords.h"

namespace Olvo {

class CropDeco;

enum class CropState { NONE = 0, GROWING = 1, COMPLETE = 2 };

namespace CropManager {

CropState GetState(const UserData::FacilityData& facility);
float GetProgress(const UserData::FacilityData& facility);  // 0 to 1
float GetProgress(const UserData::FacilityData& facility, int64_t unixTime);
bool IsPlanted(const Rec<UserData::FacilityData>& facility);
double GetCompleateTime(const UserData::FacilityData& facility);  // milliseconds from sowing to harvest

FarmProgressData CreateCropProgressData(CropDeco& cropDeco);

}  // namespace CropManager
}  // namespace Olvo
