#pragma once

#include <functional>
#include <memory>

#include "base/Event.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/StationRecords.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

// One loading slot of a train. The player's own and those of a visited farm differ in how the server is told.
class TrainItemServiceBase : public std::enable_shared_from_this<TrainItemServiceBase> {
public:
    static constexpr int LOAD_ERROR_CODE = 7001;  // the server holds the slot as filled already
    enum class LoadMethod { ITEM = 1, COUPON = 2, VIDEO = 3 };

    Event<TrainItemStatus> OnStatusChanged;

    virtual ~TrainItemServiceBase() = default;
    void SetData(Rec<UserData::TrainItem> newData, int xpBonus);

    TrainItemStatus GetStatus() const { return status; }
    bool IsOpen() const { return status == TrainItemStatus::WAITING || status == TrainItemStatus::WAITING_WITH_HELP; }
    bool IsLoadedByHelper() const {
        return status == TrainItemStatus::HELPED || status == TrainItemStatus::HELP_REWARD_SENT;
    }
    bool Loaded() const {
        return status == TrainItemStatus::HELP_REWARD_SENT || status == TrainItemStatus::SELF_LOADED;
    }
    int Xp() const { return xp; }  // before boosts
    int ItemIndex() const { return data->index; }
    int ItemId() const { return data->itemId; }
    int ItemCount() const { return data->itemCount; }
    bool HelpRequested() const { return data->helpRequested; }
    int HelperProfileIconId() const { return data->helperProfileIconId; }
    const Str& HelperName() const { return data->helperName; }
    const Str& HelperLang() const { return data->helperLang; }
    static int CouponItemId();

    // The experience flies from the position. False: the player was asked to make up what is missing with jewels.
    bool LoadItems(OptionalPosition screenPosition, std::function<void()> onExecuted);
    bool LoadByCoupon(OptionalPosition screenPosition);  // false: none is held

protected:
    explicit TrainItemServiceBase(int trainIndex) : trainIndex(trainIndex) {}

    virtual void LoadCommon(LoadMethod method, int64_t time, int useItemId, std::function<void()> onApiSuccess) = 0;
    void SetStatus(TrainItemStatus newStatus);
    void AddXp(int64_t time, OptionalPosition screenPosition) const;

    const int trainIndex;
    Rec<UserData::TrainItem> data;

private:
    TrainItemStatus status = TrainItemStatus::WAITING;
    int xp = 0;
};

}  // namespace Olvo
