/*
 * Takes the calls of a login, and of the archive download within it, and answers them with log
 * lines and fixed replies. DownloadAssets runs the whole list through a downloader, then passes
 * the outcome back through the shared flag, as its caller gets only a Routine to wait on.
 */
#include "client/app/StartUpLoginHandler.h"

#include "base/Log.h"
#include "client/assets/AssetBundleDownloadHandler.h"
#include "client/assets/AssetBundleListDownloader.h"
#include "client/assets/AssetBundleManager.h"
#include "rules/net/ApiResponseError.h"

namespace Olvo {

namespace {

class StartUpDownloadHandler : public AssetBundleDownloadHandler {
public:
    void OnError(const std::string& error) override { Log::Warning("Download error: ", error); }
    Routine OnStart(int totalDownloadBytes) override {
        Log::Plain("Download started: ", totalDownloadBytes);
        // This wait is what makes the function a coroutine; without it a Routine would have to be
        // returned by hand.
        co_await NextFrame();
    }
    bool IsCancelled() const override { return false; }
    void OnProgress(uint64_t downloadedBytes, bool done) override {
        Log::Plain("Download progress: ", downloadedBytes, " ", done);
    }
    bool OnStartOne() override { return false; }
};

}  // namespace

Routine StartUpLoginHandler::DownloadAssets(List<Rec<UserData::Asset>> assetList, int assetBundleVersion, int,
                                            std::shared_ptr<bool> isSuccess) {
    // Lives in the coroutine's frame and is declared before the downloader, so it outlives the
    // reference held there.
    StartUpDownloadHandler handler;
    const auto downloader = AssetBundleManager::CreateDownloader(handler);
    co_await downloader->Download(assetList, assetBundleVersion);
    *isSuccess = downloader->IsSuccess();
}

void StartUpLoginHandler::OnError(const ApiResponseError& error) {
    Log::Warning("login: ", error.messageKey, "\n", error.openUrl, "\n", error.detailMessage);
}

void StartUpLoginHandler::OnProgress(int percent) { Log::Plain("progress: ", percent, "%"); }

}  // namespace Olvo
