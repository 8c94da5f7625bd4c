/*
 * Passes what the login reports on to the title's popups and gauge. DownloadAssets builds a
 * handler and a downloader, waits for the download and leaves the outcome in the caller's shared
 * flag, since a routine returns no value here.
 */
#include "client/scenes/TitleLoginHandler.h"

#include "client/assets/AssetBundleListDownloader.h"
#include "client/assets/AssetBundleManager.h"
#include "client/popups/kit/DownloadHandler.h"
#include "client/scenes/TitlePopupManager.h"
#include "client/ui/GaugeProgressBlocker.h"
#include "rules/net/ApiResponseError.h"

namespace Olvo {

Routine TitleLoginHandler::DownloadAssets(List<Rec<UserData::Asset>> assetList, int assetBundleVersion,
                                          int startPercent, std::shared_ptr<bool> isSuccess) {
    // Lives in the routine's frame and so outlasts the download that is given it.
    LoginDownloadHandler handler(popups->GetPopupManager(), gauge, startPercent);
    const auto downloader = AssetBundleManager::CreateDownloader(handler);
    co_await downloader->Download(assetList, assetBundleVersion);
    *isSuccess = downloader->IsSuccess();
}

void TitleLoginHandler::OnError(const ApiResponseError& error) { popups->ShowNetworkError(error); }

void TitleLoginHandler::OnUnknownAccount(const ApiResponseError&) { popups->OfferAnotherFarm(); }

void TitleLoginHandler::OnProgress(int percent) {
    // The gauge is a Ref that can be empty; progress is then dropped.
    if (gauge) gauge->SetProgressPercent(percent);
}

}  // namespace Olvo
