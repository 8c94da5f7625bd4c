/*
 * Keeps the wait between fishing games and the stage of the game that was started. The wait is
 * asked of the server once and then known here; paying or watching a video clears it and starts a
 * game after the server's reply. StartGame stores a stage, CreateGameService makes the playable
 * game from it, and CreateResult uses the stage up and begins the next wait.
 */
#include "rules/fishing/FishingService.h"

#include <utility>

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/api/FishingMessages.h"
#include "rules/fishing/NikakudoriService.h"
#include "rules/fishing/NikakudoriStage.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/Payments.h"
#include "rules/player/UserGameDataService.h"

namespace Olvo {

namespace {

// Unknown makes GetLockTime ask the server; no wait is a known answer. Other values are the end of
// the wait in milliseconds.
constexpr int64_t WAIT_UNKNOWN = -1, NO_WAIT = 0;

struct FishingState {
    int64_t lockEndTime = WAIT_UNKNOWN;
    std::unique_ptr<INikakudoriStage> stage;
};
ServiceState<FishingState> fishingState;

// The document itself is not read. A load just resets the state, so the wait is asked for anew and
// a started stage is dropped.
Receives<UserData::UserData1> receiveFishing(UserData1Place::FISHING,
                                             [](UserData::UserData1&) { FishingService::Init(); });

AtRulesStart startFishing([] {
    CoreDataService::OnLevelChanged.Always([](int level) {
        // Compared for equality, so that levels beyond it do not raise the event again.
        if (level == FishingService::GetUnlockLevel()) FishingService::OnUnlocked.Raise();
    });
});

FishingService::LockTime KnownLockTime() {
    return {FishingService::ToLockStartTime(fishingState->lockEndTime), fishingState->lockEndTime};
}

}  // namespace

int FishingService::GetUnlockLevel() { return MasterDataManager::Setting.GetIntValue("nikakudori_unlock_lv"); }
bool FishingService::IsUnlocked() { return CoreDataService::GetLevel() >= GetUnlockLevel(); }

void FishingService::Init() { *fishingState = {}; }

int FishingService::GetPoint() { return ItemListService::CountItem(POINT_ITEM_ID); }
int FishingService::GetPointUpperLimit() { return ItemListService::GetUpperLimitValue(POINT_ITEM_ID); }

// Null means no warning. If a game can bring 100 points, 450 of 500 leaves room for 50 and warns
// of a possible excess; 500 of 500 reports the limit as reached.
const char* FishingService::GetStartGameWarningKey() {
    const int room = GetPointUpperLimit() - GetPoint();
    if (room <= 0) return "fishing_reach_point_limit_message";
    return room < NikakudoriService::MAX_POINT ? "fishing_possible_exceed_limit_message" : nullptr;
}

// --- The wait --------------------------------------------------------------------------------

int FishingService::GetIntervalSec() { return MasterDataManager::Setting.GetIntValue("nikakudori_interval_sec"); }

int64_t FishingService::ToLockStartTime(int64_t lockEndTime) {
    // An end of 0 or unknown has no start. The factor is 64 bits wide, since an int would overflow
    // above 2,147,483 seconds. With an interval of 3600, an end of 10,000,000 gives 6,400,000.
    return lockEndTime <= 0 ? 0 : lockEndTime - GetIntervalSec() * int64_t(1000);
}

void FishingService::SetLockEndTime(int64_t lockEndTime) { fishingState->lockEndTime = lockEndTime; }

void FishingService::GetLockTime(std::function<void(LockTime)> callback) {
    // A known wait is answered before this function returns, an unknown one only after the reply.
    if (fishingState->lockEndTime != WAIT_UNKNOWN) return callback(KnownLockTime());
    Net::Api::NikakudoriShowApi api;
    api.getAt = Clock::DeviceNow();
    ApiHandler::SendQueue(api, [callback, now = api.getAt](const Rec<Net::Api::NikakudoriShowApiResponse>& reply) {
        Log::Plain("NikakudoriShowApi ", reply->waitingTime);
        // The reply holds a duration, which is added to the time of asking: 2000 asked at 50,000
        // ends at 52,000. Less than 1 is stored as no wait, so the server is not asked again.
        SetLockEndTime(reply->waitingTime < 1 ? NO_WAIT : now + reply->waitingTime);
        callback(KnownLockTime());
    });
}

// --- The start -------------------------------------------------------------------------------

void FishingService::StartGame(OnStarted onSuccess) {
    Net::Api::NikakudoriStartApi api;
    api.startedAt = Clock::DeviceNow();
    // The stage is stored before the callback, which may therefore create the game right away.
    const auto hold = [onSuccess](const Rec<Net::Api::NikakudoriStartApiResponse>& reply) {
        fishingState->stage =
            std::make_unique<NikakudoriStage>(reply->clearCount, reply->stageId, reply->nikakudoriSessionId);
        if (onSuccess) onSuccess();
    };
    ApiHandler::SendQueue(api, hold, Blocker::SHOWN);
}

bool FishingService::CanShortenByJewel() { return Payments::HasEnoughJewelToShorten(fishingState->lockEndTime); }

void FishingService::StartGameByJewel(OnStarted onSuccess) {
    // Has to read the end of the wait before ShortenAndStart clears it. A result below 1 starts
    // the game without a shortening request.
    const int64_t shortenAt = Payments::ShortenCommon(fishingState->lockEndTime);
    Log::Plain("StartGameByJewel ", shortenAt);
    if (shortenAt < 1) StartGame(std::move(onSuccess));
    else ShortenAndStart(ShortenMethod::JEWEL, shortenAt, std::move(onSuccess));
}

void FishingService::StartGameByVideo(int64_t watchTime, OnStarted onSuccess) {
    ShortenAndStart(ShortenMethod::VIDEO, watchTime, std::move(onSuccess));
}

void FishingService::ShortenAndStart(ShortenMethod method, int64_t shortenAt, OnStarted onSuccess) {
    // Cleared before the request, so GetLockTime reports no wait from here on.
    SetLockEndTime(NO_WAIT);
    Net::Api::NikakudoriShortenApi api;
    api.method = int(method);
    api.shortenedAt = shortenAt;
    // The game is requested only after the shortening has been answered, so the server gets the
    // two in this order.
    const auto start = [onSuccess] { StartGame(onSuccess); };
    ApiHandler::SendQueue(api, start, Blocker::SHOWN);
}

// --- The game --------------------------------------------------------------------------------

bool FishingService::ExistsStageData() { return fishingState->stage != nullptr; }

std::shared_ptr<NikakudoriService> FishingService::CreateGameService() {
    if (ExistsStageData()) return fishingState->stage->CreateGameService();
    Log::Warning("No fishing game was started");
    return nullptr;
}

std::optional<NikakudoriResult> FishingService::CreateResult() {
    // Moved out, so a game gives at most one result and ExistsStageData is false afterwards, even
    // if there is no log.
    const std::unique_ptr<INikakudoriStage> stage = std::move(fishingState->stage);
    if (!stage || !stage->ExistsLog()) return {};
    const int64_t now = Clock::DeviceNow();
    // The new wait begins only for a game with a log, and counts from now. It is set before the
    // result is made, which is given its end.
    SetLockEndTime(DateTimeUtil::AddMilliseconds(now, GetIntervalSec() * int64_t(1000)));
    return stage->CreateResult(now, fishingState->lockEndTime);
}

void FishingService::StartTestGame(std::optional<std::vector<int>> stageValue) {
    const auto& rows = MasterDataManager::NikakudoriStageData.GetValues();
    // Without given values the first stage of the master data is used, or an empty one if there is
    // none.
    if (!stageValue && !rows.empty()) stageValue.emplace(rows[0]->data.begin(), rows[0]->data.end());
    TestStage = stageValue.value_or(std::vector<int>());
    // Put where a real stage would be, so CreateGameService and CreateResult work on it too.
    fishingState->stage = std::make_unique<TestNikakudoriStage>(TestStage);
}

// Told by the stage's type; without a stage the cast gives null and the answer is false.
bool FishingService::IsTestGame() { return dynamic_cast<TestNikakudoriStage*>(fishingState->stage.get()) != nullptr; }

}  // namespace Olvo
