#pragma once

#include <memory>

#include "base/DeviceUtil.h"
#include "engine/device/AppStore.h"
#include "rules/shop/IIAPWrapper.h"

namespace Olvo {

// A purchase as the store has delivered it, with its receipt in the form that the server takes from this platform.
class ReceiptWrapper {
public:
    explicit ReceiptWrapper(StoreProduct product) : product(std::move(product)) {}
    virtual ~ReceiptWrapper() = default;

    // Null when its receipt can't be read.
    static std::shared_ptr<ReceiptWrapper> Create(const StoreProduct& product, DeviceUtil::Platform platform);

    const StoreProduct& GetProduct() const { return product; }
    virtual bool IsPaid() const { return true; }

    virtual void SendPending() const {}  // lets the server know that it waits
    virtual void SendReceipt(IReceiptSender& sender, IReceiptSender::OnSucceeded onSucceeded,
                             IReceiptSender::OnError onError) const = 0;
    virtual void SendTracking() const {}  // to the offerwall service

private:
    StoreProduct product;
};

}  // namespace Olvo
