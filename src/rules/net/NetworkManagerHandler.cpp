/*
 * Connects the services' calls to the NetworkManager. Each call is wrapped in a ServiceApi and
 * queued, and a Run routine of its own waits for the end and then tells the call or the scene's
 * callbacks. A reply that is a success, or whose error the call handles itself, is settled;
 * anything else goes to the common error callback.
 */
#include "rules/net/NetworkManagerHandler.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "rules/Outside.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/ServerResourceVersionChecker.h"

namespace Olvo {

using Call = ApiHandler::Call;
using Callbacks = NetworkManagerHandler::Callbacks;

namespace {

// True only while Succeed or onError runs for a reply that came after its scene had gone, so that
// their code can ask.
bool isLateReply = false;

struct ServiceApi : ApiCall {
    std::shared_ptr<Call> call;

    // The base is built before the member, so the path can still be read from `call` before it is
    // moved.
    ServiceApi(std::shared_ptr<Call> call, std::string url, std::string json)
        : ApiCall(std::move(url), call->GetPath(), std::move(json)), call(std::move(call)) {}
    bool ReadObject(std::string_view json, std::string* why) override { return call->ReadReply(json, why); }
    Rec<SessionData> Session() const override { return call->Session(); }
};

// Tied to the scope, so the blocker is hidden however the waiting routine ends.
struct Blocker {
    Blocker() { Outside::ActiveBlocker(); }
    ~Blocker() { Outside::HideBlocker(); }
};

Routine WaitBlocked(std::shared_ptr<ApiCall> api) {
    const Blocker blocker;
    // Real time is for the log; game time sets how long the blocker stays at least, even if the
    // reply comes at once.
    const double start = Clock::RealTime(), until = Clock::GameTime() + ApiHandler::MIN_BLOCK_TIME;
    co_await WaitFor(api);
    Log::Plain("SendQueue time: ", Clock::RealTime() - start);
    while (Clock::GameTime() < until) co_await NextFrame();
}

bool IsHandled(const Call& call, const ApiResponse& response) {
    // The header's code goes first: 2001 with status 400 passes 2001, no header code passes 400.
    // Without any reply both are 0, and onError is not asked.
    const int code = response.headerErrorCode > 0 ? response.headerErrorCode : response.httpStatus;
    return call.onError && code > 0 && call.onError(code);
}

// Both pointers are taken by value, so the call and the callbacks live until the routine ends,
// even if the handler is replaced meanwhile.
Routine Run(std::shared_ptr<ServiceApi> api, std::shared_ptr<const Callbacks> callbacks) {
    if (api->call->showBlocker) co_await WaitBlocked(api);
    else co_await WaitFor(api);
    if (api->isCancel || !api->apiResponse) co_return;
    const ApiResponse& response = *api->apiResponse;
    isLateReply = callbacks->HasSceneGone && callbacks->HasSceneGone();
    if (response.IsSuccess()) api->call->Succeed();
    const bool isSettled = response.IsSuccess() || IsHandled(*api->call, response);
    isLateReply = false;
    if (!isSettled) {
        // True leaves changed server data out of the judgement; the last step of this routine
        // reports it for settled replies.
        const std::optional<ApiResponseError> error = ApiResponseError::Create(*api, true);
        if (error && callbacks->OnErrorCommon) callbacks->OnErrorCommon(*error);
        co_return;
    }
    if (ServerResourceVersionChecker::IsUpdated(response) && callbacks->OnServerResourceUpdated)
        callbacks->OnServerResourceUpdated();
}

}  // namespace

NetworkManagerHandler::NetworkManagerHandler(Callbacks callbacks)
    : callbacks(std::make_shared<const Callbacks>(std::move(callbacks))) {}

void NetworkManagerHandler::Init(Callbacks callbacks) {
    ApiHandler::SetInstance(std::make_unique<NetworkManagerHandler>(std::move(callbacks)));
}

bool NetworkManagerHandler::IsTellingLateReply() { return isLateReply; }

void NetworkManagerHandler::SendQueue(std::shared_ptr<Call> call) {
    // Comes before the call makes its JSON and is queued, so that the batched actions reach the
    // server first.
    NetworkManager::FlushUpdate();
    const std::string json = call->CreateJson();
    const auto api = std::make_shared<ServiceApi>(call, NetworkManager::TakeUrl(call->GetPath()), json);
    NetworkManager::Enqueue(api);
    Routines::Persistent().Start(Run(api, callbacks));
}

void NetworkManagerHandler::BatchUpdate(BatchUpdateType batchType, BatchActionValue action) {
    NetworkManager::BatchUpdate(batchType, std::move(action));
}

}  // namespace Olvo
