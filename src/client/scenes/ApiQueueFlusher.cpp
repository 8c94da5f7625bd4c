/*
 * On start, on destruction or both, as its two flags choose, runs a routine that lets one frame
 * pass and then flushes the network manager's updates.
 */
#include "client/scenes/ApiQueueFlusher.h"

#include "engine/scene/ComponentClass.h"
#include "rules/net/NetworkManager.h"

namespace Olvo {

COMPONENT(ApiQueueFlusher, Component);

static Routine Flush() {
    co_await NextFrame();
    NetworkManager::FlushUpdate();
}

void ApiQueueFlusher::Start() {
    if (flushOnStart) StartRoutine(Flush());
}

void ApiQueueFlusher::OnDestroy() {
    if (flushOnDestroy) Routines::Persistent().Start(Flush());  // this one ends here
}

}  // namespace Olvo
