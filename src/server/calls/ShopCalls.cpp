// The shops for coins and jewels. The services pay, grant and mark what is sold out; the answers here draw.

#include "rules/api/ShopMessages.h"
#include "rules/shop/DailyShopListService.h"
#include "rules/shop/LimitedShopListService.h"
#include "rules/shop/PermanentShopService.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/farms/Farms.h"
#include "server/offers/Boxes.h"
#include "server/offers/Shops.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

// Serves the daily, limited and permanent shops. A purchase has two sides: the Play function finds
// the offer among the services and buys it through this helper, which does nothing if the time
// isn't positive or the offer is locked or can't be bought. The answer works out what was bought,
// opens a box through HandOver and queues the contents with GrantLater.
static void BuyOffer(IShopService& offer, int64_t purchasedAt) {
    if (purchasedAt > 0 && !offer.IsLocked() && offer.CanBuy()) offer.Buy({}, purchasedAt, nullptr);
}

// A box is opened at once.
static ShopBuyApiResponse HandOver(Call& call, int presentType, int targetId) {
    ShopBuyApiResponse reply;
    // The counter is touched only for a box and is kept per box id, so other goods don't shift
    // later draws. They get an empty list.
    reply.boxItems = presentType == int(PresentType::BOX)
                         ? Boxes::Open(targetId, Next(call.Mine(), Counter::BOX, targetId))
                         : List<Rec<RecipeCount>>::Empty();
    call.player->GrantLater(reply.boxItems);
    return reply;
}

// --- Daily ---

static ShopDailyShowApiResponse ShowDaily(Call& call, const ShopDailyShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    ShopDailyShowApiResponse reply;
    // The reply type derives from the list, so this one assignment fills its whole base part and
    // leaves the reply's other fields as they are.
    static_cast<UserData::DailyShopList&>(reply) = *call.Mine().offers->dailyShopData;
    return reply;
}

static void PlayBuyDaily(const ShopDailyBuyApi& request) {
    // Holds the device time at the moment of purchase until the function ends. It needs its name:
    // an unnamed object would be gone before the loop.
    const Clock::DeviceTimeScope then(request.purchasedAt);
    // A daily offer also depends on its slot, which BuyOffer doesn't check.
    for (const auto& offer : DailyShopListService::GetDailyShopServices())
        if (offer->GetId() == request.dailyShopId && !offer->IsSlotLocked()) BuyOffer(*offer, request.purchasedAt);
}

static ShopBuyApiResponse BuyDaily(Call& call, const ShopDailyBuyApi& request) {
    // Looks in the account's own list, not in the services; an id that isn't in it is refused.
    for (const auto& good : call.Mine().offers->dailyShopData->dailyShopItems)
        if (good->id == request.dailyShopId) return HandOver(call, good->presentType, good->targetId);
    return call.Refuse(400);
}

// --- Limited ---

static ShopLimitedShowApiResponse ShowLimited(Call& call, const ShopLimitedShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    ShopLimitedShowApiResponse reply;
    reply.limitedShopData = call.Mine().offers->limitedShopData;
    Shops::PointToBanners(*reply.limitedShopData, call.site);
    return reply;
}

static SessionResponse CheckLimited(Call& call, const ShopLimitedCheckApi& request) {
    // Type 2 sets the loot box mark, any other type the shop's. The conditional yields the field
    // itself, so the assignment reaches the account's data.
    UserData::LimitedShopList& shop = *call.Mine().offers->limitedShopData;
    (request.type == 2 ? shop.lootBoxSeen : shop.shopSeen) = true;
    return {};
}

static void PlayBuyLimited(const ShopLimitedBuyApi& request) {
    const Clock::DeviceTimeScope then(request.purchasedAt);
    for (const auto& offer : LimitedShopListService::GetLimitedShopServices())
        if (offer->GetId() == request.limitedShopId) BuyOffer(*offer, request.purchasedAt);
    // Loot boxes sit in a service list of their own, so both lists are searched, whereas the
    // account keeps both kinds in one.
    for (const auto& offer : LimitedShopListService::GetLootBoxLimitedShopServices())
        if (offer->GetId() == request.limitedShopId) BuyOffer(*offer, request.purchasedAt);
}

static ShopBuyApiResponse BuyLimited(Call& call, const ShopLimitedBuyApi& request) {
    Account& account = call.Mine();
    for (const auto& offer : account.offers->limitedShopData->limitedShopList) {
        if (offer->id != request.limitedShopId) continue;
        if (offer->oneTime) account.own->bought.push_back(offer->id);
        ShopBuyApiResponse reply = HandOver(call, offer->presentType, offer->targetId);
        // An ordinary offer ends here; only one with loot box items goes on to a draw.
        if (offer->lootBoxItems.empty()) return reply;
        // The draw takes into account which costumes are already owned. Its counter is chosen by
        // the last digit of the offer's id: 123 and 133 both use counter 3.
        const UserData::LootBoxItem drawn = Boxes::DrawOne(*offer, account.farm->costumeList->ownCostumes,
                                                           Next(account, Counter::LOOT_BOX, offer->id % 10));
        // Nothing could be drawn, so the loop is left for the refusal at the end.
        if (drawn.amount <= 0) break;
        call.player->GrantLater(PresentType(drawn.presentType), drawn.targetId, drawn.amount);
        reply.lootBoxItem = Rec<UserData::LootBoxItem>::New(drawn);
        return reply;
    }
    return call.Refuse(400);
}

// --- Permanent ---

static void PlayBuyPermanent(const ShopPermanentBuyApi& request) {
    for (const auto& offer : PermanentShopService::GetPermanentShopServices()) {
        // The request carries no offer id here, so present type and target together name the good.
        const ShopServiceItem& good = offer->GetShopItem();
        if (int(good.presentType) == request.presentType && good.targetId == request.targetId)
            BuyOffer(*offer, request.purchasedAt);
    }
}

static ShopBuyApiResponse BuyPermanent(Call& call, const ShopPermanentBuyApi& request) {
    return HandOver(call, request.presentType, request.targetId);
}

// Calls that only show or mark something are registered without a play function, as there is
// nothing to pay or grant.
static Answers shopCalls([](Calls& calls) {
    calls.On(ShowDaily);
    calls.On(BuyDaily, PlayBuyDaily);
    calls.On(ShowLimited);
    calls.On(CheckLimited);
    calls.On(BuyLimited, PlayBuyLimited);
    calls.On(BuyPermanent, PlayBuyPermanent);
});

}  // namespace Olvo::Server
