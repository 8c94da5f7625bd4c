/*
 * Holds the developer's choice of server, delay, logs and archives, and puts it into force. Load
 * takes the stored record, or the values in use when there is none, and Save takes new input. Both
 * end in UpdateData, which passes the shared settings on to the parts that use them. Init only
 * resets the settings and applies nothing.
 */
#include "rules/login/DevelopSettingService.h"

#include <charconv>
#include <optional>

#include "base/Json.h"
#include "base/Log.h"
#include "base/StorageManager.h"
#include "base/Url.h"
#include "rules/Outside.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

static constexpr const char* DEVELOP_SETTING_KEY = "developsetting";
static constexpr const char* LOOPBACK = "127.0.0.1";

static UserData::DevelopSettingData developSetting;

void DevelopSettingService::Init() {
    developSetting = UserData::DevelopSettingData();
    Log::Plain("Developer settings: ", JsonUtil::ToJson(developSetting));
}

const UserData::DevelopSettingData& DevelopSettingService::Get() { return developSetting; }

using ServerList = UrlListManager::UrlList;

// Only a plain http prefix is cut off; an address with another scheme keeps its whole text.
static std::string HostOf(const ServerList& server) {
    static constexpr std::string_view PLAIN = "http://";
    return server.Api.starts_with(PLAIN) ? server.Api.substr(PLAIN.size()) : server.Api;
}

// None when the host is no host. The loopback address without a port means the server that the game was started with.
static std::optional<ServerList> FindServer(UserData::ServerType type, const std::string& host) {
    // For these two the host is not looked at, so it may hold anything.
    if (type == UserData::ServerType::STAGE) return UrlListManager::STAGING;
    if (type == UserData::ServerType::DEV) return UrlListManager::DEVELOP;
    if (host == LOOPBACK || host == HostOf(UrlListManager::Own())) return UrlListManager::Own();
    // With the scheme put in front, a path, a query or a user name could still parse as part of an
    // address, so text with such signs is refused beforehand.
    if (host.find_first_of("/?#@ ") != std::string::npos) return std::nullopt;
    const std::optional<Url> url = Url::Parse("http://" + host);
    if (!url || !url->IsWeb()) return std::nullopt;
    // The parsed port counts as given only if the text ends with it: "box:8080" passes 8080 on,
    // while "box" leaves the port to CreateLocalServer.
    const bool namesPort = host.ends_with(TextOf(":", url->port));
    return namesPort ? ServerList::CreateLocalServer(url->host, url->port) : ServerList::CreateLocalServer(url->host);
}

UserData::DevelopSettingData DevelopSettingService::InUse() {
    using UserData::ServerType;
    const ServerList& server = UrlListManager::Current();
    // The copy keeps useLocalAb as it was set; the other fields are overwritten with what is in
    // force now.
    UserData::DevelopSettingData data = developSetting;
    // Any server that is neither of the two known ones counts as typed in, and its own host is
    // then shown below.
    data.serverType = server == UrlListManager::STAGING   ? ServerType::STAGE
                      : server == UrlListManager::DEVELOP ? ServerType::DEV
                                                          : ServerType::INPUT;
    data.host = HostOf(data.serverType == ServerType::INPUT ? server : UrlListManager::Own());
    data.apiSleepSec = ApiConstants::API_SLEEP_SEC;
    data.networkTraceLogEnabled = ApiConstants::NETWORK_TRACE_LOG;
    data.logEnabled = Log::IsEnabled();
    return data;
}

void DevelopSettingService::Load(bool defaultLogEnabled) {
    if (const auto stored = StorageManager::LoadRecord<UserData::DevelopSettingData>(DEVELOP_SETTING_KEY)) {
        developSetting = *stored;
    } else {
        developSetting = InUse();
        developSetting.logEnabled = defaultLogEnabled;
    }
    // A record may come without a host; the loopback address then leads FindServer to the game's
    // own server.
    if (developSetting.host.IsNull()) developSetting.host = LOOPBACK;
    UpdateData();
}

void DevelopSettingService::UpdateData() {
    // If the host cannot be resolved, the current server stays and the other settings still apply.
    if (const auto server = FindServer(developSetting.serverType, developSetting.host))
        UrlListManager::SetCurrent(*server);
    ApiConstants::API_SLEEP_SEC = developSetting.apiSleepSec;
    ApiConstants::NETWORK_TRACE_LOG = developSetting.networkTraceLogEnabled;
    Log::SetEnabled(developSetting.logEnabled);
    Outside::UseLocalArchives(developSetting.useLocalAb);
    // Raised last, so listeners find every setting in place. It comes on each call, even when the
    // server is the same.
    Outside::OnServerSet.Raise();
}

DevelopSettingService::Result DevelopSettingService::Save(UserData::ServerType serverType, const std::string& serverUrl,
                                                          const std::string& sleepSec, bool networkLogEnabled,
                                                          bool logEnabled, bool useLocalAb) {
    int delay = 0;
    const char* end = sleepSec.data() + sleepSec.size();
    const auto [read, error] = std::from_chars(sleepSec.data(), end, delay);
    // The whole text must be a number from 0 up that fits an int: "12" passes, while "12s", "-1"
    // and an empty text are refused. Up to the end of these checks nothing has been changed, so a
    // refusal leaves all as it was.
    if (error != std::errc() || read != end || delay < 0) return Result::REFUSED;
    const std::optional<ServerList> server = FindServer(serverType, serverUrl);
    if (!server) return Result::REFUSED;

    // Compared here because the old value is overwritten further down.
    bool restart = useLocalAb != developSetting.useLocalAb;
    // The server must be compared before UpdateData makes the new one current. Clearing also goes
    // before SaveRecord, so the new settings are written after it.
    if (*server != UrlListManager::Current()) {
        LocalSaveDataService::ClearAllData();
        restart = true;
    }
    developSetting.serverType = serverType;
    developSetting.host = *server == UrlListManager::Own() ? LOOPBACK : serverUrl;  // its port is another next time
    developSetting.apiSleepSec = delay;
    developSetting.networkTraceLogEnabled = networkLogEnabled;
    developSetting.logEnabled = logEnabled;
    developSetting.useLocalAb = useLocalAb;
    StorageManager::SaveRecord(DEVELOP_SETTING_KEY, developSetting);
    Log::Plain("Developer settings saved, the log is ", logEnabled ? "on" : "off");
    // Comes after the message above, which is thus still logged under the former log setting.
    UpdateData();
    // A new delay or log switch works at once; only another server or another choice of archives
    // asks for a restart.
    return restart ? Result::RESTART_NEEDED : Result::SAVED;
}

}  // namespace Olvo
