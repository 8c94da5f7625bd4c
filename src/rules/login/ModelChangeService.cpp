/*
 * Handles both sides of moving an account: it gets a code to show on the old device and sends a
 * typed one from the new. A change waits for other calls, sends its text, sets the old save aside
 * and lets Judge store the new account; each way out ends in one OnChangeResult. The last text
 * without a clear answer is remembered between attempts. Two lookups offer the farm of the game's
 * own server while the save has opened none.
 */
#include "rules/login/ModelChangeService.h"

#include "base/DateTimeUtil.h"
#include "base/DeviceUtil.h"
#include "rules/api/AccountMessages.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/ServerResourceVersionChecker.h"
#include "rules/net/UrlListManager.h"
#include "rules/player/ApiHandler.h"

namespace Olvo {

std::optional<SpareKey> ModelChangeService::FindFarmOfOwnServer() {
    // The hook may have nobody behind it, and the key is good only for the own server, so both are
    // checked before it is asked. A key with user id 0 means no farm.
    if (DoesSaveFit || !SpareKeyOfOwnServer || UrlListManager::Current() != UrlListManager::Own()) return std::nullopt;
    const SpareKey key = SpareKeyOfOwnServer();
    return key.userId ? std::optional(key) : std::nullopt;
}

std::optional<SpareKey> ModelChangeService::FindLostFarm() {
    return LocalSaveDataService::GetUserId() ? std::nullopt : FindFarmOfOwnServer();
}

// Only a to z change, whatever the locale: "ab-12c" becomes "AB-12C".
std::string ModelChangeService::InCapitals(std::string code) {
    for (char& letter : code)
        if (letter >= 'a' && letter <= 'z') letter = char(letter - 'a' + 'A');
    return code;
}

void ModelChangeService::RequestGetToken(std::function<void(const std::string& token)> result) {
    ApiHandler::SendQueue(Net::Api::ModelChangeShowApi(),
                          [result](const Rec<Net::Api::ModelChangeShowApiResponse>& reply) { result(reply->token); });
}

using ChangeCall = Api<Net::Api::ModelChangeChangeApiResponse>;

// The refusal has to be tested first, or it could be reported as an error instead of as no success
// and no error. An empty uuid counts as a damaged reply. The account is stored before onSuccess
// and the hook run, so both find the new one.
static void Judge(const ChangeCall& call, int userId, const std::function<void()>& onSuccess) {
    const auto& reply = call.apiResponse;
    if (reply && !reply->headerErrorCode && reply->httpStatus == ApiHandler::STATUS_BAD_REQUEST)
        return ModelChangeService::OnChangeResult(false, std::nullopt);
    if (const auto error = ApiResponseError::Create(call, false))
        return ModelChangeService::OnChangeResult(false, error);
    if (!call.IsSuccess()) return ModelChangeService::OnChangeResult(false, std::nullopt);
    const Str& uuid = call.responseObject->uuid;
    if (uuid.empty())
        return ModelChangeService::OnChangeResult(false, ApiResponseError{"net_error_parse_error", nullptr});
    LocalSaveDataService::SetUserId(userId, uuid);
    if (onSuccess) onSuccess();
    ModelChangeService::OnChangeResult(true, std::nullopt);
}

// The last request without a clear answer. The account may have moved all the same, and its code is used up then:
// only the very same text is answered again.
static struct {
    int userId = 0;
    std::string secretCode;
    std::string json;
} unanswered;

static std::string CreateJson(int userId, const std::string& secretCode) {
    // The text holds the time of the request, so building it again would give a different one. For
    // the same id and code the kept text goes out unchanged.
    if (unanswered.userId == userId && unanswered.secretCode == secretCode) return unanswered.json;
    Net::Api::ModelChangeChangeApi request;
    request.userId = userId;
    request.token = secretCode;
    request.platform = DeviceUtil::GetPlatform();
    request.deviceDetail = DeviceUtil::GetDeviceName();
    request.changedAt = DateTimeUtil::DeviceUnixTime();
    request.BeforeCreateJson();
    return JsonUtil::ToJson(request);
}

static Routine Change(int userId, std::string secretCode, std::function<void()> onSuccess) {
    const auto earlier = NetworkManager::WaitAllApi();
    co_await WaitFor(earlier);
    ServerResourceVersionChecker::Reset();
    // CreateJson runs before the assignment, so it still compares with the previous attempt. The
    // text is kept before it is sent, since from then on the answer may get lost.
    unanswered = {userId, secretCode, CreateJson(userId, secretCode)};
    const ApiPath& path = Net::Api::ModelChangeChangeApi::PATH;
    // The call is put together by hand because it must carry the kept text and not a newly built
    // one.
    const auto call = std::make_shared<ChangeCall>(NetworkManager::TakeUrl(path), path, unanswered.json);
    NetworkManager::Enqueue(call);
    co_await WaitFor(call);
    // Only now the save that was there is set aside.
    const bool isAgreed = call->IsSuccess() && !call->responseObject->uuid.empty();
    // BeginAnew clears the id only when the old save is kept. If an id is still there, the new
    // account is not stored and `unanswered` stays, so trying again with the same id and code
    // sends the same text.
    if (isAgreed && LocalSaveDataService::GetUserId()) {
        co_await LocalSaveDataService::BeginAnew();
        if (LocalSaveDataService::GetUserId()) {
            ModelChangeService::OnChangeResult(false, ApiResponseError{"save_error_no_room", nullptr});
            co_return;
        }
    }
    const bool refused = call->apiResponse && call->apiResponse->httpStatus == ApiHandler::STATUS_BAD_REQUEST;
    // Success and refusal are clear answers. After a lost connection or another status the text is
    // kept for the next try.
    if (call->IsSuccess() || refused) unanswered = {};
    Judge(*call, userId, onSuccess);
}

// Change takes the code by value, because the routine goes on after the caller's string may be
// gone.
RoutineHandle ModelChangeService::RequestChange(int userId, const std::string& secretCode,
                                                std::function<void()> onSuccess) {
    return Routines::Persistent().Start(Change(userId, secretCode, std::move(onSuccess)));
}

}  // namespace Olvo
