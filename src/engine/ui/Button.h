#pragma once

#include <functional>
#include <vector>

#include "engine/ui/Selectable.h"

namespace Olvo {

class Button : public Selectable {
public:
    using Handler = std::function<void()>;

    void OnClick(Handler handler) { handlers.push_back(std::move(handler)); }
    void RemoveHandlers() { handlers.clear(); }
    void Click();  // as by a finger: nothing while it is off

protected:
    void Clicked() override;

private:
    std::vector<Handler> handlers;
};

}  // namespace Olvo
