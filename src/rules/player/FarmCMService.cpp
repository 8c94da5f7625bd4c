/*
 * Keeps one status for the farm advert: level too low, waiting, or on offer. Init sets up the
 * timer and works the status out; after that a level change, a new unlock time or the timed Update
 * moves it on. Paying out adds the coins locally before the request is queued, and the present
 * once the server has replied.
 */
#include "rules/player/FarmCMService.h"

#include <utility>

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/FarmMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/PresentDataService.h"
#include "rules/player/RewardVideoService.h"
#include "rules/player/RewardVideosService.h"

namespace Olvo {

namespace {

using FarmCMStatus = FarmCMService::FarmCMStatus;

struct FarmCMState {
    std::shared_ptr<RewardVideoService> timer;
    Subscription timerUpdated;
    FarmCMStatus status = FarmCMStatus::NOT_ENOUGH_LEVEL;
};
ServiceState<FarmCMState> farmCMState;

// Raises the event just when AVAILABLE is entered or left, so going from NOT_ENOUGH_LEVEL to
// LOCKED is silent. The new status is stored first, so a listener that asks GetStatus gets it.
void SetFarmCMStatus(FarmCMStatus status) {
    const bool was = std::exchange(farmCMState->status, status) == FarmCMStatus::AVAILABLE;
    const bool is = status == FarmCMStatus::AVAILABLE;
    if (is != was) FarmCMService::OnAvailableChanged.Raise(is);
}

// The level is tested before the timer: a player below the unlock level stays at NOT_ENOUGH_LEVEL
// even when the waiting time is over.
void SetupFarmCMStatus() {
    if (!farmCMState->timer) return;
    if (CoreDataService::GetLevel() < FarmCMService::GetUnlockLevel()) SetFarmCMStatus(FarmCMStatus::NOT_ENOUGH_LEVEL);
    else if (farmCMState->timer->CanWatchVideo(Clock::DeviceNow())) SetFarmCMStatus(FarmCMStatus::AVAILABLE);
    else SetFarmCMStatus(FarmCMStatus::LOCKED);
}

AtRulesStart startFarmCM([] {
    CoreDataService::OnLevelChanged.Always([](int) {
        // Once the level has been reached, further levels change nothing here, and the timer alone
        // decides.
        if (farmCMState->status == FarmCMStatus::NOT_ENOUGH_LEVEL) SetupFarmCMStatus();
    });
});

TimedService timedFarmCM(TimedPlace::FARM_ADVERT, FarmCMService::Update);

}  // namespace

std::shared_ptr<RewardVideoService> FarmCMService::Init(int64_t lastWatchTime) {
    farmCMState->timer = std::make_shared<RewardVideoService>("farm_cm_interval_sec", lastWatchTime);
    // Storing the new subscription replaces the one to an earlier timer. The status is then worked
    // out once directly, without waiting for the timer's first event.
    farmCMState->timerUpdated = farmCMState->timer->onUnlockTimeUpdated.Subscribe(SetupFarmCMStatus);
    SetupFarmCMStatus();
    return farmCMState->timer;
}

// Without a timer, Update, Cancel and the level handler do nothing until the next Init.
void FarmCMService::Clear() { farmCMState->timer.reset(); }

void FarmCMService::Update(int64_t now) {
    if (GetStatus() == FarmCMStatus::LOCKED && farmCMState->timer && farmCMState->timer->CanWatchVideo(now))
        SetFarmCMStatus(FarmCMStatus::AVAILABLE);
}

FarmCMStatus FarmCMService::GetStatus() { return farmCMState->status; }

int FarmCMService::GetUnlockLevel() { return MasterDataManager::Setting.GetIntValue("farm_cm_unlock_lv"); }

bool FarmCMService::IsAvailable() {
    return GetStatus() == FarmCMStatus::AVAILABLE && RewardVideosService::CanWatchVideo();
}

void FarmCMService::Cancel() {
    if (!farmCMState->timer) return;
    const int seconds = MasterDataManager::Setting.GetIntValue("farm_cm_interval_sec_client");
    // The status is not set here: it is worked out again when the timer raises
    // onUnlockTimeUpdated.
    farmCMState->timer->SetUnlockTime(DateTimeUtil::AddSecondsTime(Clock::DeviceNow(), seconds));
}

void FarmCMService::ReceiveRewards(int64_t watchedAt, OptionalPosition screenPosition, OnRewarded onApiSuccess) {
    const int coins = MasterDataManager::Setting.GetIntValue("farm_cm_reward_coin");
    CoreDataService::AddCoin(coins, screenPosition);

    Net::Api::WatchFarmRewardVideoApi api;
    api.watchedAt = watchedAt;
    // Captures by value, because the reply comes after this method has returned.
    auto onSuccess = [=](const Rec<Net::Api::WatchFarmRewardVideoApiResponse>& reply) {
        auto present = PresentDataService::Create(PresentType(reply->presentType), reply->targetId, reply->amount,
                                                  PresentDataService::ReceiveType::NO_ITEM_LIMIT);
        const bool isGranted = !reply.IsNull() && present.CanReceive();
        if (isGranted) present.Receive(watchedAt, screenPosition);
        // The present is a local of this handler, so the pointer is valid during the callback
        // only. The coins are the amount from the settings, not what AddCoin found room for.
        if (onApiSuccess) onApiSuccess(coins, isGranted ? &present : nullptr);
    };
    ApiHandler::SendQueue(api, onSuccess, Blocker::SHOWN);
}

}  // namespace Olvo
