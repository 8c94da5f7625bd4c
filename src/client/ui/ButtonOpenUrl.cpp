#include "client/ui/ButtonOpenUrl.h"

#include <sys/utsname.h>

#include "base/DeviceUtil.h"
#include "base/Format.h"
#include "base/FormatUtil.h"
#include "base/HashUtil.h"
#include "base/Letters.h"
#include "base/Log.h"
#include "engine/device/Browser.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

COMPONENT(ButtonOpenUrl, Component);

static const char* PlatformName() {
    switch (DeviceUtil::GetPlatform()) {
        case DeviceUtil::ANDROID: return "android";
        case DeviceUtil::IPHONE: return "ios";
        case DeviceUtil::WINDOWS: return "windows";
        case DeviceUtil::MACOS: return "macos";
        default: return "linux";
    }
}

static std::string SystemDescription() {
    utsname system;
    return uname(&system) == 0 ? std::string(system.sysname) + " " + system.release : "";
}

// {0} in the setting is the folder of the language.
static std::string AddressOfSetting(const char* key) {
    const std::string url = UrlListManager::ToCurrentSite(MasterDataManager::Setting.GetStrValue(key));
    return Format(url, LanguageManager::GetCurrentLang()->webviewUrlPath);
}

void ButtonOpenUrl::Awake() {
    if (Button* button = Get<Button>()) {
        button->OnClick([this] {
            const std::string url = GetUrl();
            Log::Plain("open ", url.substr(0, url.find('?')));
            Browser::Open(url);
        });
    }
}

std::string ButtonOpenUrl::GetUrl() const {
    if (openUrlName == OPEN_URL_NAME::GUIDELINES_URL) return AddressOfSetting("guidelines_url");
    std::string url = AddressOfSetting("inquiry_url");
    const std::pair<const char*, std::string> facts[] = {
        {"uid", std::to_string(LocalSaveDataService::GetUserId())},
        {"os", PlatformName()},
        {"os_ver", SystemDescription()},
        {"device", DeviceUtil::GetDeviceName()},
        {"app_ver", ApiConstants::APP_VERSION},
        {"lang", Letters::Lower(LanguageManager::GetCurrentLang()->GetLangString())},
        {"isu", HashUtil::CreateMD5(LocalSaveDataService::GetUuid())},
    };
    bool isFirst = true;
    for (const auto& [key, value] : facts)
        FormatUtil::AppendQueryString(url, key, value, std::exchange(isFirst, false));
    return url;
}

}  // namespace Olvo
