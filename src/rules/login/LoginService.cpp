/*
 * Takes one login attempt through its stages: an account if the device has none, the check that it
 * is on the disk, the session, then the documents and the asset list. The stages share one
 * `succeeded` flag, and the first to clear it ends the attempt. Step waits for each queued
 * request, moves the gauge and reports errors; basePercent tells it where the last one ended. The
 * asset list is held in the object until DownLoadAsset passes it to the handler, so Start has to
 * come first.
 */
#include "rules/login/LoginService.h"

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "base/DeviceUtil.h"
#include "base/Log.h"
#include "rules/api/AccountMessages.h"
#include "rules/login/DevelopSettingService.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/login/ModelChangeService.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/ApiResponseError.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/ServerResourceVersionChecker.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

using namespace Net::Api;

Routine LoginService::Start() {
    ServerResourceVersionChecker::Reset();
    handler.OnProgress(0);
    co_await NextFrame();
    // Calls from before have to end first, so that none is under way when the clock is changed and
    // the account is read.
    const auto earlier = NetworkManager::WaitAllApi();
    co_await WaitFor(earlier);
    Clock::FollowDevice();
    LocalSaveDataService::ForgetFutureNotice();

    // The stages are routines and give no value back, so they write their outcome here. It starts
    // as true because a device with an account skips CreateUser, and the next stage must still
    // run.
    const auto succeeded = std::make_shared<bool>(true);
    // With an account the gauge starts at 5, just where CreateUser would have left it; without one
    // it starts at 1 and CreateUser fills the gap.
    basePercent = LocalSaveDataService::GetUserId() ? 5 : 1;
    if (!LocalSaveDataService::GetUserId()) co_await CreateUser(succeeded);
    if (*succeeded) co_await KeepAccount(succeeded);
    if (*succeeded) co_await OpenSession(succeeded);
    if (*succeeded) co_await LoadDocuments(succeeded);
    isSuccess = *succeeded;
}

// For replies that arrived but can't be used; failed calls are reported by Step.
void LoginService::Fail() { handler.OnError({"net_error_parse_error", nullptr}); }

// A reply without its document is a damaged one.
template <class Document>
bool LoginService::Apply(const Rec<Document>& document, void (*apply)(const Rec<Document>&)) {
    // The error is shown here, so a caller only has to stop when it gets false.
    if (document.IsNull()) Fail();
    else apply(document);
    return !document.IsNull();
}

// Only the session request can say this: a bad request status without an error code in the header.
// With a code, or from another path, it is an ordinary error.
static bool IsUnknownAccount(const ApiCall& call) {
    return std::string_view(call.path.Path) == CreateSessionApi::PATH.Path && !call.apiResponse->headerErrorCode &&
           call.apiResponse->httpStatus == ApiHandler::STATUS_BAD_REQUEST;
}

// Runs a queued call, with the gauge from where the last step ended to just below `target`.
Routine LoginService::Step(std::shared_ptr<ApiCall> call, int target, std::shared_ptr<bool> succeeded) {
    // From 5 to a target of 10 the span is 4: the gauge starts at 5, shows 7 at half the progress
    // and ends at 9. basePercent is already 10, where the next step begins.
    const int start = basePercent;
    const int span = target - start - 1;
    basePercent = target;
    handler.OnProgress(start);
    co_await NextFrame();
    int last = 0;
    while (call->KeepWaiting()) {
        const int progress = int(call->Progress() * float(span));
        // Reported only when the whole number changes, not in every frame.
        if (progress != last) handler.OnProgress(start + progress);
        last = progress;
        co_await NextFrame();
    }
    // The end of the span is shown even if the call ended between two frames or failed.
    handler.OnProgress(start + span);
    co_await NextFrame();
    // The handler hears of an error before the flag is set. The flag comes from the call itself,
    // and the stages read the reply's object only after it is true.
    const auto error = ApiResponseError::Create(*call, false);
    if (error && IsUnknownAccount(*call)) handler.OnUnknownAccount(*error);
    else if (error) handler.OnError(*error);
    *succeeded = call->IsSuccess();
}

Routine LoginService::CreateUser(std::shared_ptr<bool> succeeded) {
    CreateUserApi request;
    request.appVersion = ApiConstants::APP_VERSION;
    request.lang = LanguageManager::GetCurrentLang()->idForApi;
    request.platform = DeviceUtil::GetPlatform();
    const auto call = NetworkManager::SendQueue(request);
    co_await Step(call, 5, succeeded);
    if (!*succeeded) co_return;
    const auto reply = call->responseObject;
    // Both halves are needed to log in later. If one is missing nothing is stored, and the next
    // attempt asks for an account again.
    if (reply->userId > 0 && !reply->uuid.empty()) {
        LocalSaveDataService::SetUserId(reply->userId, reply->uuid);
        co_return;
    }
    *succeeded = false;
    Fail();
}

