// What a new level and a new day bring.

#include "rules/api/BonusMessages.h"
#include "rules/api/FarmMessages.h"
#include "rules/master/MasterDataManager.h"
#include "server/Call.h"
#include "server/farms/Boards.h"
#include "server/farms/Farms.h"
#include "server/offers/Calendar.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;
using UserData::OrderData;
using UserData::QuestData;

static LoginBonusShowApiResponse ShowBonuses(Call& call, const LoginBonusShowApi& request) {
    LoginBonusShowApiResponse reply;
    // A copy is filtered, since erasing from the account's own list would lose the campaigns that
    // weren't asked for.
    reply.loginBonusData = Rec<UserData::LoginBonusData>::New(*call.Mine().offers->loginBonusData);
    std::erase_if(reply.loginBonusData->loginBonuses,
                  [&request](const auto& campaign) { return !request.ids.Has(campaign->id); });
    return reply;
}

// By the server's own calendar, so that a fault in the game's rule shows.
static bool IsBonusDue(const UserData::LoginBonus& campaign, int count, int64_t at) {
    // With 2 bonuses received out of 7, only count 3 is due, and after the seventh none is. Both
    // ends of the campaign's time belong to it. Days are compared rather than hours, so a bonus
    // taken late one evening doesn't delay that of the next morning.
    return count == campaign.receivedCount + 1 && size_t(count) <= campaign.loginBonusItems.size() &&
           campaign.startTime <= at && at <= campaign.endTime &&
           Calendar::DayOf(at) > Calendar::DayOf(campaign.lastReceivedAt);
}

static SessionResponse ReceiveBonus(Call& call, const LoginBonusReceiveApi& request) {
    for (const auto& campaign : call.Mine().offers->loginBonusData->loginBonuses) {
        if (campaign->id != request.id) continue;
        // The time is the one the request names: it may lie in the past, within the campaign, but
        // not ahead of the server's clock.
        if (request.receivedAt > call.now || !IsBonusDue(*campaign, request.count, request.receivedAt))
            return call.Refuse(400);
        // Counts start at 1 and places at 0, so the third bonus is item 2. IsBonusDue has already
        // kept the count within the list.
        const UserData::LoginBonusItem& item = *campaign->loginBonusItems[size_t(request.count) - 1];
        campaign->receivedCount = request.count;
        campaign->lastReceivedAt = request.receivedAt;
        call.Mine().own->bonusDays[campaign->id] = Calendar::DayOf(request.receivedAt);
        Farms::AddPresent(call.Mine(), item.presentType, item.targetId, item.amount, "server_present_login",
                          request.receivedAt);
        return {};
    }
    return call.Refuse(400);
}

// Plays the level up by the game's own rule. The level named in the request isn't passed on;
// LevelUp below looks at that one.
static void PlayLevelUp(const LevelUpApi&) {
    CoreDataService::LevelUp({}, [] {});
}

static LevelUpApiResponse LevelUp(Call& call, const LevelUpApi& request) {
    Account& account = call.Mine();
    // A level that the master table doesn't have is refused before anything is added.
    if (!MasterDataManager::Level.FindById(request.newLv)) return call.Refuse(400);
    auto& orders = account.farm->orderList->orders;
    auto& quests = account.farm->questData->quests;
    // The sizes are taken before anything is added, so whatever stands behind them afterwards is
    // new. With 6 orders before and 8 after, orders 6 and 7 go into the reply. This holds only
    // while the two calls below append at the end.
    const size_t orderCount = orders.size(), questCount = quests.size();
    Boards::AddLevelQuests(account, request.newLv - 1, request.newLv);
    Farms::Refresh(account, call.now);

    LevelUpApiResponse reply;
    reply.newOrders = List<Rec<OrderData>>::Empty();
    reply.newQuests = List<Rec<QuestData>>::Empty();
    // The orders stay on the farm, so the reply gets copies. The quests are taken off the account
    // again below, so their own records can go out.
    for (size_t i = orderCount; i < orders.size(); i++) reply.newOrders.push_back(Rec<OrderData>::New(*orders[i]));
    for (size_t i = questCount; i < quests.size(); i++) reply.newQuests.push_back(quests[i]);
    quests.resize(questCount);  // the board's service takes them from the reply
    return reply;
}

static Answers boxesCalls([](Calls& calls) {
    calls.On(ShowBonuses);
    calls.On(ReceiveBonus);
    calls.On(LevelUp, PlayLevelUp);
});

}  // namespace Olvo::Server
