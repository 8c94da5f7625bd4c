#pragma once
// Sells consumable products. A purchase is delivered again after each initialisation until it is confirmed.

#include <optional>
#include <string>
#include <vector>

#include "base/Event.h"
#include "engine/device/PhoneService.h"

namespace Olvo {

struct StoreProduct {
    std::string id;
    std::string priceText;  // as the player reads it
    double price = 0;
    std::string currency;       // ISO code
    std::string transactionId;  // of a purchase
    std::string receipt;
};

enum class StoreInitFailure { PURCHASING_UNAVAILABLE, NO_PRODUCTS_AVAILABLE, APP_NOT_KNOWN };
enum class StorePurchaseFailure {
    UNAVAILABLE,
    PENDING,
    PRODUCT_UNAVAILABLE,
    SIGNATURE_INVALID,
    USER_CANCELLED,
    PAYMENT_DECLINED,
    DUPLICATE,
    UNKNOWN
};

// The stand-in is the TestStore.
class AppStore : public PhoneService<AppStore> {
public:
    virtual void Init(const std::vector<std::string>& productIds) = 0;
    virtual const StoreProduct* Find(const std::string& productId) const = 0;  // none until it is initialised
    virtual void Purchase(const std::string& productId) = 0;
    virtual void Confirm(const StoreProduct& purchase) = 0;
    virtual std::optional<std::string> GetTransactionReceipt(const StoreProduct&) const { return {}; }  // of iPhones
    virtual bool TakesMoney() const { return true; }

    // Never raised from inside the calls above.
    Event<> OnInitialized;
    Event<StoreInitFailure> OnInitFailed;
    Event<const StoreProduct&> OnPurchased;
    Event<const StoreProduct&, StorePurchaseFailure> OnPurchaseFailed;
    Event<const StoreProduct&> OnDeferred;

    static std::unique_ptr<AppStore> MakeStandIn();
};

}  // namespace Olvo
