// The shops for coins and jewels, and purchases with money. The test store's receipts credit goods only here.

#include "rules/api/PurchaseMessages.h"
#include "rules/api/ShopMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/AllQuestService.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/farms/Farms.h"
#include "server/offers/Boxes.h"
#include "server/play/Player.h"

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

// Hands over what was paid; a box is opened.
static List<Rec<RecipeCount>> Take(Call& call, int presentType, int targetId, int amount) {
    call.player->Grant(PresentType(presentType), targetId, amount);
    if (presentType != int(PresentType::BOX)) return List<Rec<RecipeCount>>::Empty();
    const auto recipes = Boxes::Open(targetId, Next(call.Mine(), Counter::BOX, targetId));
    call.player->GrantLater(recipes);
    return recipes;
}

static ShopBuyApiResponse BuyDaily(Call& call, const ShopDailyBuyApi& request) {
    for (const auto& good : call.Mine().offers->dailyShopData->dailyShopItems) {
        if (good->id != request.dailyShopId) continue;
        if (good->purchasedAt) return call.Refuse(400);
        good->purchasedAt = request.purchasedAt;
        call.player->PayJewelOrCoin(good->jewelPrice, good->coinPrice);
        ShopBuyApiResponse reply;
        reply.boxItems = Take(call, good->presentType, good->targetId, good->amount);
        AllQuestService::Progress(AllQuestService::NoItemRandomQuestType::DAIRY_SHOP, request.purchasedAt, 1);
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
        call.player->PayJewelOrCoin(offer->priceType == 2 ? offer->price : 0, offer->priceType == 3 ? offer->price : 0);
        ShopBuyApiResponse reply;
        reply.boxItems = List<Rec<RecipeCount>>::Empty();
        if (offer->lootBoxItems.empty()) {
            reply.boxItems = Take(call, offer->presentType, offer->targetId, offer->amount);
            return reply;
        }
        const UserData::LootBoxItem drawn = Boxes::DrawOne(*offer, account.farm->costumeList->ownCostumes,
                                                           Next(account, Counter::LOOT_BOX, offer->id % 10));
        call.player->GrantLater(PresentType(drawn.presentType), drawn.targetId, drawn.amount);
        reply.lootBoxItem = Rec<UserData::LootBoxItem>::New(drawn);
        return reply;
    }
    return call.Refuse(400);
}

static ShopBuyApiResponse BuyPermanent(Call& call, const ShopPermanentBuyApi& request) {
    const bool isBox = request.presentType == int(PresentType::BOX);
    const Master::Box* box = isBox ? MasterDataManager::Box.FindById(request.targetId) : nullptr;
    const Master::Item* item = isBox ? nullptr : MasterDataManager::Item.FindById(request.targetId);
    if (!box && (!item || item->jewel <= 0)) return call.Refuse(400);
    call.player->PayJewelOrCoin(box ? box->jewel : item->jewel, box ? box->coin : 0);
    ShopBuyApiResponse reply;
    reply.boxItems = Take(call, request.presentType, request.targetId, 1);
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
static std::pair<Str, Str> Receipt(const Request& request) {  // its id, what was bought
    if constexpr (requires { request.androidReceipt; })
        return {request.androidReceipt->orderId, request.androidReceipt->productId};
    else if constexpr (requires { request.iosReceipt; })
        return {request.iosReceipt->transactionId, request.iosReceipt->productId};
    else return {request.debugReceipt->iapId, request.productId};
}

template <class Request>
static SessionResponse BuyForMoney(Call& call, const Request& request) {
    const auto [receipt, productId] = Receipt(request);
    const Master::Jewel* product = MasterDataManager::Jewel.FindByProductId(productId);
    if (!product) return call.Refuse(400);
    if (!Book(call, receipt)) return call.Refuse(409);
    CoreDataService::PurchaseJewel(*product, {});
    if (product->coin) CoreDataService::AddCoin(product->coin);
    if (product->hammer)
        call.player->AddItem(MasterDataManager::Setting.GetIntValue("warehouse_expansion_item_id"), product->hammer);
    if (product->onetime) call.Mine().offers->iapPermanentPackData->purchasedProductIds.push_back(productId);
    return {};
}

template <class Request>
static IAPLimitedApiResponse BuyLimitedPack(Call& call, const Request& request) {
    const auto [receipt, productId] = Receipt(request);
    for (const auto& pack : call.Mine().offers->iapLimitedShopData->iapLimitedShopList) {
        if (pack->productId != productId) continue;
        if (!Book(call, receipt)) return call.Refuse(409);
        // The device grants what was bought in this run. A purchase that is sent again comes as a present.
        for (const auto& item : pack->items) {
            if (request.caller == 1) call.player->Grant(PresentType(item->presentType), item->targetId, item->amount);
            else
                Farms::AddPresent(call.Mine(), item->presentType, item->targetId, item->amount,
                                  "server_present_purchase", call.now);
        }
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

static Answers shopCalls([](Calls& calls) {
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
});

}  // namespace Olvo::Server
