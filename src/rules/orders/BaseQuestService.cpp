/*
 * Keeps a quest slot's record together with its master entry, and carries out the exchange of a
 * finished quest for the next one. SetData pairs the two, so both change together. ReceiveReward
 * bundles the payment into a Reward, lets AllQuestService start it, sends the request and gives
 * the reply back to AllQuestService. The Reward carries the callback through which TakeNext puts
 * the next quest into the slot.
 */
#include "rules/orders/BaseQuestService.h"

#include "base/DateTimeUtil.h"
#include "rules/api/QuestMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/ApiHandler.h"

namespace Olvo {

void BaseQuestService::SetData(Rec<UserData::QuestData> newData) {
    data = std::move(newData);
    // Id 0 marks an empty slot, for which master is null.
    master = data->id == 0 ? nullptr : MasterDataManager::Quest.FindById(data->id);
}

std::string BaseQuestService::GetQuestName() const {
    return master ? MasterDataManager::Localize.GetQuestName(master->id, data->itemId) : std::string();
}

void BaseQuestService::Lock(int64_t from, const char* intervalSetting) {
    data->lockStartTime = from;
    data->lockEndTime = DateTimeUtil::AddSecondsTime(from, MasterDataManager::Setting.GetIntValue(intervalSetting));
}

// Written into the slot's own record, which is part of the account's document.
void BaseQuestService::TakeNext(const UserData::QuestData& next) {
    *data = next;
    // The copied record brings another id, so master has to be looked up again.
    SetData(data);
}

template <class Request>
void BaseQuestService::ReceiveReward(Request api, int64_t receivedAt, OptionalPosition position,
                                     std::function<void()> onCompleted) {
    // Holding self keeps the slot alive until the reply has come.
    const auto onApiReceived = [self = shared_from_this(), onCompleted](const Rec<UserData::QuestData>& next) {
        self->TakeNext(*next);
        if (onCompleted) onCompleted();
    };
    AllQuestService::Reward reward{master, receivedAt, position, onApiReceived};
    api.questId = master->id;
    api.updatedStatusRaw = AllQuestService::OnStartReceiveReward(reward);
    const auto onReply = [reward](const AllQuestService::Reply& reply) {
        AllQuestService::OnReceiveApiSucceeded(reward, reply);
    };
    ApiHandler::SendQueue(std::move(api), onReply, Blocker::SHOWN);
}

// The template's body is in this source file, so a request type used elsewhere has to be
// instantiated here or it won't link.
template void BaseQuestService::ReceiveReward(Net::Api::QuestReceiveApi, int64_t, OptionalPosition,
                                              std::function<void()>);
template void BaseQuestService::ReceiveReward(Net::Api::QuestVideoWatchApi, int64_t, OptionalPosition,
                                              std::function<void()>);

}  // namespace Olvo
