#include "rules/login/SyncService.h"

#include <cstdlib>

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/AccountMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {
struct SyncState {
    int64_t requestTime = NEVER;  // while one is under way, too: only its reply arms the next
    int64_t toldBehind = 0;
};
ServiceState<SyncState> syncState;
}  // namespace

static TimedService timedSync(TimedPlace::SYNC, SyncService::Update);
static Receives<UserData::UserData1> receiveSync(UserData1Place::SYNC,
                                                 [](UserData::UserData1&) { SyncService::InitTime(); });

void SyncService::InitTime() {
    const int interval = MasterDataManager::Setting.GetIntValue("sync_time_interval_sec");
    syncState->requestTime = DateTimeUtil::AddSecondsTime(DateTimeUtil::DeviceUnixTime(), interval);
}

// Each message tells the server how far the device's clock is behind the game's time. When that was set, the game may
// end before the next one is due.
static void HastenWhenClockIsSet(int64_t now) {
    constexpr int64_t MINUTE = 60 * 1000;
    const int64_t behind = now - Clock::ReadDevice();
    if (syncState->requestTime == NEVER || std::abs(behind - syncState->toldBehind) < MINUTE) return;
    syncState->toldBehind = behind;
    syncState->requestTime = 0;
}

void SyncService::Update(int64_t now) {
    if (TutorialService::IsProcessing()) return;
    HastenWhenClockIsSet(now);
    if (syncState->requestTime >= now) return;
    syncState->requestTime = NEVER;
    Sync(now);
}

void SyncService::Sync(int64_t now) {
    Net::Api::SyncApi request;
    request.syncedAt = now;
    ApiHandler::SendQueue(request, [](const Rec<Net::Api::SyncApiResponse>& reply) {
        if (reply.IsNull()) return;
        UserGameDataService::SetSyncData(reply->syncData);
        InitTime();
    });
}

void SyncService::ForceSync() { Sync(DateTimeUtil::DeviceUnixTime()); }

}  // namespace Olvo
