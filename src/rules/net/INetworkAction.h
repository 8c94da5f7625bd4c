#pragma once

#include <memory>

#include "base/Routine.h"
#include "base/Types.h"

namespace Olvo {

// An element of the request queue. Elements run one after another.
class INetworkAction {
public:
    virtual ~INetworkAction() = default;

    // `self` keeps the element alive while it runs. The session is the one in use when it starts.
    virtual Routine ExecuteCoroutine(std::shared_ptr<INetworkAction> self, Str sessionId, Bytes cryptKey) = 0;
    virtual bool KeepWaiting() const = 0;
    virtual void Cancel() = 0;  // ends it at once, without a reply
};

// Waits until everything that was queued before it has finished.
class AsyncWaitApi : public INetworkAction {
public:
    Routine ExecuteCoroutine(std::shared_ptr<INetworkAction> self, Str sessionId, Bytes cryptKey) override;
    bool KeepWaiting() const override { return !done; }
    void Cancel() override { done = true; }

private:
    bool done = false;
};

}  // namespace Olvo
