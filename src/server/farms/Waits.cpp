/*
 * Puts stored times right when the game's clock has run ahead of the real one. NoteClock records
 * the difference and the time of play with each message, and SetRight uses both at the next login
 * to move waits back. A wait keeps its length, and both its ends move together. The recorded
 * difference is used up by one login, so it must be read before it is cleared.
 */
#include "server/farms/Waits.h"

#include <algorithm>

#include "rules/fishing/FishingService.h"
#include "rules/station/StationService.h"
#include "rules/work/ReservedProductionService.h"
#include "server/offers/Calendar.h"

namespace Olvo::Server::Waits {

void NoteClock(OwnState& own, int64_t now, int64_t deviceTime) {
    constexpr int64_t MINUTE = 60 * 1000;  // clocks are set by less all the time
    // A device time of 0 or less counts as not given, and a device clock that is ahead of the game
    // gives 0 too.
    own.clockAhead = deviceTime > 0 && now - deviceTime >= MINUTE ? now - deviceTime : 0;
    own.playedAt = now;
}

// What began later than `latest` goes on from there, with as much left as when the farm was last played.
static void BeginBy(int64_t latest, int64_t playedAt, int64_t& start, int64_t& end) {
    if (start <= latest) return;
    // With latest 100 and playedAt 160, a wait from 130 to 190 becomes 70 to 130: 30 are left, as
    // before. One from 180 to 200, not begun when last played, becomes 100 to 120.
    const int64_t ahead = std::max(playedAt, start) - latest;
    start -= ahead;
    end -= ahead;
}

static void SetRight(UserData::FacilityData& facility, bool isQueue, int64_t latest, int64_t playedAt) {
    BeginBy(latest, playedAt, facility.cropStartTime, facility.cropEndTime);
    BeginBy(latest, playedAt, facility.buildStartTime, facility.buildEndTime);
    // The loop below hands the end of one slot to the next, so they must be in the order of
    // production.
    if (isQueue) std::ranges::stable_sort(facility.slots, &ReservedProductionService::ComesBefore);
    int64_t turn = latest;
    for (const auto& slot : facility.slots) {
        if (slot->itemId <= 0) continue;
        BeginBy(turn, playedAt, slot->startTime, slot->endTime);
        // In a queue the next slot may not start before this one ends. Measured from latest alone,
        // all waiting slots would start at once.
        if (isQueue) turn = std::max(turn, slot->endTime);
    }
}

static void SetRightBy(int64_t latest, Account& account) {
    UserData::UserData1& farm = *account.farm;
    OwnState& own = *account.own;
    const auto goOn = [latest, &own](int64_t& start, int64_t& end) { BeginBy(latest, own.playedAt, start, end); };
    const auto goOnOf = [&goOn](int64_t& end, int seconds) {
        // Only the end is stored, so the start is found from the length of the wait. An end of 0
        // gives a start below zero, which BeginBy leaves alone.
        int64_t start = end - seconds * int64_t(1000);
        goOn(start, end);
    };
    for (const auto& [id, facility] : farm.facilityList->facilities) {
        const bool isQueue = FacilityService::GetFacilityType(id) == FacilityService::TYPE_RESERVED;
        SetRight(*facility, isQueue, latest, own.playedAt);
    }
    for (const auto& order : farm.orderList->orders) goOn(order->lockStartTime, order->lockEndTime);
    for (const auto& quest : farm.questData->quests) goOn(quest->lockStartTime, quest->lockEndTime);
    for (const auto& train : farm.stationData->trains) goOn(train->departureTime, train->arrivalTime);
    goOnOf(farm.stationData->station->unlockTime, StationService::RepairTime());
    goOnOf(own.fishingEnd, FishingService::GetIntervalSec());

    UserData::RewardVideosData& watched = *account.offers->rewardVideoData;
    for (int64_t* last : {&own.helpAskedAt, &watched.farm, &watched.orderRefresh, &watched.trainLoad})
        *last = std::min(*last, latest);
    // Comes last, for the waits above are measured from the old value. A second pass then starts
    // from the time that this one has set.
    own.playedAt = latest;
}

void SetRight(Account& account, int64_t now) {
    OwnState& own = *account.own;
    for (const auto& [id, boost] : account.farm->specialItemStatusData->statusList) {
        if (boost->startTime <= now) continue;  // it runs, or did
        const int64_t ahead = std::max(own.clockAhead, boost->startTime - now);
        // With a boost 3 hours ahead and no known difference, the start becomes now and the end
        // stays. With a known difference of 3 hours, both move.
        boost->startTime -= ahead;
        // A start ahead by hours may as well mean that the clock is behind now: the boost is not to end by that.
        if (own.clockAhead || ahead >= Calendar::DAY) boost->endTime -= ahead;
    }
    // First back to the device's time at the last message, then to now, or the time away would be
    // lost. Say play stopped at 12:00 with the device at 10:00 and 30 minutes left. This pass
    // makes the end 10:30, so a login at 10:20 finds 10 minutes left, where the second pass alone
    // would leave 30.
    if (own.clockAhead) SetRightBy(own.playedAt - own.clockAhead, account);
    own.clockAhead = 0;
    SetRightBy(now, account);

    own.createdAt = std::min(own.createdAt, now);  // the first week's login bonus counts from it
    for (const auto& campaign : account.offers->loginBonusData->loginBonuses) {
        campaign->lastReceivedAt = std::min(campaign->lastReceivedAt, now);
        if (own.bonusDays.Get(campaign->id) == Calendar::DayOf(now)) campaign->lastReceivedAt = now;  // paid already
    }
}

}  // namespace Olvo::Server::Waits
