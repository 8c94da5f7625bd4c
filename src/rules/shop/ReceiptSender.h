/*
 * Sends a store receipt to the server with the request type that fits the platform. The three
 * public methods differ only in the receipt they fill in; the shared Send adds the caller, the
 * status and the pack id and queues the request. The public fields must be set before a receipt is
 * sent, as Send copies them at that moment.
 */
#pragma once

#include <functional>
#include <string>

#include "rules/player/ApiHandler.h"
#include "rules/shop/IIAPWrapper.h"

namespace Olvo {

// The sender of one kind of product, by its three requests.
template <class IOSApi, class AndroidApi, class DebugApi>
class ReceiptSender final : public IReceiptSender {
public:
    using Reply = typename DebugApi::Response;

    ReceiptSender(std::string productId, PurchaseCaller caller) : productId(std::move(productId)), caller(caller) {}

    Str updatedStatus;
    int shopId = 0;                                // of a limited pack
    std::function<void(const Reply&)> onAccepted;  // after the caller's own step

    void SendIOSReceipt(Rec<UserData::IOSReceipt> receipt, OnSucceeded onSucceeded, OnError onError) override {
        IOSApi api;
        api.iosReceipt = std::move(receipt);
        Send(std::move(api), std::move(onSucceeded), std::move(onError));
    }

    void SendAndroidReceipt(Rec<UserData::AndroidReceipt> receipt, OnSucceeded onSucceeded, OnError onError) override {
        AndroidApi api;
        api.androidReceipt = std::move(receipt);
        Send(std::move(api), std::move(onSucceeded), std::move(onError));
    }

    void SendDebugReceipt(Rec<UserData::DebugReceipt> receipt, OnSucceeded onSucceeded, OnError onError) override {
        DebugApi api;
        api.debugReceipt = std::move(receipt);
        // Only this request is given the product id; the other two carry just the receipt.
        api.productId = productId;
        Send(std::move(api), std::move(onSucceeded), std::move(onError));
    }

private:
    template <class Api>
    void Send(Api api, OnSucceeded onSucceeded, OnError onError) const {
        api.caller = int(caller);
        api.updatedStatusRaw = updatedStatus;
        // The field exists only in some request types; for the others this line is dropped at
        // compile time.
        if constexpr (requires { api.shopId; }) api.shopId = shopId;
        // Captures copies and not the sender itself, so the reply can still be handled after the
        // sender is destroyed. Either step may be empty.
        const auto onSuccess = [onSucceeded, afterwards = onAccepted](const Rec<Reply>& reply) {
            if (onSucceeded) onSucceeded();
            if (afterwards) afterwards(*reply);
        };
        ApiHandler::SendQueue(std::move(api), onSuccess, std::move(onError), Blocker::SHOWN);
    }

    std::string productId;
    PurchaseCaller caller;
};

}  // namespace Olvo
