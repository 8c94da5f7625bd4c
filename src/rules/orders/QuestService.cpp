/*
 * Runs an ordinary quest slot through progress, reward, swap and lock. ReceiveReward and Cancel
 * both start the lock and clear the progress before their request goes out, and the reply then
 * brings the next quest. Each action does nothing on a slot without a master entry.
 */
#include "rules/orders/QuestService.h"

#include "base/Clock.h"
#include "rules/api/QuestMessages.h"
#include "rules/master/MasterRecords.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/Payments.h"

namespace Olvo {

bool QuestService::Progress(int count, int64_t now) {
    if (!master || IsCleared()) return false;
    // A one-time quest ignores the lock; others gain nothing until it ends.
    if (!master->oneTime && now < data->lockEndTime) return false;
    data->progress += count;
    OnProgressChanged.Raise(data->progress);
    // True just once per quest, as a cleared one returns above: with goal 5 and progress 4, adding
    // 3 gives 7 and true.
    return IsCleared();
}

void QuestService::LockNow() {
    data->progress = 0;
    Lock(Clock::DeviceNow(), "quest_interval_sec");
}

void QuestService::ReceiveReward(OptionalPosition screenPosition) {
    if (!master) return;
    LockNow();
    Net::Api::QuestReceiveApi api;
    // LockNow has just set this time, so the server gets the very moment at which the lock starts.
    api.receivedAt = data->lockStartTime;
    BaseQuestService::ReceiveReward(api, api.receivedAt, screenPosition, AllQuestService::OnQuestDataUpdated);
}

void QuestService::Cancel() {
    if (!master) return;
    LockNow();
    Net::Api::QuestCancelApi api;
    api.questId = master->id;
    api.canceledAt = data->lockStartTime;
    // TakeNext is protected and can't be called through the base pointer that shared_from_this
    // returns. So this is used for the call, and alive keeps the object.
    const auto onReply = [this, alive = shared_from_this()](const Rec<Net::Api::QuestCancelApiResponse>& reply) {
        if (!reply.IsNull()) TakeNext(*reply);
        AllQuestService::OnQuestDataUpdated();
    };
    ApiHandler::SendQueue(api, onReply, Blocker::SHOWN);
}

bool QuestService::Shorten() {
    const int64_t newEnd = master ? Payments::ShortenCommon(data->lockEndTime) : 0;
    if (newEnd == 0) return false;
    data->lockEndTime = newEnd;
    Net::Api::QuestShortenLock api;
    api.questId = master->id;
    api.shortenedAt = newEnd;
    ApiHandler::SendQueue(api, nullptr, Blocker::SHOWN);
    return true;
}

}  // namespace Olvo
