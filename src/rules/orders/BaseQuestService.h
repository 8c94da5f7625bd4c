#pragma once

#include <functional>
#include <memory>
#include <string>

#include "rules/player/ScreenPosition.h"
#include "rules/records/BoardRecords.h"

namespace Olvo::Master {
struct Quest;
}

namespace Olvo {

// What an ordinary quest slot and the video quest have in common.
class BaseQuestService : public std::enable_shared_from_this<BaseQuestService> {
public:
    void SetData(Rec<UserData::QuestData> newData);
    const Master::Quest* GetMaster() const { return master; }  // null: the slot holds no quest
    std::string GetQuestName() const;

    int GetItemId() const { return data->itemId; }
    int64_t GetLockStartTime() const { return data->lockStartTime; }
    int64_t GetLockEndTime() const { return data->lockEndTime; }

protected:
    void Lock(int64_t from, const char* intervalSetting);
    void TakeNext(const UserData::QuestData& next);

    // Pays, sends the request, and takes the next quest from the reply.
    template <class Request>
    void ReceiveReward(Request api, int64_t receivedAt, OptionalPosition position, std::function<void()> onCompleted);

    Rec<UserData::QuestData> data;
    const Master::Quest* master = nullptr;
};

}  // namespace Olvo
