/*
 * Runs one train through its cycle: loading, away, pulling in, reward, loading again. Records from
 * the server and the clock passed to Update both end in SetStatus, which builds or drops the slots
 * and the reward and then tells the station and the subscribers. The times in the record decide
 * the next step, so data is replaced before the status is set. Without a record the train is
 * either LOCKED or NOT_ENOUGH_LEVEL, and the code that reads arrivalTime checks the status or the
 * record first.
 */
#include "rules/station/TrainService.h"

#include <algorithm>

#include "base/Clock.h"
#include "base/Log.h"
#include "rules/api/StationMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/Payments.h"
#include "rules/player/PresentDataService.h"
#include "rules/player/UiHandler.h"
#include "rules/station/TrainItemService.h"

namespace Olvo {

using UserData::TrainData;

TrainService::TrainService(int trainIndex, Rec<TrainData> data, Listener listener)
    : trainIndex(trainIndex), data(std::move(data)), listener(std::move(listener)) {
    // Level and price stay 0 here, so Classify can't find the level too low for this train.
    if (trainIndex == 0) return;  // it comes with the station
    unlockLevel = MasterDataManager::Setting.GetIntValue(trainIndex == 1 ? "train2_unlock_lv" : "train3_unlock_lv");
    unlockCoin = MasterDataManager::Setting.GetIntValue(trainIndex == 1 ? "train2_unlock_coin" : "train3_unlock_coin");
}

std::shared_ptr<TrainService> TrainService::Create(int trainIndex, Rec<TrainData> data, int level, int64_t now,
                                                   Listener listener) {
    // The constructor is private, which rules out make_shared. The status is set only once a
    // shared_ptr owns the train, because CreateItemServices calls weak_from_this, which would be
    // empty inside the constructor.
    const std::shared_ptr<TrainService> train(new TrainService(trainIndex, std::move(data), std::move(listener)));
    Log::Plain("UnlockLevel ", trainIndex, " ", train->unlockLevel, " ", train->unlockCoin);
    const TrainStatus status = train->Classify(level, now);
    // A train that is due at login is held back: with NEVER as its time Update leaves it alone
    // until ArrivePending or SetArriving gives it a real one.
    if (status == TrainStatus::PENDING) train->data->arrivalTime = NEVER;
    train->SetStatus(status);
    Log::Plain("Status: ", StatusName(status));
    return train;
}

// --- Status ---

TrainStatus TrainService::Classify(int level, int64_t now) const {
    if (data.IsNull()) return level >= unlockLevel ? TrainStatus::LOCKED : TrainStatus::NOT_ENOUGH_LEVEL;
    if (data->arrivalTime == 0) return TrainStatus::WAITING_FOR_LOADING;
    // With now at 100000, an arrival at 107001 is still WAITING_FOR_ARRIVAL, while 107000 or
    // anything earlier is PENDING. ARRIVING is never chosen here, so a login while the train pulls
    // in starts that phase over.
    return data->arrivalTime > now + ARRIVING_TIME ? TrainStatus::WAITING_FOR_ARRIVAL : TrainStatus::PENDING;
}

void TrainService::SetStatus(TrainStatus newStatus) {
    // Setting the same status again keeps the present slots and reward and tells nobody.
    if (std::exchange(status, newStatus) == newStatus) return;
    itemServices.clear();
    rewardService = nullptr;
    if (status == TrainStatus::WAITING_FOR_LOADING) CreateItemServices();
    if (status == TrainStatus::REWARD_ARRIVED)
        rewardService = std::make_shared<PresentDataService>(
            PresentDataService::Create(*data->rewardItem, PresentDataService::ReceiveType::NORMAL));
    // Told only after the new slots or reward exist, so the station can read them from within the
    // call.
    if (status == TrainStatus::WAITING_FOR_LOADING || status == TrainStatus::REWARD_ARRIVED)
        listener.OnInternalStatusChanged();
    OnStatusChanged.Raise(newStatus);
}

void TrainService::CreateItemServices() {
    // The train owns its slots and the slots get this callback, so a shared pointer here would
    // form a cycle and keep both alive for good.
    const auto onLoaded = [train = weak_from_this()](const Rec<TrainData>& newData) {
        if (const auto alive = train.lock()) alive->SetTrainItemData(newData);
    };
    for (const auto& item : data->items) {
        if (item.IsNull()) continue;
        const auto slot = std::make_shared<TrainItemService>(trainIndex, item, onLoaded, listener.OnLoadConflicted);
        slot->OnStatusChanged.Always([tell = listener.OnInternalStatusChanged](TrainItemStatus) { tell(); });
        // Keyed by the record's own index, not by the place in the list, since null items are
        // skipped.
        itemServices[item->index] = slot;
    }
}

void TrainService::Update(int64_t now) {
    const bool isAway = status == TrainStatus::WAITING_FOR_ARRIVAL || status == TrainStatus::PENDING;
    // Pulling in counts from this call, not from the planned time. With an arrival at 50000 and a
    // late Update at 60000 the arrival moves to 67000, and the first Update from then on brings
    // the reward. One call takes one step at most.
    if (isAway && data->arrivalTime <= now + ARRIVING_TIME) SetArriving(now);
    else if (status == TrainStatus::ARRIVING && data->arrivalTime <= now) SetStatus(TrainStatus::REWARD_ARRIVED);
}

void TrainService::SetArriving(int64_t now) {
    data->arrivalTime = now + ARRIVING_TIME;
    SetStatus(TrainStatus::ARRIVING);
}

void TrainService::ArrivePending(int64_t startTime) {
    // Update lets the train in once arrivalTime is no more than ARRIVING_TIME ahead, so this sum
    // makes it start at startTime exactly.
    if (status == TrainStatus::PENDING) data->arrivalTime = startTime + ARRIVING_TIME;
}

void TrainService::UpdateUnlockLevelStatus(int level) {
    if (status != TrainStatus::NOT_ENOUGH_LEVEL || level < unlockLevel) return;
    Log::Plain("Update train[", trainIndex, "] status");
    SetStatus(TrainStatus::LOCKED);
}

// --- Records from the server. Where none came, all stays as it is. ---

void TrainService::BeginLoading(const Rec<TrainData>& newData) {
    if (newData.IsNull()) return;
    data = newData;
    SetStatus(TrainStatus::WAITING_FOR_LOADING);
}

void TrainService::SetTrainItemData(const Rec<TrainData>& newData) {
    if (newData.IsNull()) return;
    data = newData;
    // The record is kept in any status, but only a loading train has slots to refresh or can
    // depart.
    if (status != TrainStatus::WAITING_FOR_LOADING) return;
    // A set arrival time means that the train has left. The status change drops the slots, and the
    // quest counts one departure at the record's departure time.
    if (data->arrivalTime != 0) {
        SetStatus(TrainStatus::WAITING_FOR_ARRIVAL);
        return AllQuestService::Progress(AllQuestService::NoItemRandomQuestType::TRAIN, data->departureTime, 1);
    }
    // The slots stay the same objects and only take new data, so their subscribers remain. Items
    // without a slot are passed over.
    for (const auto& item : newData->items)
        if (const auto slot = item.IsNull() ? nullptr : GetOwnItemService(item->index)) slot->SetData(item, 0);
}

// --- Slots ---

std::shared_ptr<TrainItemService> TrainService::GetOwnItemService(int index) const {
    const auto found = itemServices.find(index);
    return found == itemServices.end() ? nullptr : found->second;
}

std::shared_ptr<TrainItemServiceBase> TrainService::GetTrainItemService(int index) const {
    return GetOwnItemService(index);
}

bool TrainService::HasSlot(TrainItemStatus wanted) const {
    // Without slots, that is outside loading, this is false for any status asked for.
    return std::ranges::any_of(itemServices, [&](const auto& slot) { return slot.second->GetStatus() == wanted; });
}

bool TrainService::CanHelpRequest() const {
    return std::ranges::none_of(data->items, [](const auto& item) { return item->helpRequested; });
}

bool TrainService::IsAnyCompleteItems() const {
    return std::ranges::any_of(itemServices, [](const auto& slot) { return slot.second->IsCompleteItem(); });
}

bool TrainService::IsArrivedOrHelped() const {
    return status == TrainStatus::REWARD_ARRIVED || HasSlot(TrainItemStatus::HELPED);
}

bool TrainService::IsWaitingHelp() const { return HasSlot(TrainItemStatus::WAITING_WITH_HELP); }

// --- What the player does ---

void TrainService::Unlock() {
    // The request goes out from the callback of the coin payment. Holding self keeps the train
    // alive until the reply, which lists the station's trains; only the one with this index is
    // taken.
    UiHandler::ExecuteUseItemAction({unlockCoin, {}}, UiHandler::ItemUseType::NONE, [self = shared_from_this()] {
        Net::Api::StationAddTrainApi api;
        api.index = self->trainIndex;
        const auto onSuccess = [self](const Rec<Net::Api::StationApiResponse>& reply) {
            for (const auto& train : reply->stationData->trains)
                if (train->index == self->trainIndex) self->BeginLoading(train);
        };
        ApiHandler::SendQueue(api, onSuccess, Blocker::SHOWN);
    });
}

// A train that pulls in already, or is about to, costs nothing more.
bool TrainService::ShortenArrival() {
    if (status != TrainStatus::WAITING_FOR_ARRIVAL || data->arrivalTime <= Clock::DeviceNow() + ARRIVING_TIME)
        return false;
    Net::Api::StationShortenTrainArrivalApi api;
    api.trainIndex = trainIndex;
    api.shortenedAt = Payments::ShortenCommon(data->arrivalTime);
    // Zero means that nothing was paid, so no request is sent. True is returned once the request
    // is queued, before the reply.
    if (api.shortenedAt == 0) return false;
    const auto onSuccess = [self = shared_from_this()](const Rec<Net::Api::StationTrainApiResponse>& reply) {
        if (reply->train.IsNull()) return;
        self->data = reply->train;
        // Replaces the arrival time of the record just taken, so the train pulls in for the full
        // ARRIVING_TIME from now.
        self->SetArriving(Clock::DeviceNow());
    };
    ApiHandler::SendQueue(api, onSuccess, Blocker::SHOWN);
    return true;
}

void TrainService::ReceiveRewards(OptionalPosition screenPosition) {
    // Own copy of the pointer, also held by the reply handler: BeginLoading resets rewardService,
    // and the box items go to this reward.
    const std::shared_ptr<PresentDataService> reward = rewardService;
    if (!reward || !reward->CanReceive()) return;
    const int64_t now = Clock::DeviceNow();
    reward->Receive(now, screenPosition);
    Net::Api::StationReceiveRewardApi api;
    api.trainIndex = trainIndex;
    api.receivedAt = now;
    // Made after Receive, so that the status sent is taken once the reward has been received. The
    // train stays in REWARD_ARRIVED until the reply brings its next load.
    api.updatedStatusRaw = UpdatedStatus::Create(*reward);
    const auto onSuccess = [self = shared_from_this(), reward,
                            now](const Rec<Net::Api::StationReceiveRewardApiResponse>& reply) {
        if (reply.IsNull()) return;
        reward->ReceiveBoxItem(reply->boxItems, now, nullptr);
        self->BeginLoading(reply->train);
    };
    ApiHandler::SendQueue(api, onSuccess, Blocker::SHOWN);
}

}  // namespace Olvo
