/*
 * Runs queued calls one at a time and gathers small actions into batches. LateUpdate drives both:
 * it sends a batch that has been quiet long enough, starts the next call and lets go of a finished
 * one. A flushed batch becomes an ordinary call in the same queue, so the order of the queue is
 * the order on the server. All state sits in one static object.
 */
#include "rules/net/NetworkManager.h"

#include <algorithm>
#include <deque>

#include "base/Clock.h"
#include "rules/net/TraceLog.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

static constexpr size_t KEY_SIZE = 16;

static struct {
    std::deque<std::shared_ptr<INetworkAction>> apiQueue;
    std::shared_ptr<INetworkAction> currentApi;

    // Holds actions of one type only, the one in currentActionType.
    List<BatchActionValue> actionList;
    BatchUpdateType currentActionType = BatchUpdateType::GeneralUpdate;
    double lastActionPostTime = -1;

    Str sessionId;
    Bytes cryptKey = Bytes(KEY_SIZE);
} manager;

// --- Calls -----------------------------------------------------------------------------------

std::string NetworkManager::TakeUrl(const ApiPath& path) {
    std::string url = UrlListManager::ApiServer();
    // The exchange resets the flag, so just one request goes to the bare server address without
    // its path.
    if (!std::exchange(ApiConstants::DEBUG_FORCE_NETWORK_ERROR, false)) url.append("/").append(path.Path);
    return url;
}

void NetworkManager::Enqueue(std::shared_ptr<INetworkAction> action) { manager.apiQueue.push_back(std::move(action)); }

std::shared_ptr<AsyncWaitApi> NetworkManager::WaitAllApi() {
    // Puts the batched actions into the queue ahead of the barrier, so that it waits for them too.
    FlushUpdate();
    auto barrier = std::make_shared<AsyncWaitApi>();
    Enqueue(barrier);
    return barrier;
}

bool NetworkManager::IsIdle() { return !manager.currentApi && manager.apiQueue.empty() && manager.actionList.empty(); }

static void StartNext() {
    if (manager.apiQueue.empty()) return;
    const std::shared_ptr<INetworkAction> next = manager.apiQueue.front();
    manager.apiQueue.pop_front();
    manager.currentApi = next;
    // Session and key are read at the start and not at queueing, so a session set by an earlier
    // call also serves those queued behind it.
    Routines::Persistent().Start(next->ExecuteCoroutine(next, manager.sessionId, manager.cryptKey));
}

void NetworkManager::LateUpdate() {
    const double quietUntil = manager.lastActionPostTime + ApiConstants::BATCH_FLUSH_SEC;
    // An action posted at 100.0 leaves once the game time is past 105.0; each further action
    // starts the wait anew.
    if (!manager.actionList.empty() && Clock::GameTime() > quietUntil) FlushUpdate();
    if (!manager.currentApi) return StartNext();
    // The next call starts one step later, so that whoever waited for this one can judge it first.
    if (!manager.currentApi->KeepWaiting()) manager.currentApi = nullptr;
}

void NetworkManager::OnApplicationPause() {
    FlushUpdate();
    // Does not wait for the next frame, but leaves a running call alone, so that two never
    // overlap.
    if (!manager.currentApi || !manager.currentApi->KeepWaiting()) StartNext();
}

void NetworkManager::ClearAll() {
    manager.actionList.clear();
    // Queue and current call are taken out before anything is cancelled, so whatever a
    // cancellation sets off finds the manager already empty.
    const auto current = std::exchange(manager.currentApi, nullptr);
    const auto waiting = std::exchange(manager.apiQueue, {});
    if (current) current->Cancel();
    for (const auto& action : waiting) action->Cancel();
}

void NetworkManager::UpdateSessionData(const SessionData& sessionData) {
    manager.sessionId = sessionData.sessionId;
    // Copies no more than the buffer holds, whatever length the server's key has.
    std::copy_n(sessionData.cryptoKey.begin(), std::min(sessionData.cryptoKey.size(), KEY_SIZE),
                manager.cryptKey.begin());
}

// --- Batched actions -------------------------------------------------------------------------

void NetworkManager::BatchUpdate(BatchUpdateType batchType, BatchActionValue action) {
    // Has to come before the type changes: FlushUpdate picks the request by currentActionType, and
    // farm actions would otherwise leave in, say, a production request.
    if (ApiConstants::DEBUG_ACTION_SPRIT || manager.currentActionType != batchType) FlushUpdate();
    manager.currentActionType = batchType;
    manager.lastActionPostTime = Clock::GameTime();
    manager.actionList.push_back(std::move(action));
}

static Routine WatchBatch(std::shared_ptr<ApiCall> api) {
    co_await WaitFor(api);
    // With false, a change of the server's data counts as an error of the batch as well.
    const std::optional<ApiResponseError> error = ApiResponseError::Create(*api, false);
    if (error) NetworkManager::OnBatchError(*error);
}

template <class REQ>
static std::shared_ptr<ApiCall> SendBatch(List<BatchActionValue> actions) {
    REQ request;
    request.actions = std::move(actions);
    return NetworkManager::SendQueueImpl(std::move(request));
}

int NetworkManager::FlushUpdate() {
    if (manager.actionList.empty()) return 0;
    List<BatchActionValue> actions = std::exchange(manager.actionList, {});
    // Counted before the list is moved into the request.
    const int count = int(actions.size());
    std::shared_ptr<ApiCall> api;
    switch (manager.currentActionType) {
        case BatchUpdateType::FarmUpdate: api = SendBatch<BatchFarmUpdateApi>(std::move(actions)); break;
        case BatchUpdateType::ProductionUpdate: api = SendBatch<BatchProductionUpdateApi>(std::move(actions)); break;
        default: api = SendBatch<BatchGeneralUpdateApi>(std::move(actions));
    }
    Routines::Persistent().Start(WatchBatch(api));
    return count;
}

}  // namespace Olvo