// Nobody plays on a farm that the next start would not find.
Routine LoginService::KeepAccount(std::shared_ptr<bool> succeeded) {
    // Runs for an account that was there before as well. When the record can't be written, the
    // login ends before a session is opened.
    co_await LocalSaveDataService::WaitUntilSaved();
    *succeeded = LocalSaveDataService::IsSaved();
    if (!*succeeded) handler.OnError({"save_error_no_room", nullptr});
}

Routine LoginService::OpenSession(std::shared_ptr<bool> succeeded) {
    CreateSessionApi request;
    request.appVersion = ApiConstants::APP_VERSION;
    request.uuid = LocalSaveDataService::GetUuid();
    const auto call = NetworkManager::SendQueue(request);
    co_await Step(call, 10, succeeded);
    // The server has accepted the stored uuid, so while this is true FindFarmOfOwnServer offers no
    // other farm.
    if (*succeeded) ModelChangeService::DoesSaveFit = true;
}

// Each document is applied before the next one is asked for: the later ones look things up in the earlier ones.
Routine LoginService::LoadDocuments(std::shared_ptr<bool> succeeded) {
    LoginApi login;
    login.appVersion = ApiConstants::APP_VERSION;
    login.deviceDetail = DeviceUtil::GetDeviceName();
    login.lang = LanguageManager::GetCurrentLang()->GetLangString();
    login.platform = DeviceUtil::GetPlatform();
    login.loginTime = DateTimeUtil::DeviceUnixTime();
    const auto loggedIn = NetworkManager::SendQueue(login);
    co_await Step(loggedIn, 20, succeeded);
    // The reply is touched only after a successful step. Apply then overwrites the flag, so a
    // missing document stops the login just as a failed call does.
    if (*succeeded) *succeeded = Apply(loggedIn->responseObject->gameData, &UserGameDataService::SetGameData);
    if (!*succeeded) co_return;

    const auto master = NetworkManager::SendQueue(ShowMasterJsonApi());
    co_await Step(master, 30, succeeded);
    if (!*succeeded) co_return;
    *succeeded = MasterDataManager::SetMasterJson(std::move(*master->responseObject->masterJson));
    if (!*succeeded) {
        Fail();
        co_return;
    }
    // Noted only after the tables were taken in; otherwise the version would name tables that are
    // not loaded.
    ServerResourceVersionChecker::MasterJsonVersion = master->apiResponse->masterJsonVersion;

    ShowUserData1Api first;
    first.getAt = DateTimeUtil::DeviceUnixTime();
    const auto userData1 = NetworkManager::SendQueue(first);
    co_await Step(userData1, 40, succeeded);
    if (*succeeded) *succeeded = Apply(userData1->responseObject->userData1, &UserGameDataService::SetUserData1);
    if (!*succeeded) co_return;

    ShowUserData2Api second;
    second.getAt = DateTimeUtil::DeviceUnixTime();
    const auto userData2 = NetworkManager::SendQueue(second);
    co_await Step(userData2, 50, succeeded);
    if (*succeeded) *succeeded = Apply(userData2->responseObject->userData2, &UserGameDataService::SetUserData2);
    // The tutorial gets along with what ships; it asks for the list when it ends.
    if (!*succeeded || DevelopSettingService::Get().useLocalAb || TutorialService::IsProcessing()) co_return;

    AssetsMetaDataShowApi assets;
    assets.appVersion = ApiConstants::APP_VERSION;
    assets.platform = DeviceUtil::GetPlatform();
    const auto list = NetworkManager::SendQueue(assets);
    co_await Step(list, 60, succeeded);
    if (!*succeeded) co_return;
    // Kept for DownLoadAsset. The version comes from the response around the reply, not from the
    // reply's object.
    assetList = list->responseObject->assetList;
    assetBundleVersion = list->apiResponse->assetBundleVersion;
}

Routine LoginService::DownLoadAsset(int startPercent) {
    handler.OnProgress(startPercent);
    co_await NextFrame();
    // The same two cases in which LoadDocuments asks for no list. isSuccess then keeps what Start
    // has set.
    if (TutorialService::IsProcessing() || DevelopSettingService::Get().useLocalAb) co_return;
    // Starts as false, so a handler that ends without setting it counts as failed.
    const auto downloaded = std::make_shared<bool>(false);
    co_await handler.DownloadAssets(assetList, assetBundleVersion, startPercent, downloaded);
    // The list is let go whether or not the download succeeded. Another try needs a new Start,
    // which fetches it again.
    assetList.SetNull();
    assetBundleVersion = 0;
    isSuccess = *downloaded;
}

}  // namespace Olvo
