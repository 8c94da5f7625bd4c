/*
 * Moves an account to this device. RequestGetToken fetches a token, and RequestChange sends a user
 * id with a code and passes the reply to Judge. Judge reports each outcome through OnChangeResult
 * and stores the new identity only on success.
 */
#include "rules/userdata/ModelChangeService.h"

#include "base/DateTimeUtil.h"
#include "base/DeviceUtil.h"
#include "rules/api/AccountMessages.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/ServerResourceVersionChecker.h"
#include "rules/userdata/ApiHandler.h"
#include "rules/userdata/LocalSaveDataService.h"

namespace Olvo {

void ModelChangeService::RequestGetToken(std::function<void(const std::string& token)> result) {
    ApiHandler::SendQueue(Net::Api::ModelChangeShowApi(),
                          [result](const Rec<Net::Api::ModelChangeShowApiResponse>& reply) { result(reply->token); });
}

static void Judge(const Api<Net::Api::ModelChangeChangeApiResponse>& call, int userId,
                  const std::function<void()>& onSuccess) {
    const auto& reply = call.apiResponse;
    // Comes before the general error check, so a bad request without a header error code is
    // reported as a plain failure with no error attached.
    if (reply && !reply->headerErrorCode && reply->httpStatus == ApiHandler::STATUS_BAD_REQUEST)
        return ModelChangeService::OnChangeResult(false, std::nullopt);
    if (const auto error = ApiResponseError::Create(call, false)) return ModelChangeService::OnChangeResult(false, error);
    if (!call.IsSuccess()) return ModelChangeService::OnChangeResult(false, std::nullopt);
    const Str& uuid = call.responseObject->uuid;
    // Without a uuid there is no identity to store, so even a successful call counts as failed.
    if (uuid.empty()) return ModelChangeService::OnChangeResult(false, ApiResponseError{"net_error_parse_error", nullptr});
    // The new identity is stored before onSuccess and OnChangeResult run, so both can rely on it.
    LocalSaveDataService::SetUserId(userId, uuid);
    if (onSuccess) onSuccess();
    ModelChangeService::OnChangeResult(true, std::nullopt);
}

// The parameters are taken by value because the routine goes on after its caller has returned;
// references could dangle after the first wait.
static Routine Change(int userId, std::string secretCode, std::function<void()> onSuccess) {
    const auto earlier = NetworkManager::WaitAllApi();
    // Calls already queued finish first, so the change doesn't overtake them.
    co_await WaitFor(earlier);
    ServerResourceVersionChecker::Reset();
    Net::Api::ModelChangeChangeApi request;
    request.userId = userId;
    request.token = secretCode;
    request.platform = DeviceUtil::GetPlatform();
    request.deviceDetail = DeviceUtil::GetDeviceName();
    request.changedAt = DateTimeUtil::DeviceUnixTime();
    const auto call = NetworkManager::SendQueue(request);
    co_await WaitFor(call);
    Judge(*call, userId, onSuccess);
}

RoutineHandle ModelChangeService::RequestChange(int userId, const std::string& secretCode, std::function<void()> onSuccess) {
    return Routines::Persistent().Start(Change(userId, secretCode, std::move(onSuccess)));
}

}  // namespace Olvo
