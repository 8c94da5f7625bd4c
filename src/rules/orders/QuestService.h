#pragma once

#include "base/Event.h"
#include "rules/orders/BaseQuestService.h"

namespace Olvo {

// One slot of the quest board: open, cleared, or locked for a while after a reward or a swap.
class QuestService : public BaseQuestService {
public:
    Event<int> OnProgressChanged;

    explicit QuestService(Rec<UserData::QuestData> quest) { SetData(std::move(quest)); }

    int GetKind() const { return data->kind; }
    int GetIndex() const { return data->index; }
    int GetProgress() const { return data->progress; }  // may have passed the goal
    int GetGoal() const { return data->goal; }
    bool IsCleared() const { return data->progress >= data->goal; }

    bool Progress(int count, int64_t now);  // true when this has reached the goal
    void ReceiveReward(OptionalPosition screenPosition);
    void Cancel();
    bool Shorten();  // ends the lock for jewels

private:
    void LockNow();
};

}  // namespace Olvo
