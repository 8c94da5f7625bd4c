// The shops for coins and jewels, and purchases with money. The test store's receipts credit goods only here.

#include "rules/api/PurchaseMessages.h"
#include "rules/api/ShopMessages.h"
#include "rules/master/MasterDataManager.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/farms/Farms.h"
#include "server/offers/Boxes.h"

namespace Olvo::Server {

using namespace Net::Api;

// --- Shops ---

static ShopDailyShowApiResponse ShowDaily(Call& call, const ShopDailyShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    ShopDailyShowApiResponse reply;
    static_cast<UserData::DailyShopList&>(reply) = *call.Mine().offers->dailyShopData;
    return reply;
}

static ShopLimitedShowApiResponse ShowLimited(Call& call, const ShopLimitedShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    ShopLimitedShowApiResponse reply;
    reply.limitedShopData = call.Mine().offers->limitedShopData;
    return reply;
}

static SessionResponse CheckLimited(Call& call, const ShopLimitedCheckApi& request) {
    UserData::LimitedShopList& shop = *call.Mine().offers->limitedShopData;
    (request.type == 2 ? shop.lootBoxSeen : shop.shopSeen) = true;
    return {};
}

static List<Rec<RecipeCount>> OpenIfBox(Account& account, int presentType, int targetId) {
    if (presentType != int(PresentType::BOX)) return List<Rec<RecipeCount>>::Empty();
    return Boxes::Open(targetId, Next(account, Counter::BOX, targetId));
}

static ShopBuyApiResponse BuyDaily(Call& call, const ShopDailyBuyApi& request) {
    for (const auto& good : call.Mine().offers->dailyShopData->dailyShopItems) {
        if (good->id != request.dailyShopId) continue;
        if (good->purchasedAt) return call.Refuse(400);
        good->purchasedAt = request.purchasedAt;
        ShopBuyApiResponse reply;
        reply.boxItems = OpenIfBox(call.Mine(), good->presentType, good->targetId);
        return reply;
    }
    return call.Refuse(400);
}

static ShopBuyApiResponse BuyLimited(Call& call, const ShopLimitedBuyApi& request) {
    Account& account = call.Mine();
    for (const auto& offer : account.offers->limitedShopData->limitedShopList) {
        if (offer->id != request.limitedShopId) continue;
        if (offer->oneTime && offer->purchased) return call.Refuse(400);
        if (offer->oneTime) account.own->bought.push_back(offer->id);
        offer->purchased = offer->oneTime;
        ShopBuyApiResponse reply;
        reply.boxItems = OpenIfBox(account, offer->presentType, offer->targetId);
        if (!offer->lootBoxItems.empty())
            reply.lootBoxItem = Rec<UserData::LootBoxItem>::New(Boxes::DrawOne(
                *offer, account.farm->costumeList->ownCostumes, Next(account, Counter::LOOT_BOX, offer->id % 10)));
        return reply;
    }
    return call.Refuse(400);
}

static ShopBuyApiResponse BuyPermanent(Call& call, const ShopPermanentBuyApi& request) {
    ShopBuyApiResponse reply;
    reply.boxItems = OpenIfBox(call.Mine(), request.presentType, request.targetId);
    return reply;
}

// --- For money ---

// A receipt counts once.
static bool Book(Call& call, const Str& receipt) {
    List<Str>& receipts = call.Mine().own->receipts;
    if (receipt.empty() || std::find(receipts.begin(), receipts.end(), receipt) != receipts.end()) return false;
    receipts.push_back(receipt);
    return true;
}

template <class Request>
static std::pair<Str, Str> Receipt(const Request& request) {        // its id, what was bought
    if constexpr (requires { request.androidReceipt; }) return {request.androidReceipt->orderId, request.androidReceipt->productId};
    else if constexpr (requires { request.iosReceipt; }) return {request.iosReceipt->transactionId, request.iosReceipt->productId};
    else return {request.debugReceipt->iapId, request.productId};
}

template <class Request>
static SessionResponse BuyForMoney(Call& call, const Request& request) {
    const auto [receipt, productId] = Receipt(request);
    const Master::Jewel* product = MasterDataManager::Jewel.FindByProductId(productId);
    if (!product) return call.Refuse(400);
    if (!Book(call, receipt)) return call.Refuse(409);
    if (product->onetime) call.Mine().offers->iapPermanentPackData->purchasedProductIds.push_back(productId);
    return {};
}

template <class Request>
static IAPLimitedApiResponse BuyLimitedPack(Call& call, const Request& request) {
    const auto [receipt, productId] = Receipt(request);
    for (const auto& pack : call.Mine().offers->iapLimitedShopData->iapLimitedShopList) {
        if (pack->productId != productId) continue;
        if (!Book(call, receipt)) return call.Refuse(409);
        pack->purchased = true;
        call.Mine().own->bought.push_back(pack->id);
        IAPLimitedApiResponse reply;
        reply.shopId = pack->id;
        return reply;
    }
    return call.Refuse(400);
}

static SessionResponse Pending(Call&, const IAPPendingReciptApi&) { return {}; }

static IAPLimitedShowApiResponse ShowPacks(Call& call, const IAPLimitedShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    IAPLimitedShowApiResponse reply;
    reply.iapLimitedShopData = call.Mine().offers->iapLimitedShopData;
    return reply;
}

static SessionResponse CheckPacks(Call& call, const IAPLimitedCheckApi&) {
    call.Mine().offers->iapLimitedShopData->shopSeen = true;
    return {};
}

void AddShopCalls(Calls& calls) {
    calls.On(ShowDaily);
    calls.On(ShowLimited);
    calls.On(CheckLimited);
    calls.On(BuyDaily);
    calls.On(BuyLimited);
    calls.On(BuyPermanent);
    calls.On(BuyForMoney<IAPJewelAndroidApi>);
    calls.On(BuyForMoney<IAPJewelIOSApi>);
    calls.On(BuyForMoney<IAPJewelDebugApi>);
    calls.On(BuyForMoney<IAPPermanentAndroidApi>);
    calls.On(BuyForMoney<IAPPermanentIOSApi>);
    calls.On(BuyForMoney<IAPPermanentDebugApi>);
    calls.On(BuyLimitedPack<IAPLimitedAndroidApi>);
    calls.On(BuyLimitedPack<IAPLimitedIOSApi>);
    calls.On(BuyLimitedPack<IAPLimitedDebugApi>);
    calls.On(Pending);
    calls.On(ShowPacks);
    calls.On(CheckPacks);
}

}  // namespace Olvo::Server
