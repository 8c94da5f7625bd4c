/*
 * Shows the developer settings in use and hands the edited ones to DevelopSettingService, which
 * judges them. Awake copies the settings into the controls; nothing is stored until the OK button
 * calls Save. The outcome decides what follows: a refusal keeps the popup open, and the other
 * results close it, one of them after loading the title scene.
 */
#include "client/developer/UiDevelopSettingsPopup.h"

#include "client/popups/kit/Popups.h"
#include "client/ui/BlockLayer.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "rules/login/DevelopSettingService.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

// The game's server is started so that it obeys the delay that is chosen here.
static const bool settingsCanSleep = ApiConstants::CAN_SET_SLEEP = true;

COMPONENT(UiDevelopSettingsPopup, UiPopupBase);

void UiDevelopSettingsPopup::Awake() {
    using UserData::ServerType;
    const UserData::DevelopSettingData settings = DevelopSettingService::InUse();
    serverStageText->SetText(UrlListManager::STAGING.Api);
    serverDevText->SetText(UrlListManager::DEVELOP.Api);
    serverStageToggle->SetOnQuietly(settings.serverType == ServerType::STAGE);
    serverDevToggle->SetOnQuietly(settings.serverType == ServerType::DEV);
    serverInputToggle->SetOnQuietly(settings.serverType == ServerType::INPUT);
    serverInputField->SetText(settings.host);
    // The subscription below hears later changes, so the first state is set by hand.
    serverInputField->SetInteractable(serverInputToggle->IsOn());
    subscriptions += serverInputToggle->OnChanged.Subscribe([this](bool on) { serverInputField->SetInteractable(on); });
    sleepInputField->SetText(std::to_string(settings.apiSleepSec));
    networkTraceLogEnableToggle->SetOnQuietly(settings.networkTraceLogEnabled);
    logEnableToggle->SetOnQuietly(settings.logEnabled);
    okButton->OnClick([this] { Save(); });
}

void UiDevelopSettingsPopup::Save() {
    using Result = DevelopSettingService::Result;
    using UserData::ServerType;
    // The order decides if several toggles are on: STAGE goes before DEV. INPUT is what remains,
    // even when no toggle is on.
    const ServerType server = serverStageToggle->IsOn() ? ServerType::STAGE
                              : serverDevToggle->IsOn() ? ServerType::DEV
                                                        : ServerType::INPUT;
    // The typed host is passed on whichever server is chosen. useLocalAb has no control here, so
    // its stored value is handed back unchanged.
    const Result result = DevelopSettingService::Save(server, serverInputField->GetText(), sleepInputField->GetText(),
                                                      networkTraceLogEnableToggle->IsOn(), logEnableToggle->IsOn(),
                                                      DevelopSettingService::Get().useLocalAb);
    if (result == Result::REFUSED) {
        // The popup stays open with the typed text in place, so it can be corrected.
        Popups::TellText("The server is HOST or HOST:PORT,\nthe delay a whole number.");
        return;
    }
    if (result == Result::RESTART_NEEDED) BlockLayer::LoadTitleScene();
    Close();
}

// A focused host field takes the back key first, and the popup does not close under someone
// typing. The delay field has no such check.
bool UiDevelopSettingsPopup::OnBackKeyDown() { return serverInputField->IsFocused() || UiPopupBase::OnBackKeyDown(); }

}  // namespace Olvo
