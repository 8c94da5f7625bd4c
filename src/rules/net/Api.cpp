#include "rules/net/Api.h"

#include "base/Clock.h"
#include "base/CompressUtil.h"
#include "base/CryptoUtil.h"
#include "base/DeviceUtil.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/TraceLog.h"

namespace Olvo {

static constexpr int REQUEST_TIMEOUT = 408;

Routine AsyncWaitApi::ExecuteCoroutine([[maybe_unused]] std::shared_ptr<INetworkAction> self, Str, Bytes) {
    co_await NextFrame();
    done = true;
}

Routine ApiCall::ExecuteCoroutine([[maybe_unused]] std::shared_ptr<INetworkAction> self, Str sessionId,
                                  Bytes cryptKey) {
    const Bytes body = CreateBody(cryptKey);
    if (ApiConstants::DEBUG_DOUBLE_REQUEST) {
        SendWebRequest(sessionId, body, false);
        co_await WaitTime(ApiConstants::RETRY_SEC);
        if (isCancel) co_return;
    }
    asyncOperation = SendWebRequest(sessionId, body, false);
    co_await WaitFor(asyncOperation);
    if (asyncOperation->IsNetworkError() || asyncOperation->Status() == REQUEST_TIMEOUT) {
        if (isCancel) co_return;
        TraceLog("failed: ", asyncOperation->Status(), " ", asyncOperation->Error(), ", sent again in ",
                 ApiConstants::RETRY_SEC, " s");
        asyncOperation = nullptr;
        co_await WaitTime(ApiConstants::RETRY_SEC);
        if (isCancel) co_return;
        asyncOperation = SendWebRequest(sessionId, body, true);
        co_await WaitFor(asyncOperation);
        if (isCancel && asyncOperation->IsNetworkError()) co_return;
    }
    TakeReply(cryptKey);
}

Bytes ApiCall::CreateBody(const Bytes& cryptKey) const {
    if (Log::IsEnabled()) TraceLog("request: ", path.Path, " ", WithoutSecrets(requestJson));
    Bytes body(requestJson.begin(), requestJson.end());
    if (path.IsCompress) {
        body = CompressUtil::Compress(body);
        TraceLog("Compress: ", requestJson.size(), " -> ", body.size());
    }
    return path.IsCrypt ? CryptoUtil::Encrypt(body, cryptKey, CryptoUtil::DefaultIv()) : body;
}

static void TraceHeaders(const Http::Request& request) {
    for (const auto& [name, value] : request.headers)
        TraceLog("header: ", name, ": ", name == ApiConstants::HeaderName::SESSION_ID ? "..." : value);
}

std::shared_ptr<Http::Transfer> ApiCall::SendWebRequest(const Str& sessionId, const Bytes& body, bool retry) {
    namespace Name = ApiConstants::HeaderName;
    Http::Request request{Http::Method::POST, url};
    if (ApiConstants::API_SLEEP_SEC > 0) request.url += "?sleep=" + std::to_string(ApiConstants::API_SLEEP_SEC);
    if (path.IsCrypt) request.headers.push_back({Name::SESSION_ID, sessionId});
    request.headers.push_back({Name::CLIENT, "true"});
    request.headers.push_back({Name::PLATFORM, std::to_string(DeviceUtil::GetPlatform())});
    request.headers.push_back({Name::APP_VERSION, ApiConstants::APP_VERSION});
    request.headers.push_back({Name::DEVICE_TIME, std::to_string(Clock::ReadDevice())});
    if (retry) request.headers.push_back({Name::RETRY, "true"});
    request.body = body;
    request.timeOut = ApiConstants::TIME_OUT_SEC;
    TraceHeaders(request);
    TraceLog("send: ", WithoutQuery(request.url), retry ? " again" : "", ", frame ", Clock::FrameCount());
    return Http::Send(std::move(request));
}

Routine ApiCall::WaitTime(float sec) {
    const double end = Clock::GameTime() + sec;
    while (Clock::GameTime() < end && !isCancel) co_await NextFrame();
}

void ApiCall::TakeReply(const Bytes& cryptKey) {
    apiResponse = ApiResponse::Read(*asyncOperation, path, cryptKey,
                                    [this](std::string_view json, std::string* why) { return ReadObject(json, why); });
    apiResponse->sessionData = Session();
    if (!apiResponse->sessionData.IsNull()) NetworkManager::UpdateSessionData(*apiResponse->sessionData);
    isDone = true;
}

void ApiCall::Cancel() {
    if (isDone) return;
    TraceLog("cancelled: ", path.Path);
    isCancel = true;
    if (asyncOperation && !asyncOperation->IsDone()) asyncOperation->Abort();
    isDone = true;
}

}  // namespace Olvo
