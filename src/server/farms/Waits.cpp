#include "server/farms/Waits.h"

#include <algorithm>

#include "rules/fishing/FishingService.h"
#include "rules/station/StationService.h"
#include "rules/work/ReservedProductionService.h"
#include "server/offers/Calendar.h"

namespace Olvo::Server::Waits {

// What began later than `latest` goes on from there, with as much left as when the farm was last played.
static void BeginBy(int64_t latest, int64_t playedAt, int64_t& start, int64_t& end) {
    if (start <= latest) return;
    const int64_t ahead = std::clamp(playedAt, start, std::max(start, end)) - latest;
    start -= ahead;
    end -= ahead;
}

static void SetRight(UserData::FacilityData& facility, bool isQueue, int64_t now, int64_t playedAt) {
    BeginBy(now, playedAt, facility.cropStartTime, facility.cropEndTime);
    BeginBy(now, playedAt, facility.buildStartTime, facility.buildEndTime);
    if (isQueue) std::ranges::stable_sort(facility.slots, &ReservedProductionService::ComesBefore);
    int64_t turn = now;
    for (const auto& slot : facility.slots) {
        if (slot->itemId <= 0) continue;
        BeginBy(turn, playedAt, slot->startTime, slot->endTime);
        if (isQueue) turn = std::max(turn, slot->endTime);
    }
}

void SetRight(Account& account, int64_t now) {
    UserData::UserData1& farm = *account.farm;
    OwnState& own = *account.own;
    const auto goOn = [now, &own](int64_t& start, int64_t& end) { BeginBy(now, own.playedAt, start, end); };
    const auto goOnOf = [&goOn](int64_t& end, int seconds) {
        int64_t start = end - seconds * int64_t(1000);
        goOn(start, end);
    };
    for (const auto& [id, facility] : farm.facilityList->facilities) {
        const bool isQueue = FacilityService::GetFacilityType(id) == FacilityService::TYPE_RESERVED;
        SetRight(*facility, isQueue, now, own.playedAt);
    }
    for (const auto& order : farm.orderList->orders) goOn(order->lockStartTime, order->lockEndTime);
    for (const auto& quest : farm.questData->quests) goOn(quest->lockStartTime, quest->lockEndTime);
    for (const auto& train : farm.stationData->trains) goOn(train->departureTime, train->arrivalTime);
    goOnOf(farm.stationData->station->unlockTime, StationService::RepairTime());
    goOnOf(own.fishingEnd, FishingService::GetIntervalSec());

    const auto wasBy = [now](int64_t& moment) { moment = std::min(moment, now); };
    wasBy(own.helpAskedAt);
    wasBy(own.createdAt);  // the first week's login bonus counts from it
    for (const auto& campaign : account.offers->loginBonusData->loginBonuses) {
        wasBy(campaign->lastReceivedAt);
        if (own.bonusDays.Get(campaign->id) == Calendar::DayOf(now)) campaign->lastReceivedAt = now;  // paid already
    }
    UserData::RewardVideosData& watched = *account.offers->rewardVideoData;
    for (int64_t* last : {&watched.farm, &watched.orderRefresh, &watched.trainLoad}) wasBy(*last);
}

}  // namespace Olvo::Server::Waits
