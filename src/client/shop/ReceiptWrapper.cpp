/*
 * Turns a store purchase into the kind of receipt that the server takes for the platform, and
 * sends it. Create parses the JSON of the product's receipt and picks a subclass. For Android and
 * iPhone the constructor builds the receipt record once, and SendPending and SendReceipt share it.
 * SendTracking reports the purchase to the offerwall, with different data for each of the two.
 */
#include "client/shop/ReceiptWrapper.h"

#include "base/Clock.h"
#include "base/Json.h"
#include "engine/device/Offerwall.h"
#include "rules/api/PurchaseMessages.h"
#include "rules/player/ApiHandler.h"

namespace Olvo {

namespace {

using UserData::AndroidReceipt, UserData::DebugReceipt, UserData::IOSReceipt;
using UserData::IAPAndroidJson, UserData::IAPAndroidPayload, UserData::IAPReceipt;
using OnReceiptAccepted = IReceiptSender::OnSucceeded;
using OnReceiptRefused = IReceiptSender::OnError;

// Keeps the whole payload beside the receipt, because SendTracking also needs the SKU details,
// which the receipt is not given.
class AndroidReceiptWrapper final : public ReceiptWrapper {
public:
    AndroidReceiptWrapper(const StoreProduct& product, const IAPAndroidPayload& payload, const IAPAndroidJson& order)
        : ReceiptWrapper(product),
          payload(payload),
          receipt(Rec<AndroidReceipt>::New(
              AndroidReceipt{product.id, payload.json, product.transactionId, payload.signature})),
          isPaid(order.purchaseState == 0) {}

    // Only a purchase state of 0 counts as paid; any other value makes this false.
    bool IsPaid() const override { return isPaid; }
    // Goes through the queue of ApiHandler and takes no callbacks, so the caller learns nothing of
    // the outcome here.
    void SendPending() const override {
        Net::Api::IAPPendingReciptApi api;
        api.androidReceipt = receipt;
        ApiHandler::SendQueue(api);
    }
    void SendReceipt(IReceiptSender& sender, OnReceiptAccepted onSucceeded, OnReceiptRefused onError) const override {
        sender.SendAndroidReceipt(receipt, std::move(onSucceeded), std::move(onError));
    }
    void SendTracking() const override {
        Offerwall::Get().TrackSignedPurchase(payload.skuDetails, payload.json, payload.signature);
    }

private:
    IAPAndroidPayload payload;
    Rec<AndroidReceipt> receipt;
    bool isPaid;
};

class IOSReceiptWrapper final : public ReceiptWrapper {
public:
    IOSReceiptWrapper(const StoreProduct& product, const IAPReceipt& envelope)
        : ReceiptWrapper(product),
          receipt(Rec<IOSReceipt>::New(IOSReceipt{product.id, envelope.Payload, product.transactionId, {}})) {
        // The transaction receipt starts empty and stays so when the store has none for this
        // product.
        if (const auto text = AppStore::Get().GetTransactionReceipt(product)) receipt->transactionReceipt = *text;
    }

    void SendPending() const override {
        Net::Api::IAPPendingReciptApi api;
        api.iosReceipt = receipt;
        ApiHandler::SendQueue(api);
    }
    void SendReceipt(IReceiptSender& sender, OnReceiptAccepted onSucceeded, OnReceiptRefused onError) const override {
        sender.SendIOSReceipt(receipt, std::move(onSucceeded), std::move(onError));
    }
    void SendTracking() const override {
        const StoreProduct& sold = GetProduct();
        Offerwall::Get().TrackPurchase(sold.id, sold.currency, sold.price, sold.transactionId);
    }

private:
    Rec<IOSReceipt> receipt;
};

// Leaves IsPaid, SendPending and SendTracking as the base has them: paid at once, with nothing
// queued or tracked.
class DebugReceiptWrapper final : public ReceiptWrapper {
public:
    using ReceiptWrapper::ReceiptWrapper;

    void SendReceipt(IReceiptSender& sender, OnReceiptAccepted onSucceeded, OnReceiptRefused onError) const override {
        // Made anew on each call, so a repeated send carries the device time of that call.
        sender.SendDebugReceipt(Rec<DebugReceipt>::New(DebugReceipt{GetProduct().transactionId, Clock::DeviceNow()}),
                                std::move(onSucceeded), std::move(onError));
    }
};

}  // namespace

std::shared_ptr<ReceiptWrapper> ReceiptWrapper::Create(const StoreProduct& product, DeviceUtil::Platform platform) {
    // On a platform other than these two the receipt is not parsed, so its text may be anything.
    if (platform != DeviceUtil::ANDROID && platform != DeviceUtil::IPHONE)
        return std::make_shared<DebugReceiptWrapper>(product);
    const auto envelope = JsonUtil::ToObject<IAPReceipt>(product.receipt);
    if (!envelope) return nullptr;
    if (platform == DeviceUtil::IPHONE) return std::make_shared<IOSReceiptWrapper>(product, *envelope);
    const auto payload = JsonUtil::ToObject<IAPAndroidPayload>(envelope->Payload);
    const auto order = JsonUtil::ToObject<IAPAndroidJson>(payload->json);
    return payload && order ? std::make_shared<AndroidReceiptWrapper>(product, *payload, *order) : nullptr;
}

}  // namespace Olvo
