/*
 * Plays the tutorial table to its end, then reports to the server and fetches the asset list.
 * Start makes a phase for each known row, routes the game's signals to the step that phase
 * returns, and waits frame by frame until the phase has ended. Finish sends its requests one after
 * the other and leaves at the first failure, so TutorialService::End is reached only when all
 * before it succeeded.
 */
#include "client/tutorial/TutorialRunner.h"

#include "base/DateTimeUtil.h"
#include "base/DeviceUtil.h"
#include "base/Log.h"
#include "client/assets/AssetBundleListDownloader.h"
#include "client/assets/AssetBundleManager.h"
#include "client/popups/kit/DownloadHandler.h"
#include "client/tutorial/CustomTutorialPhaseProcess.h"
#include "client/tutorial/TutorialLayer.h"
#include "client/tutorial/TutorialPhases.h"
#include "rules/api/AccountMessages.h"
#include "rules/api/StoryMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/NetworkManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {

// Hands the game's signals to a step, or to nobody, for as long as it lives.
struct CurrentStep {
    explicit CurrentStep(CustomTutorialPhaseProcess* step) { Set(step); }
    ~CurrentStep() { Set(nullptr); }
    CurrentStep(const CurrentStep&) = delete;

    static void Set(CustomTutorialPhaseProcess* step) {
        // The slot keeps a raw pointer, so it must be emptied before the step is gone. With a null
        // step a signal is simply dropped.
        TutorialService::CurrentCustomProcess = [step](TutorialStep signal) {
            if (step) step->SetProceedFlag(signal);
        };
    }
};

}  // namespace

Routine TutorialRunner::Start(TutorialLayer* tutorialLayer) {
    for (const Master::Tutorial& row : MasterDataManager::Tutorial.GetRows()) {
        const std::unique_ptr<ITutorialPhase> phase = TutorialPhases::Create(row.actionType);
        if (!phase) {
            Log::Warning("Tutorial Skip actionType: ", row.actionType);
            continue;
        }
        CustomTutorialPhaseProcess* step = phase->PhaseStart(*tutorialLayer, row);
        // Declared after `phase`, so it is destroyed first: the slot is already empty when the
        // phase goes.
        const CurrentStep current(step);
        TutorialService::SetCustomSpecifiedId(step ? step->SpecifiedId() : TutorialStep::NONE);
        while (!phase->IsEnd()) co_await NextFrame();
        tutorialLayer->SetBlockerActive(false);
    }
}

// Straight to the network: ApiHandler sends nothing until the tutorial is over.
Routine TutorialRunner::Finish(std::function<void(const ApiResponseError&)> onError,
                               std::function<std::unique_ptr<DownloadHandler>()> createDownloadHandler) {
    // An error is passed to onError, but a call that yields none and still did not succeed counts
    // as failed too.
    const auto hasFailed = [&onError](const ApiCall& call) {
        const std::optional<ApiResponseError> error = ApiResponseError::Create(call, false);
        if (error) onError(*error);
        return error || !call.IsSuccess();
    };

    Net::Api::StoriesInit init;
    init.initAt = DateTimeUtil::DeviceUnixTime();
    const auto told = NetworkManager::SendQueue(init);
    co_await WaitFor(told);
    if (hasFailed(*told)) co_return;

    // With local files there is no list to ask for, and the tutorial ends right after the first
    // request.
    if (!AssetBundleManager::useLocalFile) {
        Net::Api::AssetsMetaDataShowApi assets;
        assets.appVersion = ApiConstants::APP_VERSION;
        assets.platform = DeviceUtil::GetPlatform();
        const auto list = NetworkManager::SendQueue(assets);
        co_await WaitFor(list);
        if (hasFailed(*list)) co_return;

        const std::unique_ptr<DownloadHandler> handler = createDownloadHandler();
        const auto downloader = AssetBundleManager::CreateDownloader(*handler);
        co_await downloader->Download(list->responseObject->assetList, list->apiResponse->assetBundleVersion);
        if (!downloader->IsSuccess()) co_return;
    }
    TutorialService::End();
}

}  // namespace Olvo
