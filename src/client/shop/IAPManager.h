#pragma once
// Buying with money. The store takes it, the jewel shop grants the goods and brings the receipt to the server, and only
// when the server has booked it is the purchase confirmed to the store. Till then the store delivers it again after
// each login; one that nobody has started since is pending, until the player completes it.

#include <functional>
#include <optional>

#include "base/Event.h"
#include "engine/device/AppStore.h"
#include "rules/player/ScreenPosition.h"

namespace Olvo {

class IIAPWrapper;

class IAPManager {
public:
    enum class PurchaseEvent { PROCESSING = 0, DONE = 1, GOOGLE_DEFFERED = 2 };
    enum class DebugMode { INVALID = 0, EXCEPTION = 1, RETRY = 2 };

    static inline Event<PurchaseEvent> OnPurchaseProcessing;  // of a purchase that was started here
    static inline Event<const StoreProduct&, StorePurchaseFailure> OnPurchaseFailed;
    static inline Event<> OnProcessPendingPurchase;
    static inline Event<> OnApiConflicted;  // the server had booked the receipt before

    static inline DebugMode debugMode = DebugMode::INVALID;  // of the developer's menu; no step depends on it

    static IIAPWrapper& Initiator();
    static bool IsInitialized();
    static std::optional<StoreInitFailure> InitializationFailureReason();

    static bool ExistsPendingPurchases();
    static bool RetryPending(OptionalPosition screenPosition, std::function<void()> onSucceed);  // the first, if any
};

}  // namespace Olvo
