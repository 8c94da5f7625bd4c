#pragma once

#include <functional>
#include <vector>

#include "engine/scene/Component.h"

namespace Olvo {

// Asks the handlers of a scene when the back key goes down, the last added first, until one says that it was meant.
class BackKeyHandlers : public Component {
public:
    using Handler = std::function<bool()>;

    void AddHandler(Handler handler) { handlers.push_back(std::move(handler)); }
    void Dispatch();

    void Update() override;

private:
    std::vector<Handler> handlers;
};

}  // namespace Olvo
