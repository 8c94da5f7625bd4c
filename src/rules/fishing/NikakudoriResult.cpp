/*
 * Turns the log of a finished game into fish points and xp, then pays them out. The constructor
 * fixes the worth, and Receive adds it to the player's data first and reports it to the server
 * afterwards. The log must exist, as it is read without a check.
 */
#include "rules/fishing/NikakudoriResult.h"

#include <algorithm>
#include <utility>

#include "rules/fishing/FishingService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"

namespace Olvo {

NikakudoriResult::NikakudoriResult(int sessionId, int stagePoint, Rec<Net::Api::NikakudoriLogData> log,
                                   int64_t lockEndTime)
    : sessionId(sessionId), logData(std::move(log)), lockEndTime(lockEndTime) {
    const int pairs = int(logData->logs.size());
    cleared = pairs == stagePoint;
    // With 40 pairs in the stage and 25 taken, this gives 25 / 2 = 12. A single pair would round
    // down to 0, so the least is 1.
    fishPoint = cleared ? pairs : std::max(1, pairs / 2);
    xp = fishPoint * MasterDataManager::Setting.GetIntValue("nikakudori_xp_per_fish_point");
}

void NikakudoriResult::Receive(OptionalPosition position, OnReceived onSucceeded) const {
    const int boosted = CoreDataService::CalcAddXp(xp, logData->s, CoreDataService::AddXPType::NONE, 0);
    const int addedXp = CoreDataService::AddXp(boosted, position);
    const int addedPoint = ItemListService::AddItemWithTrancation(FishingService::POINT_ITEM_ID, fishPoint, position);

    Net::Api::NikakudoriEndApi api;
    api.cleared = cleared;
    api.fishPoint = fishPoint;
    api.nikakudoriSessionId = sessionId;
    api.log = logData;
    api.updatedStatusRaw = UpdatedStatus::CreateItems({FishingService::POINT_ITEM_ID});
    // The lambda holds copies of the amounts and the callback, so this result may be gone when the
    // reply comes.
    ApiHandler::SendQueue(api, [=] {
        if (onSucceeded) onSucceeded(addedXp, addedPoint);
    });
}

}  // namespace Olvo
