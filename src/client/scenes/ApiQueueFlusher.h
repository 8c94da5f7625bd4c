#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Sends the waiting batched actions when its scene starts or ends.
class ApiQueueFlusher : public Component {
public:
    void Start() override;
    void OnDestroy() override;

private:
    bool flushOnStart = true;
    bool flushOnDestroy = false;
    FIELDS(ApiQueueFlusher, flushOnStart, flushOnDestroy)
};

}  // namespace Olvo
