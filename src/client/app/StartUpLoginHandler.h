#pragma once

#include "rules/login/LoginService.h"

namespace Olvo {

// For a start right into the farm: tells the log, asks nobody.
class StartUpLoginHandler : public LoginHandler {
public:
    Routine DownloadAssets(List<Rec<UserData::Asset>> assetList, int assetBundleVersion, int startPercent,
                           std::shared_ptr<bool> isSuccess) override;
    void OnError(const ApiResponseError& error) override;
    void OnProgress(int percent) override;
};

}  // namespace Olvo
