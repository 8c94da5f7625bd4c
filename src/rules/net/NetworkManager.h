#pragma once
// The one way to the game server. Calls run strictly one after another, in the order in which they were queued.
// Batched actions wait for more of their kind and leave together, always before any request queued after them.

#include <memory>
#include <string>

#include "base/Event.h"
#include "base/Json.h"
#include "rules/net/AbstractBatchAction.h"
#include "rules/net/Api.h"
#include "rules/net/ApiResponseError.h"

namespace Olvo {

class NetworkManager {
public:
    static inline Hook<void(const ApiResponseError&)> OnBatchError{
        "NetworkManager::OnBatchError"};  // filled by the main scene

    template <class REQ>
    static std::shared_ptr<Api<typename REQ::Response>> SendQueue(REQ request) {
        FlushUpdate();
        return SendQueueImpl(std::move(request));
    }

    // Does not send the batched actions first.
    template <class REQ>
    static std::shared_ptr<Api<typename REQ::Response>> SendQueueImpl(REQ request) {
        request.BeforeCreateJson();
        auto api =
            std::make_shared<Api<typename REQ::Response>>(TakeUrl(REQ::PATH), REQ::PATH, JsonUtil::ToJson(request));
        Enqueue(api);
        return api;
    }

    static void Enqueue(std::shared_ptr<INetworkAction> action);
    static std::string TakeUrl(const ApiPath& path);

    template <class ACT>
    static void BatchUpdate(ACT action) {
        action.BeforeCreateJson();
        BatchUpdate(action.GetBatchType(), {action.type, JsonUtil::ToJson(action)});
    }
    static void BatchUpdate(BatchUpdateType batchType, BatchActionValue action);
    static int FlushUpdate();  // returns how many actions were sent

    // Over once everything that was queued before has finished.
    static std::shared_ptr<AsyncWaitApi> WaitAllApi();
    static void ClearAll();  // drops batched actions, cancels everything else
    static bool IsIdle();    // nothing waits and nothing runs

    static void LateUpdate();          // once in each frame, after all other updates
    static void OnApplicationPause();  // also before the program ends

    static void UpdateSessionData(const SessionData& sessionData);
};

}  // namespace Olvo
