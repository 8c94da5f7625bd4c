/*
 * Messages that hand in store receipts for booking, plus those that show and check the limited
 * packs. The booking requests form a grid of jewels, permanent goods and limited packs against
 * Android, iOS and debug. The kind of goods decides the address, the store decides the receipt
 * type, and the limited packs alone carry a shopId and get one back. A receipt for a purchase
 * nobody started in this run goes through a separate request outside the grid.
 */
#pragma once
// What was bought with money. `caller` is 1 for a purchase just made and 2 for a pending one that is sent again;
// `shopId` is 0 in the latter.

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/ReceiptRecords.h"
#include "rules/records/ShopRecords.h"

namespace Olvo::Net::Api {

struct IAPLimitedApiResponse : SessionResponse {
    using Base = SessionResponse;
    // Matters most for a pending purchase. That request goes out with caller 2 and shopId 0, so
    // the client cannot tell the pack from what it sent; if 7 comes back here, pack 7 was booked.
    int32_t shopId = 0;  // the pack that was booked
    FIELDS(IAPLimitedApiResponse, shopId)
};

struct IAPLimitedShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::IAPLimitedShopListData> iapLimitedShopData;
    FIELDS(IAPLimitedShowApiResponse, iapLimitedShopData)
};

struct IAPJewelAndroidApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/iap/jewel/android"};
    // The default 0 is neither a new purchase nor a pending one, so the sender has to set 1 or 2.
    // The same holds for the other booking requests.
    int32_t caller = 0;
    Rec<UserData::AndroidReceipt> androidReceipt;
    FIELDS(IAPJewelAndroidApi, caller, androidReceipt)
};

struct IAPJewelIOSApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/iap/jewel/ios"};
    int32_t caller = 0;
    Rec<UserData::IOSReceipt> iosReceipt;
    FIELDS(IAPJewelIOSApi, caller, iosReceipt)
};

struct IAPJewelDebugApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/iap/jewel/debug"};
    int32_t caller = 0;
    Rec<UserData::DebugReceipt> debugReceipt;
    // The debug requests name the product beside the receipt. Their Android and iOS counterparts
    // have no such field.
    Str productId;
    FIELDS(IAPJewelDebugApi, caller, debugReceipt, productId)
};

// Has the same fields and reply as IAPJewelAndroidApi and differs in PATH. Picking the wrong type
// still compiles but sends the receipt to the address for the other kind of goods.
struct IAPPermanentAndroidApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/iap/permanent/android"};
    int32_t caller = 0;
    Rec<UserData::AndroidReceipt> androidReceipt;
    FIELDS(IAPPermanentAndroidApi, caller, androidReceipt)
};

struct IAPPermanentIOSApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/iap/permanent/ios"};
    int32_t caller = 0;
    Rec<UserData::IOSReceipt> iosReceipt;
    FIELDS(IAPPermanentIOSApi, caller, iosReceipt)
};

struct IAPPermanentDebugApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/iap/permanent/debug"};
    int32_t caller = 0;
    Rec<UserData::DebugReceipt> debugReceipt;
    Str productId;
    FIELDS(IAPPermanentDebugApi, caller, debugReceipt, productId)
};

struct IAPLimitedAndroidApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = IAPLimitedApiResponse;
    static constexpr ApiPath PATH{"api/v1/iap/limited-shop/android"};
    // Known when the purchase was just made, so it is set together with caller 1. With caller 2 it
    // stays at the default 0 and the pack is read from the reply instead.
    int32_t shopId = 0;
    int32_t caller = 0;
    Rec<UserData::AndroidReceipt> androidReceipt;
    FIELDS(IAPLimitedAndroidApi, shopId, caller, androidReceipt)
};

struct IAPLimitedIOSApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = IAPLimitedApiResponse;
    static constexpr ApiPath PATH{"api/v1/iap/limited-shop/ios"};
    int32_t shopId = 0;
    int32_t caller = 0;
    Rec<UserData::IOSReceipt> iosReceipt;
    FIELDS(IAPLimitedIOSApi, shopId, caller, iosReceipt)
};

struct IAPLimitedDebugApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = IAPLimitedApiResponse;
    static constexpr ApiPath PATH{"api/v1/iap/limited-shop/debug"};
    int32_t shopId = 0;
    int32_t caller = 0;
    Rec<UserData::DebugReceipt> debugReceipt;
    Str productId;
    FIELDS(IAPLimitedDebugApi, shopId, caller, debugReceipt, productId)
};

// A purchase that the store reports although nobody started it in this run. It grants nothing.
struct IAPPendingReciptApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/iap/receipt"};
    // Both receipt types sit in one request here, where the booking requests have a type per
    // store. There is no caller or shopId, as nothing is being booked.
    Rec<UserData::AndroidReceipt> androidReceipt;
    Rec<UserData::IOSReceipt> iosReceipt;
    FIELDS(IAPPendingReciptApi, androidReceipt, iosReceipt)
};

struct IAPLimitedShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = IAPLimitedShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/iap/limited-shop/show"};
    int64_t getAt = 0;
    FIELDS(IAPLimitedShowApi, getAt)
};

struct IAPLimitedCheckApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/iap/limited-shop/check"};
    // Starts at 0 and has to be set by the sender. The reply brings no packs; the list comes from
    // IAPLimitedShowApi.
    int64_t checkedAt = 0;
    FIELDS(IAPLimitedCheckApi, checkedAt)
};

}  // namespace Olvo::Net::Api
