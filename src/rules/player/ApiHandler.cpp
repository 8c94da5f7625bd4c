/*
 * Passes requests and batch actions on to the single network handler that was put in.
 */
#include "rules/player/ApiHandler.h"

#include "base/Log.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

static std::unique_ptr<ApiHandler::INetworkHandler> instance;

void ApiHandler::SetInstance(std::unique_ptr<INetworkHandler> handler) { instance = std::move(handler); }

// Tells only whether the tutorial is running, not whether there is a connection.
bool ApiHandler::IsOnline() { return !TutorialService::IsProcessing(); }

void ApiHandler::Send(const std::shared_ptr<Call>& call) {
    // Without a handler the call is dropped and neither its success callback nor its error filter
    // runs.
    if (instance) instance->SendQueue(call);
    else Log::Warning("Nobody sends ", call->GetPath().Path);
}

void ApiHandler::Add(BatchUpdateType batchType, BatchActionValue action) {
    if (instance) instance->BatchUpdate(batchType, std::move(action));
    else Log::Warning("Nobody sends ", action.type);
}

}  // namespace Olvo
