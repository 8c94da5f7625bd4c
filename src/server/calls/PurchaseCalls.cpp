// Purchases with money. The services grant; the answers here book each receipt once. No store is asked whether a
// receipt is true: this server takes no money.

#include "rules/api/PurchaseMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/shop/JewelShopService.h"
#include "server/Call.h"
#include "server/farms/Farms.h"
#include "server/offers/Shops.h"

namespace Olvo::Server {

using namespace Net::Api;

namespace {

// Turns the receipts of three kinds of store into one Purchase and handles it from two sides.
// PlayPurchase hands the receipt to the shop service, while BookPermanent and BookLimited write
// its id to the account and refuse one that is already there. Both sides start from PurchaseOf, so
// they agree on product and caller. The remaining calls show the limited packs and mark them as
// seen.
struct Purchase {
    // The key for finding duplicates; Book accepts it only if it is neither empty nor too long.
    Str receiptId;
    const Master::Jewel* product;  // null: unknown, or sold by a store that doesn't count here
    PurchaseCaller caller;
};

template <class Request>
Purchase PurchaseOf(const Call& call, const Request& request) {
    const auto& products = MasterDataManager::Jewel;
    // Any number other than RETRY counts as STARTED, so an unexpected value in the request never
    // becomes an undefined caller.
    const auto caller = request.caller == int(PurchaseCaller::RETRY) ? PurchaseCaller::RETRY : PurchaseCaller::STARTED;
    // The choice falls at compile time, by the receipt field the request type has. A type with
    // neither an Android nor an iOS receipt is read as a debug request, and its product stays null
    // unless the options know the test store.
    if constexpr (requires { request.androidReceipt; })
        return {request.androidReceipt->orderId, products.FindByProductId(request.androidReceipt->productId), caller};
    else if constexpr (requires { request.iosReceipt; })
        return {request.iosReceipt->transactionId, products.FindByProductId(request.iosReceipt->productId), caller};
    else
        return {request.debugReceipt->iapId,
                call.options.knowsTestStore ? products.FindByProductId(request.productId) : nullptr, caller};
}

// What was paid for is handed out, also when its week has ended meanwhile.
Rec<UserData::IAPLimitedShopData> PackSoldAs(const Call& call, const Master::Jewel& product) {
    // Null stands for a product that isn't a limited pack. PlayPurchase passes that null on to the
    // service, BookLimited refuses the call.
    if (product.type != Master::JewelShopManager::TYPE_LIMITED) return nullptr;
    const UserData::IAPLimitedShopListData& shop = *call.Mine().offers->iapLimitedShopData;
    for (const auto& pack : shop.iapLimitedShopList)
        if (pack->productId == product.productId) return pack;
    // The pack is no longer listed, so it is made anew with the number before the latest one: a
    // latestId of 12 passes 11.
    return Shops::LimitedPack(product, shop.latestId - 1, call.Lang());
}

template <class Request>
void PlayPurchase(Call& call, const Request& request) {
    const Purchase purchase = PurchaseOf(call, request);
    // Does nothing here, as Book sees the same null and refuses the call.
    if (!purchase.product) return;
    const auto sender = JewelShopService::OnProcessPurchase(*purchase.product, PackSoldAs(call, *purchase.product), {},
                                                            purchase.caller);
    if (!sender) return;
    // The same compile-time choice as in PurchaseOf, so the receipt sent is the one the product
    // was read from.
    if constexpr (requires { request.androidReceipt; })
        sender->SendAndroidReceipt(request.androidReceipt, nullptr, nullptr);
    else if constexpr (requires { request.iosReceipt; }) sender->SendIOSReceipt(request.iosReceipt, nullptr, nullptr);
    else sender->SendDebugReceipt(request.debugReceipt, nullptr, nullptr);
}

// Bounds what one purchase can add to the account: 200 is still accepted, 201 is not.
constexpr size_t LONGEST_RECEIPT_ID = 200;

// False: the call is refused.
bool Book(Call& call, const Purchase& purchase) {
    List<Str>& receipts = call.Mine().own->receipts;
    const size_t length = purchase.receiptId.size();
    // Only the last branch stores the id, so a refused receipt isn't used up by the attempt. The
    // first call with an id books it, a second one with the same id gets a 409.
    if (!purchase.product || length == 0 || length > LONGEST_RECEIPT_ID) call.Refuse(400);
    else if (receipts.Has(purchase.receiptId)) call.Refuse(409);
    else receipts.push_back(purchase.receiptId);
    // Relies on Refuse leaving a status other than 200 on the call.
    return call.status == 200;
}

template <class Request>
SessionResponse BookPermanent(Call& call, const Request& request) {
    const Purchase purchase = PurchaseOf(call, request);
    if (!Book(call, purchase)) return {};
    List<Str>& sold = call.Mine().offers->iapPermanentPackData->purchasedProductIds;
    // Only one-time products are listed, each once; the others can be bought again and leave just
    // their receipt.
    if (purchase.product->onetime && !sold.Has(purchase.product->productId))
        sold.push_back(purchase.product->productId);
    return {};
}

template <class Request>
IAPLimitedApiResponse BookLimited(Call& call, const Request& request) {
    const Purchase purchase = PurchaseOf(call, request);
    if (!Book(call, purchase)) return {};
    const auto pack = PackSoldAs(call, *purchase.product);
    // Reached when a receipt for another type of product comes in through a limited call.
    if (!pack) return call.Refuse(400);
    // Only a retried purchase gets its items as presents here, one present for each item in the
    // pack. A started one adds none in this answer.
    if (purchase.caller == PurchaseCaller::RETRY)
        for (const auto& item : pack->items)
            Farms::AddPresent(call.Mine(), item->presentType, item->targetId, item->amount, "server_present_purchase",
                              call.now);
    call.Mine().own->bought.push_back(pack->id);
    IAPLimitedApiResponse reply;
    reply.shopId = pack->id;
    return reply;
}

// Registers one call per request type, and ties the answer and the play function to the same type.
template <class... Request>
void SellPermanent(Calls& calls) {
    (calls.On(BookPermanent<Request>, std::function(PlayPurchase<Request>)), ...);
}

template <class... Request>
void SellLimited(Calls& calls) {
    (calls.On(BookLimited<Request>, std::function(PlayPurchase<Request>)), ...);
}

// It grants nothing: the receipt comes again when the player completes the purchase.
SessionResponse NotePending(Call&, const IAPPendingReciptApi&) { return {}; }

IAPLimitedShowApiResponse ShowPacks(Call& call, const IAPLimitedShowApi&) {
    // Brings the offers up to the time of the call before they are read for the reply.
    Farms::Refresh(call.Mine(), call.now);
    IAPLimitedShowApiResponse reply;
    reply.iapLimitedShopData = call.Mine().offers->iapLimitedShopData;
    return reply;
}

SessionResponse CheckPacks(Call& call, const IAPLimitedCheckApi&) {
    call.Mine().offers->iapLimitedShopData->shopSeen = true;
    return {};
}

Answers purchaseCalls([](Calls& calls) {
    // Jewels and permanent packs share one answer, since the product's onetime mark alone decides
    // whether the sale is remembered.
    SellPermanent<IAPJewelAndroidApi, IAPJewelIOSApi, IAPJewelDebugApi>(calls);
    SellPermanent<IAPPermanentAndroidApi, IAPPermanentIOSApi, IAPPermanentDebugApi>(calls);
    SellLimited<IAPLimitedAndroidApi, IAPLimitedIOSApi, IAPLimitedDebugApi>(calls);
    calls.On(NotePending);
    calls.On(ShowPacks);
    calls.On(CheckPacks);
});

}  // namespace

}  // namespace Olvo::Server
