#pragma once
// What the store hands over for a purchase, and what the server checks of it.

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::UserData {

struct IAPReceipt {
    Str Store;  // capitals as the store layer writes them
    Str TransactionID;
    Str Payload;
    FIELDS(IAPReceipt, Store, TransactionID, Payload)
};

struct IAPAndroidPayload {
    Str json;
    Str skuDetails;
    Str signature;
    FIELDS(IAPAndroidPayload, json, skuDetails, signature)
};

struct IAPAndroidJson {
    int32_t purchaseState = 0;  // only 0 is a finished purchase
    FIELDS(IAPAndroidJson, purchaseState)
};

struct AndroidReceipt {
    Str productId;
    Str order;
    Str orderId;
    Str signature;
    FIELDS(AndroidReceipt, productId, order, orderId, signature)
};

struct IOSReceipt {
    Str productId;
    Str receiptData;
    Str transactionId;
    Str transactionReceipt;
    FIELDS(IOSReceipt, productId, receiptData, transactionId, transactionReceipt)
};

struct DebugReceipt {
    Str iapId;
    int64_t timestamp = 0;  // when the receipt is sent, not when the thing was bought
    FIELDS(DebugReceipt, iapId, timestamp)
};

}  // namespace Olvo::UserData
