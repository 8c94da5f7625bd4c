#include "rules/login/DevelopSettingService.h"

#include <charconv>

#include "base/Log.h"
#include "base/StorageManager.h"
#include "rules/Outside.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

static constexpr const char* DEVELOP_SETTING_KEY = "developsetting";
static constexpr const char* LOOPBACK = "127.0.0.1";

static UserData::DevelopSettingData developSetting;

void DevelopSettingService::Init() { developSetting = UserData::DevelopSettingData(); }
const UserData::DevelopSettingData& DevelopSettingService::Get() { return developSetting; }

void DevelopSettingService::Load(bool defaultLogEnabled) {
    Init();
    if (const auto stored = StorageManager::LoadRecord<UserData::DevelopSettingData>(DEVELOP_SETTING_KEY))
        developSetting = *stored;
    else developSetting.logEnabled = defaultLogEnabled;
    if (developSetting.host.IsNull()) developSetting.host = LOOPBACK;
    UpdateData();
}

void DevelopSettingService::UpdateData() {
    using UserData::ServerType;
    UrlListManager::SetCurrent(developSetting.serverType == ServerType::STAGE ? UrlListManager::STAGING
                               : developSetting.serverType == ServerType::DEV ? UrlListManager::DEVELOP
                               : developSetting.host == LOOPBACK
                                   ? UrlListManager::Own()
                                   : UrlListManager::UrlList::CreateLocalServer(developSetting.host));
    ApiConstants::API_SLEEP_SEC = developSetting.apiSleepSec;
    ApiConstants::NETWORK_TRACE_LOG = developSetting.networkTraceLogEnabled;
    Log::SetEnabled(developSetting.logEnabled);
    Outside::UseLocalArchives(developSetting.useLocalAb);
    Outside::OnServerSet.Raise();
}

DevelopSettingService::Result DevelopSettingService::Save(UserData::ServerType serverType, const std::string& serverUrl,
                                                          const std::string& sleepSec, bool networkLogEnabled,
                                                          bool logEnabled, bool useLocalAb) {
    int delay = 0;
    const char* end = sleepSec.data() + sleepSec.size();
    const auto [read, error] = std::from_chars(sleepSec.data(), end, delay);
    if (error != std::errc() || read != end || delay < 0) return Result::REFUSED;

    bool restart = useLocalAb != developSetting.useLocalAb;
    if (serverType != developSetting.serverType || serverUrl != developSetting.host) {
        LocalSaveDataService::ClearAllData();
        restart = true;
    }
    developSetting.serverType = serverType;
    developSetting.host = serverUrl;
    developSetting.apiSleepSec = delay;
    developSetting.networkTraceLogEnabled = networkLogEnabled;
    developSetting.logEnabled = logEnabled;
    developSetting.useLocalAb = useLocalAb;
    StorageManager::SaveRecord(DEVELOP_SETTING_KEY, developSetting);
    UpdateData();
    return restart ? Result::RESTART_NEEDED : Result::SAVED;
}

}  // namespace Olvo
