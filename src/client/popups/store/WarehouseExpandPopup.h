#pragma once

#include <functional>

#include "client/popups/kit/UiTextButtonPopup.h"

namespace Olvo {

class UiItemCount;

// How much room the next enlargement brings, and what it takes. It stays until that is paid.
class WarehouseExpandPopup : public UiTextButtonPopup {
public:
    void Init(std::function<void()> onExecuted);  // called when the server has agreed

private:
    Ref<UiItemCount> cost;
    FIELDS(WarehouseExpandPopup, cost)
};

}  // namespace Olvo
