#pragma once

#include "base/Event.h"

namespace Olvo {

// How a purchase with real money goes on; raised by the store's manager.
enum class PurchaseEvent { PROCESSING = 0, DONE = 1, GOOGLE_DEFFERED = 2 };

inline Event<PurchaseEvent> OnPurchaseProcessing;
inline Event<> OnPurchaseFailed;

}  // namespace Olvo
