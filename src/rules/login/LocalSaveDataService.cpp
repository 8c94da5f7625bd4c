/*
 * Keeps one device record in memory and writes it out whole whenever a setter changes it. Load
 * takes the stored record or makes a new one, then starts the language from it, and loads the
 * packed tables last. The getters only read memory. ClearAllData empties the storage and goes
 * through much the same steps again. The notice functions share two times in the record: that of
 * the last visit, and the one the site last gave for its page.
 */
#include "rules/login/LocalSaveDataService.h"

#include "base/DateTimeUtil.h"
#include "base/DeviceUtil.h"
#include "base/Http.h"
#include "base/Log.h"
#include "base/Preferences.h"
#include "base/StorageManager.h"
#include "rules/login/DevelopSettingService.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

static constexpr const char* PREFERENCE_KEY = "localsavedata";

// Not renewed from account to account: it belongs to the device.
static UserData::LocalSaveData entity;

static void Save() { StorageManager::SaveRecord(PREFERENCE_KEY, entity); }

// `field` is a pointer to member, so a setter names its field and the value and the write stay
// together. One call means one write, which is why SetUserId, with two fields, does without it.
template <class Field, class Value>
static void Change(Field UserData::LocalSaveData::*field, const Value& value) {
    entity.*field = value;
    Save();
}

// All fields go back to the record's defaults; only the language is worked out from the device.
static void CreateNew() {
    entity = UserData::LocalSaveData();
    entity.lang = LocalSaveDataService::GetInitialLang();
    Save();
}

static void InitLanguage() {
    // Gives the manager its way to store a language: it lands in the same record that the next
    // Load starts from.
    LanguageManager::StoreLang = [](Lang lang) { LocalSaveDataService::SetLang(lang); };
    LanguageManager::Init(entity.lang);
}

bool LocalSaveDataService::Load() {
    DevelopSettingService::Init();
    // A new record is written at once, so the language taken from the device here is found as a
    // stored one at the next start.
    if (const auto stored = StorageManager::LoadRecord<UserData::LocalSaveData>(PREFERENCE_KEY)) entity = *stored;
    else CreateNew();
    InitLanguage();
    return MasterDataManager::LoadAllFromJson();
}

// The order matters. CreateNew writes a record, which DeleteAll would wipe if it came later, and
// the texts are loaded again only after the language has been set from the new record.
void LocalSaveDataService::ClearAllData() {
    StorageManager::DeleteAll();
    CreateNew();
    InitLanguage();
    MasterDataManager::ReloadLocalize();
    DevelopSettingService::Init();
}

Lang LocalSaveDataService::GetInitialLang() {
    // Only the beginning counts: "zh-CN" gives ZH_TW and "ja-JP" gives JA, while "fr" or an empty
    // text gives EN.
    const std::string& system = DeviceUtil::Device().language;
    if (system.starts_with("zh")) return Lang::ZH_TW;
    return system.starts_with("ja") ? Lang::JA : Lang::EN;
}

int LocalSaveDataService::GetUserId() { return entity.userId; }
const Str& LocalSaveDataService::GetUuid() { return entity.uuid; }

// Both halves are set before the one write, so no record is written with the new id and the old
// uuid.
void LocalSaveDataService::SetUserId(int userId, const Str& uuid) {
    entity.userId = userId;
    entity.uuid = uuid;
    Save();
}

// There is no result to return. A caller sees that the old save could not be kept when GetUserId
// is still not 0 afterwards.
Routine LocalSaveDataService::BeginAnew() {
    const Disk::Job<bool> keeping = Preferences::KeepOld();
    co_await WaitFor(&keeping);
    if (keeping.Get()) ClearUserId();
}

// A write under way has to end before IsSaved can be asked about it. If it failed, the record is
// written once more and that write is waited for too; how it went is for the caller to ask.
Routine LocalSaveDataService::WaitUntilSaved() {
    while (Preferences::IsSaving()) co_await NextFrame();
    if (!IsSaved()) Save();
    while (Preferences::IsSaving()) co_await NextFrame();
}

bool LocalSaveDataService::IsSaved() { return Preferences::IsSaved(); }

void LocalSaveDataService::SetLang(Lang lang) { Change(&UserData::LocalSaveData::lang, lang); }
float LocalSaveDataService::GetBgmVolume() { return entity.bgmVolume; }
void LocalSaveDataService::SetBgmVolume(float volume) { Change(&UserData::LocalSaveData::bgmVolume, volume); }
float LocalSaveDataService::GetSeVolume() { return entity.seVolume; }
void LocalSaveDataService::SetSeVolume(float volume) { Change(&UserData::LocalSaveData::seVolume, volume); }

// The record holds "disabled" flags, so both functions turn the value round: enabling stores
// false.
bool LocalSaveDataService::IsNotificationEnabled(Switch disabled) { return !(entity.*disabled); }
void LocalSaveDataService::SetNotificationEnabled(Switch disabled, bool enabled) { Change(disabled, !enabled); }

// --- The notice page -----------------------------------------------------------------------

void LocalSaveDataService::ForgetFutureNotice() {
    // With a visit in the future the page would not be due until the clock had passed that time
    // and the interval as well. 0 stands for no visit, so it is due at once.
    if (entity.noticeLastAccessed > DateTimeUtil::DeviceUnixTime())
        Change(&UserData::LocalSaveData::noticeLastAccessed, 0);
}

bool LocalSaveDataService::NeedsShowNoticeSite() {
    if (!entity.noticeLastAccessed) return true;
    const int interval = MasterDataManager::Setting.GetIntValue("show_notice_interval_sec");
    // With an interval of 3600 and a visit at 10:00 the page is due after 11:00, not yet at 11:00
    // sharp.
    return DateTimeUtil::AddSecondsTime(entity.noticeLastAccessed, interval) < DateTimeUtil::DeviceUnixTime();
}

// Asks for the headers only. `modified` is called just when a readable date came back, so a caller
// must give its own variable a value beforehand.
Routine LocalSaveDataService::RequestLastModified(std::function<void(bool modified)> modified) {
    const std::string url = UrlListManager::GetWebViewUrl(UrlListManager::WebViewUrl::NOTICE);
    Http::Request request{Http::Method::HEAD, url};
    request.timeOut = ApiConstants::SITE_HEAD_TIME_OUT_SEC;
    const auto transfer = Http::Send(request);
    co_await WaitFor(transfer);

    const auto header = transfer->FindHeader("Last-Modified");
    const auto changedAt = header ? DateTimeUtil::ParseHttpHeaderDate(*header) : std::nullopt;
    if (!changedAt) {
        Log::Warning("Failed to get Last-Modified from ", url);
        co_return;
    }
    // A different time counts as a change, an earlier one too. It is stored before the callback
    // runs, so the same change is not reported twice.
    const bool isNew = *changedAt != entity.noticeLastModified;
    if (isNew) Change(&UserData::LocalSaveData::noticeLastModified, *changedAt);
    if (modified) modified(isNew);
}

// For an unmodified page the site's time is fetched once more. Nobody is told the result: only
// storing the time matters, so that the next comparison starts from it.
Routine LocalSaveDataService::UpdateNoticeDataOnAccessed(bool modified) {
    Change(&UserData::LocalSaveData::noticeLastAccessed, DateTimeUtil::DeviceUnixTime());
    if (!modified) co_await RequestLastModified(nullptr);
}

}  // namespace Olvo
