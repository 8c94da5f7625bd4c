/*
 * Holds what own and visited slots share: the status read from the record, the experience, and
 * payment by goods or coupon. LoadItems and LoadByCoupon settle the payment, add the experience
 * and then call LoadCommon, where the derived class tells the server.
 */
#include "rules/station/TrainItemServiceBase.h"

#include <algorithm>

#include "base/Clock.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UiHandler.h"

namespace Olvo {

// The furthest stage wins: with helpRequested and helpCompleted both set but not loaded, the slot
// is HELPED.
static TrainItemStatus StatusOfSlot(const UserData::TrainItem& slot) {
    if (slot.loaded) return slot.helpRewardSent ? TrainItemStatus::HELP_REWARD_SENT : TrainItemStatus::SELF_LOADED;
    if (slot.helpCompleted) return TrainItemStatus::HELPED;
    return slot.helpRequested ? TrainItemStatus::WAITING_WITH_HELP : TrainItemStatus::WAITING;
}

void TrainItemServiceBase::SetData(Rec<UserData::TrainItem> newData, int xpBonus) {
    data = std::move(newData);
    SetStatus(StatusOfSlot(*data));
    // A filled slot keeps the experience worked out while it was open, or 0 if it never was.
    if (!IsOpen()) return;
    const Master::Item* item = MasterDataManager::Item.FindById(data->itemId);
    // Three goods of 10 experience and 20 coins with a bonus of 5 give 95; an unknown item leaves
    // only the bonus.
    const int64_t worth = item ? int64_t(data->itemCount) * (item->orderXp + item->orderCoin) : 0;
    xp = int(std::clamp<int64_t>(xpBonus + worth, 0, INT32_MAX));
}

void TrainItemServiceBase::SetStatus(TrainItemStatus newStatus) {
    // Stores first and raises only on a real change, so setting the same data again is silent.
    if (std::exchange(status, newStatus) != newStatus) OnStatusChanged.Raise(newStatus);
}

int TrainItemServiceBase::CouponItemId() { return MasterDataManager::Setting.GetIntValue("train_coupon_item_id"); }

void TrainItemServiceBase::AddXp(int64_t time, OptionalPosition screenPosition) const {
    CoreDataService::AddXp(CoreDataService::CalcAddXp(xp, time, CoreDataService::AddXPType::NONE, 0), screenPosition);
}

bool TrainItemServiceBase::LoadItems(OptionalPosition screenPosition, std::function<void()> onExecuted) {
    // The shared pointer keeps the slot alive while the player is being asked. onExecuted follows
    // the queuing, not the reply.
    const auto load = [self = shared_from_this(), screenPosition, onExecuted = std::move(onExecuted)] {
        const int64_t now = Clock::DeviceNow();
        self->AddXp(now, screenPosition);
        self->LoadCommon(LoadMethod::ITEM, now, self->ItemId(), nullptr);
        if (onExecuted) onExecuted();
    };
    return UiHandler::ExecuteUseItemAction({0, {{ItemId(), ItemCount()}}}, UiHandler::ItemUseType::TRAIN, load);
}

bool TrainItemServiceBase::LoadByCoupon(OptionalPosition screenPosition) {
    if (ItemListService::CountItem(CouponItemId()) < 1) return false;
    const int64_t now = Clock::DeviceNow();
    ItemListService::UseItems({{CouponItemId(), 1}});
    AddXp(now, screenPosition);
    LoadCommon(LoadMethod::COUPON, now, CouponItemId(), nullptr);
    return true;
}

}  // namespace Olvo
