/*
 * Keeps the current decoration bonus and turns it into shorter production times. The total rate is
 * summed from the listed decorations that the player owns whenever bonus data arrives, and is
 * raised when a new listed one is added. Data comes with the user data or from a request, which a
 * sync message sets off when it names another bonus than the one held. Production times use the
 * total while the bonus period lasts.
 */
#include "rules/work/DecoBonusService.h"

#include <algorithm>

#include "base/Clock.h"
#include "rules/Services.h"
#include "rules/api/BonusMessages.h"
#include "rules/decos/DecoListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/SyncRecords.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

using UserData::DecoBonusItem;

namespace {

struct DecoBonusState {
    Rec<UserData::DecoBonusData> entity;
    int totalShortenRate = 0;
};
ServiceState<DecoBonusState> decoBonusState;

// The total stays between 0 and the maximum from the settings: ratios of 10, 15 and 20 make 45,
// but with a maximum of 30 the rate is 30. The 64-bit sum can't overflow before it is limited. The
// setting must not be negative, as std::clamp needs its bounds in order.
void SetTotal(int64_t total) {
    const int64_t most = MasterDataManager::Setting.GetIntValue("deco_bonus_max_ratio");
    decoBonusState->totalShortenRate = int(std::clamp<int64_t>(total, 0, most));
}

// Adds the ratio to the running total instead of counting again; a decoration outside the list
// changes nothing.
void OnNewDecoAdded(int decoId) {
    for (const Rec<DecoBonusItem>& item : decoBonusState->entity->items)
        if (item->decoId == decoId) return SetTotal(int64_t(decoBonusState->totalShortenRate) + item->ratio);
}

// In the tutorial the bonus waits for its end.
Receives<UserData::UserData2> receiveDecoBonus(
    UserData2Place::DECO_BONUS,
    [](UserData::UserData2& data) {
        if (!TutorialService::IsProcessing()) return DecoBonusService::UpdateData(data.decoBonusData);
        // The lambda below keeps the data that came, while the state stays empty until the
        // tutorial is finished.
        DecoBonusService::UpdateData(nullptr);
        TutorialService::OnFinished.Always([waiting = data.decoBonusData] { DecoBonusService::UpdateData(waiting); });
    },
    [](UserData::UserData2& data) {
        // An empty state is not written back, so a bonus that still waits is not replaced by null.
        if (!decoBonusState->entity.IsNull()) data.decoBonusData = decoBonusState->entity;
    });

Receives<UserData::SyncData> sync(SyncDataPlace::DECO_BONUS, [](UserData::SyncData& data) {
    if (!data.decoBonusData.IsNull()) DecoBonusService::SetSyncData(*data.decoBonusData);
});

AtRulesStart startDecoBonus([] { DecoListService::OnNewDecoAdded.Always(OnNewDecoAdded); });

}  // namespace

int DecoBonusService::GetTotalShortenRate() { return decoBonusState->totalShortenRate; }

bool DecoBonusService::IsDecoBonusActive(int64_t now) {
    const Rec<UserData::DecoBonusBase>& base = decoBonusState->entity->decoBonusBase;
    // An id of 0 means that there is no bonus. Both ends of the period belong to it: with an end
    // of 2000 it is active at 2000 and over at 2001.
    return base->id != 0 && base->startTime <= now && now <= base->endTime;
}

// Single precision, cut off: the server reckons in the same way.
ProductionTime DecoBonusService::GetProductionTime(int prodTime, int64_t now) {
    if (!IsDecoBonusActive(now)) return {prodTime};
    // Multiplying before dividing keeps the fraction until the cut. A rate of 15 on 90 seconds
    // gives 85 * 90 = 7650, then 76.5, then 76.
    const int64_t percents = int64_t(100 - decoBonusState->totalShortenRate) * prodTime;
    const int shortened = int(float(percents) / 100.0f);
    // A result below the minimum is raised to it: 45 becomes 60 if the minimum is 60. The flag is
    // true even then.
    return {std::max(shortened, MasterDataManager::Setting.GetIntValue("deco_bonus_min_production_time_sec")), true};
}

float DecoBonusService::GetRemainingTime() {
    return float(std::max<int64_t>(decoBonusState->entity->decoBonusBase->endTime - Clock::DeviceNow(), 0));
}

const List<Rec<DecoBonusItem>>& DecoBonusService::GetBonusItems() {
    // Static because a reference is returned, which must outlive the call.
    static const List<Rec<DecoBonusItem>> NONE;
    return decoBonusState->entity.IsNull() ? NONE : decoBonusState->entity->items;
}

void DecoBonusService::UpdateData(Rec<UserData::DecoBonusData> data) {
    // The entity must be set first, since GetBonusItems reads it. With null data the list is empty
    // and the total becomes 0.
    decoBonusState->entity = std::move(data);
    int64_t total = 0;
    for (const Rec<DecoBonusItem>& item : GetBonusItems())
        if (DecoListService::CountDeco(item->decoId) > 0) total += item->ratio;
    SetTotal(total);
}

void DecoBonusService::GetDecoBonus() {
    Net::Api::DecoBonusShowApi api;
    api.getAt = Clock::DeviceNow();
    ApiHandler::SendQueue(api, [](const Rec<Net::Api::DecoBonusShowApiResponse>& reply) {
        // A failed or empty reply leaves the present bonus as it was.
        if (!reply.IsNull() && !reply->decoBonusData.IsNull()) UpdateData(reply->decoBonusData);
    });
}

void DecoBonusService::SetSyncData(const UserData::SyncLatestIdData& syncData) {
    if (decoBonusState->entity->decoBonusBase->id != syncData.latestId) GetDecoBonus();
}

}  // namespace Olvo
