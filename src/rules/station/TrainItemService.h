#pragma once

#include "rules/station/TrainItemServiceBase.h"

namespace Olvo {

// A slot of one of the player's own trains.
class TrainItemService : public TrainItemServiceBase {
public:
    using OnLoadedHandler = std::function<void(const Rec<UserData::TrainData>& train)>;  // as the server has it now

    TrainItemService(int trainIndex, Rec<UserData::TrainItem> item, OnLoadedHandler onLoaded,
                     std::function<void()> onConflicted);

    void LoadByAdVideo(int64_t watchAt, OptionalPosition screenPosition, std::function<void()> onApiSuccess);
    void RequestHelp();
    void SendHelpReward();        // thanks the helper
    bool IsCompleteItem() const;  // open, and its goods are in stock

private:
    void LoadCommon(LoadMethod method, int64_t time, int useItemId, std::function<void()> onApiSuccess) override;

    OnLoadedHandler OnLoaded;
    std::function<void()> OnConflicted;
};

}  // namespace Olvo
