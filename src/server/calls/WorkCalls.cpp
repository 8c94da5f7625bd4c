// Buildings, boosts, and the batches of small actions.

#include <algorithm>

#include "base/DateTimeUtil.h"
#include "rules/api/BonusMessages.h"
#include "rules/api/ProductionMessages.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/work/AnimalProductionService.h"
#include "rules/work/BuildingFacilityService.h"
#include "rules/work/FacilityService.h"
#include "rules/work/ReservedProductionService.h"
#include "rules/work/SpecialItemService.h"
#include "server/Call.h"
#include "server/farms/Farms.h"
#include "server/play/Actions.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

using UserData::FacilityData;

// --- Buildings ---

static Rec<FacilityData> FindFacility(Call& call, int facilityId) {
    return call.Mine().farm->facilityList->facilities.Get(facilityId);
}

template <class Reply>
static Reply Show(const FacilityData& facility) {
    Reply reply;
    reply.buildCompleted = facility.buildCompleted;
    reply.buildStartTime = facility.buildStartTime;
    reply.buildEndTime = facility.buildEndTime;
    reply.cropId = facility.cropId;
    reply.cropStartTime = facility.cropStartTime;
    reply.cropEndTime = facility.cropEndTime;
    reply.showcases = facility.showcases;
    reply.slotExpansionCount = facility.slotExpansionCount;
    reply.slots = facility.slots;
    return reply;
}

static void PlayBuild(const ProductionFacilityCreateApi& request) {
    const Master::Facility* row = MasterDataManager::Facility.FindById(request.facilityId);
    if (row && FarmService::HasRoom(row->decoId, request.x, request.y))
        FarmService::Add(request.x, request.y, row->decoId, request.flip);
}

static ProductionFacilityCreateApiResponse Build(Call& call, const ProductionFacilityCreateApi& request) {
    const Master::Facility* row = MasterDataManager::Facility.FindById(request.facilityId);
    if (!row) return call.Refuse(400);
    FacilityData facility;
    facility.buildStartTime = request.createdAt;
    facility.buildEndTime = DateTimeUtil::AddSecondsTime(request.createdAt, row->buildTime);
    facility.buildCompleted = row->buildTime == 0;
    facility.slots.SetGiven();
    return Show<ProductionFacilityCreateApiResponse>(facility);
}

static void PlayComplete(const ProductionFacilityCompleteApi& request) {
    if (Player::IsOver(FacilityService::GetFacility(request.facilityId)->buildEndTime))
        BuildingFacilityService::Complete(request.facilityId);
}

static SessionResponse Complete(Call& call, const ProductionFacilityCompleteApi& request) {
    if (!FindFacility(call, request.facilityId)) return call.Refuse(400);
    return {};
}

static void PlayShorten(const ProductionFacilityShortenApi& request) {
    BuildingFacilityService::Shorten(request.facilityId);
}

static void PlayVideo(const ProductionFacilityShortenByVideoApi& request) {
    BuildingFacilityService::ShortenByVideo(request.facilityId, request.shortenedAt);
}

template <class Request>
static ProductionFacilityShortenApiResponse ShortenBuilding(Call& call, const Request& request) {
    const Rec<FacilityData> facility = FindFacility(call, request.facilityId);
    if (!facility) return call.Refuse(400);
    auto reply = Show<ProductionFacilityShortenApiResponse>(*facility);
    reply.buildEndTime = std::min(reply.buildEndTime, request.shortenedAt);
    return reply;
}

static void PlayAddPen(const ProductionAnimalExpandApi& request) {
    AnimalProductionService::AddSlot(request.facilityId);
}
static void PlayAddPlace(const ProductionFactoryExpandApi& request) {
    ReservedProductionService::AddSlot(request.facilityId);
}

template <class Request>
static SessionResponse AddSlot(Call& call, const Request& request) {
    if (!FindFacility(call, request.facilityId)) return call.Refuse(400);
    return {};
}

// --- Boosts ---

static constexpr int64_t BOOST_TIME = 30 * 60 * 1000;

// The product in work and those behind it need half of what is left.
static void Hurry(FacilityData& facility, int64_t now) {
    int64_t end = now;
    for (const auto& slot : facility.slots) {
        if (!slot->itemId || slot->endTime <= now) continue;
        const bool isQueued = slot->startTime > now;
        const int64_t left = slot->endTime - (isQueued ? slot->startTime : now);
        if (isQueued) slot->startTime = end;
        end = slot->endTime = end + left / 2;
    }
}

static void PlayUseBoost(const SpecialItemUseApi& request) { SpecialItemService::UseSpecialItem(request.itemId); }

static SpecialItemUseApiResponse UseBoost(Call& call, const SpecialItemUseApi& request) {
    using Boost = SpecialItemService::SpecialItemId;
    if (request.itemId < int(Boost::INCREMENT_CROPS_HAVEST) || request.itemId > int(Boost::INCREMENT_GET_XP))
        return call.Refuse(400);
    UserData::UserData1& farm = *call.Mine().farm;
    auto status = Rec<UserData::SpecialItemStatus>::New(UserData::SpecialItemStatus{
        DateTimeUtil::AddMilliseconds(request.usedAt, BOOST_TIME), request.itemId, request.usedAt, true});
    SpecialItemUseApiResponse reply;
    reply.specialItemStatus = status;
    reply.facilities = Map<Rec<FacilityData>>::Empty();
    if (request.itemId != int(Boost::FAST_KITCHEN_PRODUCTION)) return reply;
    for (const auto& [id, facility] : farm.facilityList->facilities) {
        const Master::Facility* row = MasterDataManager::Facility.FindById(id);
        if (!row || row->type != 4) continue;
        ReservedProductionService::GetData(id);
        Hurry(*facility, request.usedAt);
        reply.facilities[id] = facility;
    }
    return reply;
}

// --- Batches ---

template <class Batch>
static SessionResponse PlayBatch(Call& call, const Batch& batch) {
    Player player(call.Mine(), call.now);
    for (const BatchActionValue& action : batch.actions)
        if (!PlayAction(player, action)) return call.Refuse(400);
    return {};
}

static DecoBonusShowApiResponse ShowDecoBonus(Call& call, const DecoBonusShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    DecoBonusShowApiResponse reply;
    reply.decoBonusData = call.Mine().offers->decoBonusData;
    return reply;
}

static Answers workCalls([](Calls& calls) {
    calls.On(Build, PlayBuild);
    calls.On(Complete, PlayComplete);
    calls.On(ShortenBuilding<ProductionFacilityShortenApi>, PlayShorten);
    calls.On(ShortenBuilding<ProductionFacilityShortenByVideoApi>, PlayVideo);
    calls.On(AddSlot<ProductionAnimalExpandApi>, PlayAddPen);
    calls.On(AddSlot<ProductionFactoryExpandApi>, PlayAddPlace);
    calls.On(UseBoost, PlayUseBoost);
    calls.On(PlayBatch<BatchFarmUpdateApi>);
    calls.On(PlayBatch<BatchProductionUpdateApi>);
    calls.On(PlayBatch<BatchGeneralUpdateApi>);
    calls.On(ShowDecoBonus);
});

}  // namespace Olvo::Server
