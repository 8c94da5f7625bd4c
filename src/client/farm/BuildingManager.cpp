/*
 * Joins the building rules to what the farm shows. Complete finishes a building and reports it;
 * CreateBuildProgressData packs times, texts and callbacks for the progress display, which can
 * then shorten the work without knowing about facilities.
 */
#include "client/farm/BuildingManager.h"

#include "client/farm/decos/FacilityDeco.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/AttributionManager.h"
#include "rules/work/BuildingFacilityService.h"

namespace Olvo {

// onExcuted is handed on, not called here. An id without a row in the Facility table is still
// passed to the service, but no event is sent.
void BuildingManager::Complete(int facilityId, std::function<void()> onExcuted) {
    BuildingFacilityService::Complete(facilityId, std::move(onExcuted));
    if (const Master::Facility* facility = MasterDataManager::Facility.FindById(facilityId))
        AttributionManager::SendFacilityBuildCompleteEvent(facility->decoId,
                                                           FarmService::CountFarmDeco(facility->decoId));
}

UiFarmProgress::ProgressData BuildingManager::CreateBuildProgressData(FacilityDeco& deco) {
    // The shortening callbacks copy this id, so they do not depend on the deco still being there.
    const int id = deco.FacilityId();
    const Rec<UserData::FacilityData> record = deco.GetFacilityData();
    UiFarmProgress::ProgressData data;
    data.titleText = MasterDataManager::Localize.GetText("farm_staus_build_name",
                                                         MasterDataManager::Localize.GetDecoName(deco.DecoId()));
    data.startTime = record->buildStartTime;
    data.endTime = record->buildEndTime;
    data.adType = AdUtil::Type::SHORTEN_BUILD;
    data.targetTransform = &deco.GetNode();
    data.jewelShortenAction = [id] { return BuildingFacilityService::Shorten(id); };
    data.videoShortenAction = [id](int64_t watchTime) { BuildingFacilityService::ShortenByVideo(id, watchTime); };
    // The deco may be gone by the time the display closes, so it is held by a Ref that is tested
    // first.
    data.onClose = [site = Ref<FacilityDeco>(&deco)] {
        if (!site) return;
        site->DestroySelectTile();
        site->ChangeBuildUi();
    };
    return data;
}

}  // namespace Olvo
