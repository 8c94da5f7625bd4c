#pragma once

#include <functional>
#include <memory>

#include "rules/net/ApiResponseError.h"
#include "rules/player/ApiHandler.h"

namespace Olvo {

// Sends what the services ask for to the game server.
class NetworkManagerHandler : public ApiHandler::INetworkHandler {
public:
    struct Callbacks {
        std::function<void(const ApiResponseError&)> OnErrorCommon;
        std::function<void()> OnServerResourceUpdated;
        std::function<bool()> HasSceneGone;
    };

    // While a reply is told whose scene has gone. What it grants counts; what it would show has no place any more.
    static bool IsTellingLateReply();

    // Makes it the services' handler, also in place of an earlier one.
    static void Init(Callbacks callbacks);

    explicit NetworkManagerHandler(Callbacks callbacks);
    void SendQueue(std::shared_ptr<ApiHandler::Call> call) override;
    void BatchUpdate(BatchUpdateType batchType, BatchActionValue action) override;

private:
    std::shared_ptr<const Callbacks> callbacks;  // requests under way keep them
};

}  // namespace Olvo
