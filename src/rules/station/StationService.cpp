/*
 * Runs the player's station: its repair, its trains and what the server reports about both.
 * SetEntity builds the state from the login record, after which Update moves it on with time and
 * CheckUnlockLevel with the player's level. Repair and ShortenRepair change the state first and
 * then queue the request, whereas Complete waits for the reply. Trains report their changes
 * through TellOfChange, whose counter lets RequestGet recognise a reply that has been overtaken.
 */
#include "rules/station/StationService.h"

#include <algorithm>

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/StationMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/Payments.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/SyncRecords.h"
#include "rules/records/UserDocuments.h"
#include "rules/station/TrainService.h"

namespace Olvo {

using Net::Api::StationApiResponse;

namespace {

struct StationState {
    StationStatus status = StationStatus::NOT_ENOUGH_LEVEL;
    // Null until SetEntity, which puts a new record in place of a null one; replies replace it
    // only with a record that isn't null.
    Rec<UserData::StationUnlockData> unlockData;
    std::vector<std::shared_ptr<TrainService>> trainServices;  // by index; none before the login
    int unlockedTrainCount = 0;
    int changes = 0;  // of trains and their slots
};
ServiceState<StationState> stationState;

// The status is stored before the event, so listeners that ask GetStatus get the new one. Unlike a
// slot's SetStatus, this raises even when the status stays the same.
void SetStationStatus(StationStatus status) {
    stationState->status = status;
    StationService::OnStatusChanged.Raise(status);
}

void SetUnlockedTrainCount(int count) {
    stationState->unlockedTrainCount = count;
    StationService::OnTrainUnlocked.Raise(count);
}

// Counts the train when it first stands at the station.
void WatchUnlock(TrainService& train) {
    // The flag lives in this train's own handler, so a train that returns for its next loading
    // isn't counted again. The count comes from the position: the train with index 1 makes it 2,
    // which relies on trains being unlocked in index order.
    train.OnStatusChanged.Always([count = train.TrainIndex() + 1, isCounted = false](TrainStatus status) mutable {
        if (status == TrainStatus::WAITING_FOR_LOADING && !std::exchange(isCounted, true)) SetUnlockedTrainCount(count);
    });
}

void TellOfChange() {
    stationState->changes++;
    StationService::OnInternalStatusChanged.Raise();
}

Rec<UserData::TrainData> FindTrainRecord(const UserData::StationData& station, int index) {
    for (const auto& train : station.trains)
        if (!train.IsNull() && train->index == index) return train;
    return nullptr;
}

// Before the station is COMPLETED the answer is false, whatever the trains say.
bool IsAnyTrain(bool (TrainService::*question)() const) {
    return stationState->status == StationStatus::COMPLETED &&
           std::ranges::any_of(stationState->trainServices, [&](const auto& train) { return (*train.*question)(); });
}

Receives<UserData::UserData1> receiveStation(UserData1Place::STATION, [](UserData::UserData1& data) {
    StationService::SetEntity(data.stationData);
});

Receives<UserData::SyncData> syncStation(SyncDataPlace::STATION, [](UserData::SyncData& data) {
    StationService::SetSyncData(*data.helpedTrainData);
});

TimedService timedStation(TimedPlace::STATION, StationService::Update);

AtRulesStart startStation([] { CoreDataService::OnLevelChanged.Always(StationService::CheckUnlockLevel); });

}  // namespace

void StationService::SetEntity(const Rec<UserData::StationData>& entity) {
    const int level = CoreDataService::GetLevel();
    const int64_t now = Clock::DeviceNow();
    stationState->unlockData = entity->station.IsNull() ? Rec<UserData::StationUnlockData>::New() : entity->station;
    stationState->trainServices.clear();
    int owned = 0;
    for (int index = 0; index < TRAIN_NUM; index++) {
        const auto train =
            TrainService::Create(index, FindTrainRecord(*entity, index), level, now, {TellOfChange, OnLoadConflicted});
        // Trains owned already are counted here and the others when they unlock, so none is
        // counted twice.
        if (train->IsOwned()) owned++;
        else WatchUnlock(*train);
        stationState->trainServices.push_back(train);
    }
    const StationStatus status = GetRepairStatus(*stationState->unlockData, now);
    // The level matters only while no repair has begun; one that is running or done keeps its
    // status at any level. The trains are in place by now, so listeners can already ask for them.
    SetStationStatus(status == StationStatus::LOCKED && level < UnlockLevel() ? StationStatus::NOT_ENOUGH_LEVEL
                                                                              : status);
    SetUnlockedTrainCount(owned);
}

StationStatus StationService::GetStatus() { return stationState->status; }

// The unlocked flag outranks the time, and a time of 0 or less means that no repair was started.
// The end itself counts as repaired: with an unlockTime of 9000, 8999 is REPAIRING and 9000 is
// REPAIRED.
StationStatus StationService::GetRepairStatus(const UserData::StationUnlockData& station, int64_t now) {
    if (station.unlocked) return StationStatus::COMPLETED;
    if (station.unlockTime <= 0) return StationStatus::LOCKED;
    return now >= station.unlockTime ? StationStatus::REPAIRED : StationStatus::REPAIRING;
}

void StationService::Update(int64_t now) {
    for (const auto& train : stationState->trainServices) train->Update(now);
    // The status is tested first because RepairEndTime dereferences unlockData, which is null
    // before the login.
    if (GetStatus() == StationStatus::REPAIRING && now >= RepairEndTime()) SetStationStatus(StationStatus::REPAIRED);
}

void StationService::CheckUnlockLevel(int level) {
    // The level may change before SetEntity has run; SetEntity reads the current level itself, so
    // nothing is lost.
    if (stationState->unlockData.IsNull()) return;
    if (GetStatus() == StationStatus::NOT_ENOUGH_LEVEL && level >= UnlockLevel())
        SetStationStatus(StationStatus::LOCKED);
    for (const auto& train : stationState->trainServices) train->UpdateUnlockLevelStatus(level);
}

// --- The repair ---

int StationService::UnlockLevel() { return MasterDataManager::Setting.GetIntValue("station_unlock_lv"); }
int StationService::UnlockCoin() { return MasterDataManager::Setting.GetIntValue("station_unlock_coin"); }
int StationService::RepairTime() { return MasterDataManager::Setting.GetIntValue("station_repare_sec"); }
// The start isn't stored but counted back from the end: an end at 100000 with 60 seconds of repair
// gives 40000. The 64-bit factor matters, as 30 days in milliseconds, 2592000000, don't fit an
// int.
int64_t StationService::RepairStartTime() { return RepairEndTime() - RepairTime() * int64_t(1000); }
int64_t StationService::RepairEndTime() { return stationState->unlockData->unlockTime; }

void StationService::Repair(std::function<void()> onExecuted) {
    UiHandler::ExecuteUseItemAction({UnlockCoin(), {}}, UiHandler::ItemUseType::NONE, [onExecuted] {
        Net::Api::StationBuildStartApi api;
        // The clock is read inside the action, so the repair runs from when the payment goes
        // through, not from when it was asked for.
        api.startedAt = Clock::DeviceNow();
        // Set before the status, so that listeners to REPAIRING can already read RepairEndTime.
        stationState->unlockData->unlockTime =
            DateTimeUtil::AddMilliseconds(api.startedAt, RepairTime() * int64_t(1000));
        SetStationStatus(StationStatus::REPAIRING);
        if (onExecuted) onExecuted();
        ApiHandler::SendQueue(api, nullptr, Blocker::SHOWN);
    });
}

bool StationService::ShortenRepair() {
    Net::Api::StationBuildShortenApi api;
    api.shortenedAt = Payments::ShortenCommon(RepairEndTime());
    // A result of 0 means nothing was shortened: the state stays as it is and no request goes out.
    if (api.shortenedAt == 0) return false;
    stationState->unlockData->unlockTime = api.shortenedAt;
    SetStationStatus(StationStatus::REPAIRED);
    ApiHandler::SendQueue(api, nullptr, Blocker::SHOWN);
    return true;
}

void StationService::Complete(std::function<void()> onApiSuccess) {
    Net::Api::StationBuildCompleteApi api;
    api.completedAt = Clock::DeviceNow();
    const auto onSuccess = [onApiSuccess](const Rec<StationApiResponse>& reply) {
        // Without a station record the reply changes nothing, and onApiSuccess isn't called
        // either.
        if (reply->stationData->station.IsNull()) return;
        stationState->unlockData = reply->stationData->station;
        // Set before the trains begin loading, because IsAnyTrain answers false to their listeners
        // until the station is COMPLETED.
        SetStationStatus(StationStatus::COMPLETED);
        for (const auto& record : reply->stationData->trains) {
            Log::Plain("train unlock ", record->index);
            if (const auto train = GetTrainService(record->index)) train->BeginLoading(record);
        }
        if (onApiSuccess) onApiSuccess();
    };
    ApiHandler::SendQueue(api, onSuccess, Blocker::SHOWN);
}

// --- Trains ---

std::shared_ptr<TrainService> StationService::GetTrainService(int trainIndex) {
    const auto& trains = stationState->trainServices;
    // A single comparison covers both ends: -1 turns into a huge size_t and so gives null, as does
    // any index before the login.
    return size_t(trainIndex) < trains.size() ? trains[size_t(trainIndex)] : nullptr;
}

int StationService::UnlockedTrainCount() { return stationState->unlockedTrainCount; }

void StationService::ArrivePendingTrains() {
    const int64_t now = Clock::DeviceNow();
    // Staggers the arrivals by index: train 0 is given now, train 1 now + 500 and train 2 now +
    // 1000.
    for (const auto& train : stationState->trainServices)
        train->ArrivePending(now + train->TrainIndex() * ARRIVE_PENDING_DIFF_TIME);
}

bool StationService::IsAnyCompleteItems() { return IsAnyTrain(&TrainService::IsAnyCompleteItems); }
bool StationService::IsAnyArrivedOrHelped() { return IsAnyTrain(&TrainService::IsArrivedOrHelped); }

std::vector<int64_t> StationService::GetTrailArrivalTimeList() {
    std::vector<int64_t> times;
    for (const auto& train : stationState->trainServices)
        if (train->GetStatus() == TrainStatus::WAITING_FOR_ARRIVAL) times.push_back(train->ArrivalTime());
    return times;
}

// --- What others did ---

void StationService::SetSyncData(const UserData::SyncHelpedTrainData& helped) {
    // The indexes are those of trains. If none of them waits for help here, there is nothing to
    // learn and no request is made.
    const auto isWaiting = [](int index) {
        const auto train = GetTrainService(index);
        return train && train->IsWaitingHelp();
    };
    if (std::ranges::any_of(helped.latestIndexes, isWaiting)) RequestGet();
}

void StationService::RequestGet() {
    const int changes = stationState->changes;
    ApiHandler::SendQueue(Net::Api::StationShowApi(), [changes](const Rec<StationApiResponse>& reply) {
        // The reply may describe trains as they were before a change made here, and applying it
        // would undo that change. Asked at count 4 and answered at 5, it is dropped whole and a
        // new request starts from 5.
        if (changes != stationState->changes) return RequestGet();  // the player was faster than this reply
        if (!reply->stationData->station.IsNull()) stationState->unlockData = reply->stationData->station;
        for (const auto& record : reply->stationData->trains)
            if (const auto train = GetTrainService(record->index)) train->SetTrainItemData(record);
    });
}

// The refused load was booked here in advance, so the player's experience and items must be
// fetched anew as well as the trains.
void StationService::OnLoadConflicted() {
    RequestGet();
    CoreDataService::RefreshCoreAndItemsByTrainItemConflicted();
}

}  // namespace Olvo
