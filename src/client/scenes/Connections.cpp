/*
 * Plugs the client and the engine into the function slots that the rules call. ConnectRules fills
 * the slots for fonts, links, the blocker and the app's busy check, then lets ConnectAttribution
 * configure the attribution service from the environment and fill the slots on that side. The
 * lambdas capture nothing, so they stay valid whatever scene is shown.
 */
#include "client/scenes/Connections.h"

#include <cstdlib>

#include "base/Url.h"
#include "client/ui/BlockLayer.h"
#include "engine/App.h"
#include "engine/device/Attribution.h"
#include "engine/device/Browser.h"
#include "engine/device/ShareSheet.h"
#include "engine/draw/Fonts.h"
#include "rules/Outside.h"
#include "rules/master/LanguageManager.h"
#include "rules/net/NetworkManager.h"
#include "rules/player/AttributionManager.h"

namespace Olvo {

// The order of NAMES must match the values of Lang, because the number picks the entry: 0 gives
// ja, 2 gives zh_tw. A value without an entry would read past the end.
static const char* FontLanguage(Lang lang) {
    static const char* const NAMES[] = {"ja", "en", "zh_tw"};
    return NAMES[int(lang)];
}

// An unset variable gives an empty string; building a std::string from getenv's null would be
// undefined.
static std::string FromEnvironment(const char* name) {
    const char* value = std::getenv(name);
    return value ? value : "";
}

// Opens a link only if it parses and its scheme is https; anything else is dropped silently.
static void OpenStoreLink(const std::string& link) {
    const std::optional<Url> url = Url::Parse(link);
    if (url && url->scheme == "https") Browser::Open(link);
}

static void ConnectAttribution() {
    Attribution::Get().Configure({FromEnvironment("OLVO_ATTRIBUTION_KEY"), FromEnvironment("OLVO_ATTRIBUTION_APP"),
                                  FromEnvironment("OLVO_ATTRIBUTION_INVITE")});
    Attribution::Get().OnOpenStoreLink.Always(OpenStoreLink);
    AttributionManager::OnStartService = [] { Attribution::Get().Start(); };
    AttributionManager::OnSetUserId = [](const std::string& userId) { Attribution::Get().SetUserId(userId); };
    AttributionManager::OnSendEvent = [](const std::string& name, const AttributionManager::Values& values) {
        Attribution::Get().Send(name, {values.begin(), values.end()});
    };
    // The link comes back through SetInviteUrl, not as a return value.
    AttributionManager::OnGenerateInviteLink = [](const std::string& referrer, const std::string& channel) {
        Attribution::Get().MakeInviteLink(referrer, channel, AttributionManager::SetInviteUrl);
    };
    AttributionManager::OnShareText = [](const std::string& text) { ShareSheet::Get().Share(text); };
}

void ConnectRules() {
    Outside::SetupFonts = [] { Fonts::SetLanguage(FontLanguage(LanguageManager::GetCurrentLang()->lang)); };
    Outside::OpenUrl = [](const std::string& url) { Browser::Open(url); };
    Outside::ActiveBlocker = BlockLayer::ActiveBlocker;
    Outside::HideBlocker = BlockLayer::HideBlocker;
    App::isBusy = [] { return !NetworkManager::IsIdle(); };
    ConnectAttribution();
}

}  // namespace Olvo
