#pragma once

#include "engine/scene/Ref.h"
#include "rules/login/LoginService.h"

namespace Olvo {

class GaugeProgressBlocker;
class TitlePopupManager;

// Shows the login on the title: progress on its gauge, errors as popups.
class TitleLoginHandler : public LoginHandler {
public:
    TitleLoginHandler(TitlePopupManager* popups, GaugeProgressBlocker* gauge) : popups(popups), gauge(gauge) {}

    Routine DownloadAssets(List<Rec<UserData::Asset>> assetList, int assetBundleVersion, int startPercent,
                           std::shared_ptr<bool> isSuccess) override;
    void OnError(const ApiResponseError& error) override;
    void OnUnknownAccount(const ApiResponseError& error) override;
    void OnProgress(int percent) override;

private:
    Ref<TitlePopupManager> popups;
    Ref<GaugeProgressBlocker> gauge;
};

}  // namespace Olvo
