#pragma once

#include "rules/station/TrainItemServiceBase.h"

namespace Olvo {

// A slot of a visited farm's train: loading it is helping.
class SocialTrainItemService : public TrainItemServiceBase {
public:
    SocialTrainItemService(int userId, int trainIndex, Rec<UserData::TrainItem> item, int xpBonus);

    bool HelpedMySelf() const;  // the player is who loaded it

private:
    void LoadCommon(LoadMethod method, int64_t time, int useItemId, std::function<void()> onApiSuccess) override;
    void SignAsHelper();
    void TakeBackHelp();

    const int targetUserId;
};

}  // namespace Olvo
