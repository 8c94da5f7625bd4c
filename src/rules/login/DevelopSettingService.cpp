#include "rules/login/DevelopSettingService.h"

#include <charconv>

#include "base/Log.h"
#include "base/StorageManager.h"
#include "rules/Outside.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

static constexpr const char* PREFERENCE_KEY = "developsetting";
static constexpr const char* LOOPBACK = "127.0.0.1";

static UserData::DevelopSettingData entity;

void DevelopSettingService::Init() { entity = UserData::DevelopSettingData(); }
const UserData::DevelopSettingData& DevelopSettingService::Get() { return entity; }

void DevelopSettingService::Load(bool defaultLogEnabled) {
    Init();
    if (const auto stored = StorageManager::LoadRecord<UserData::DevelopSettingData>(PREFERENCE_KEY)) entity = *stored;
    else entity.logEnabled = defaultLogEnabled;
    if (entity.host.IsNull()) entity.host = LOOPBACK;
    UpdateData();
}

void DevelopSettingService::UpdateData() {
    using UserData::ServerType;
    UrlListManager::SetCurrent(entity.serverType == ServerType::STAGE ? UrlListManager::STAGING
                               : entity.serverType == ServerType::DEV
                                   ? UrlListManager::DEVELOP
                                   : UrlListManager::UrlList::CreateLocalServer(entity.host));
    ApiConstants::API_SLEEP_SEC = entity.apiSleepSec;
    ApiConstants::NETWORK_TRACE_LOG = entity.networkTraceLogEnabled;
    Log::SetEnabled(entity.logEnabled);
    Outside::UseLocalArchives(entity.useLocalAb);
    Outside::OnServerSet.Raise();
}

DevelopSettingService::Result DevelopSettingService::Save(UserData::ServerType serverType, const std::string& serverUrl,
                                                          const std::string& sleepSec, bool networkLogEnabled,
                                                          bool logEnabled, bool useLocalAb) {
    int delay = 0;
    const char* end = sleepSec.data() + sleepSec.size();
    const auto [read, error] = std::from_chars(sleepSec.data(), end, delay);
    if (error != std::errc() || read != end || delay < 0) return Result::REFUSED;

    bool restart = useLocalAb != entity.useLocalAb;
    if (serverType != entity.serverType || serverUrl != entity.host) {
        LocalSaveDataService::ClearAllData();
        restart = true;
    }
    entity.serverType = serverType;
    entity.host = serverUrl;
    entity.apiSleepSec = delay;
    entity.networkTraceLogEnabled = networkLogEnabled;
    entity.logEnabled = logEnabled;
    entity.useLocalAb = useLocalAb;
    StorageManager::SaveRecord(PREFERENCE_KEY, entity);
    UpdateData();
    return restart ? Result::RESTART_NEEDED : Result::SAVED;
}

}  // namespace Olvo
