#pragma once
// Where the jewel shop meets the store that takes the money. The shop grants and tells the server; all that concerns
// the store lies behind IIAPWrapper.

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "rules/player/ScreenPosition.h"
#include "rules/records/ReceiptRecords.h"
#include "rules/records/ShopRecords.h"

namespace Olvo {

namespace Master {
struct Jewel;
}

// As the server is told.
enum class PurchaseCaller { STARTED = 1, RETRY = 2 };

// Brings the receipt of one purchase to the server.
class IReceiptSender {
public:
    using OnSucceeded = std::function<void()>;
    using OnError = std::function<bool(int code)>;  // true: it has dealt with it

    virtual ~IReceiptSender() = default;
    virtual void SendIOSReceipt(Rec<UserData::IOSReceipt> receipt, OnSucceeded onSucceeded, OnError onError) = 0;
    virtual void SendAndroidReceipt(Rec<UserData::AndroidReceipt> receipt, OnSucceeded onSucceeded,
                                    OnError onError) = 0;
    virtual void SendDebugReceipt(Rec<UserData::DebugReceipt> receipt, OnSucceeded onSucceeded, OnError onError) = 0;
};

// The store has taken the money: grants the goods. Null, and nothing is granted, for a kind that we don't know.
using ProcessPurchase = std::function<std::unique_ptr<IReceiptSender>(
    const Master::Jewel& jewel, const Rec<UserData::IAPLimitedShopData>& limitedShopData,
    OptionalPosition screenPosition, PurchaseCaller caller)>;

class IIAPWrapper {
public:
    virtual ~IIAPWrapper() = default;
    virtual void Init(ProcessPurchase processPurchase) = 0;
    virtual std::optional<std::string> GetLocalizedPriceString(const std::string& productId) const = 0;
    virtual bool IsPending(const std::string& productId) const = 0;
    virtual void InitiatePurchase(const std::string& productId, Rec<UserData::IAPLimitedShopData> limitedShopData,
                                  OptionalPosition screenPosition, std::function<void()> onSucceeded) = 0;
};

}  // namespace Olvo
