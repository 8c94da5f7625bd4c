// Whether somebody who plays twenty minutes a day climbs both events' ladders, beginning at the level where each opens.

#include <algorithm>
#include <cstdio>

#include "SimulatedPlayer.h"
#include "rules/api/RequestEventMessages.h"
#include "rules/events/RequestEventService.h"
#include "rules/events/VisitorEventService.h"
#include "rules/player/UiHandler.h"
#include "rules/player/WarehouseService.h"
#include "server/Counters.h"
#include "server/MasterDocument.h"
#include "server/offers/Calendar.h"
#include "server/offers/Events.h"

namespace Olvo {

using Server::Calendar::DAY;

// Goes on filling his orders beside the event, and owns nothing that gives a bonus.
class EventPlayer : public SimulatedPlayer {
public:
    static constexpr double MINUTES_A_DAY = 20;
    using SimulatedPlayer::SimulatedPlayer;

    // Returns his points at the end.
    int PlayEvent(int level, int64_t start, int days) {
        PlayToLevel(level, 600);
        Spend(double(start - now) / 1000);
        Join();
        for (int day = 0; day < days; day++) {
            Spend(double(start + day * DAY - now) / 1000);
            for (const double end = Minutes() + MINUTES_A_DAY; Minutes() < end; MakeRoom()) PlayRound();
        }
        return Points();
    }
    virtual int LastStep() const = 0;

protected:
    virtual void Join() = 0;
    virtual int Points() const = 0;
    bool hasJoined = false;

private:
    // Sells from the highest pile.
    void MakeRoom() {
        while (!WarehouseService::CanAddItems(10)) {
            const auto piles = WarehouseService::GetSortedItems();
            const auto highest = std::ranges::max(piles, {}, [](const auto& pile) { return pile.second; });
            UiHandler::UseItems(0, {{highest.first->id, (highest.second + 1) / 2}});
            Spend(AT_ORDER);
        }
    }
};

// Keeps his workshops busy.
class Host : public EventPlayer {
public:
    using EventPlayer::EventPlayer;
    int LastStep() const override { return int(VisitorEventService::GetRewardList().back()->point); }

private:
    void Join() override {
        UserData::VisitorEventData& visit = *account.offers->visitorEventData;
        *visit.visitorEvent = Server::Events::VisitorEventAt(now, CoreDataService::GetLevel());
        *visit.visitorEvent->bonusInfo = {};
        visit.status->initialized = hasJoined = true;
    }
    int Points() const override { return int(VisitorEventService::GetCurrentPoint()); }

    std::vector<Goods> Wishes() const override {
        std::vector<Goods> wishes = SimulatedPlayer::Wishes();
        if (!hasJoined) return wishes;
        for (const Master::Item* item : Server::MakeableItems(CoreDataService::GetLevel()))
            if (MasterDataManager::Deco.FindById(item->decoId)->facilityType == FacilityService::TYPE_RESERVED)
                wishes.push_back({{item->id, ItemListService::CountItem(item->id) + 2}});
        return wishes;
    }
};

// Works for the queue first, and serves it in its order, which brings the most points.
class WishGranter : public EventPlayer {
public:
    static constexpr double AT_WISH = 8;
    using EventPlayer::EventPlayer;
    int LastStep() const override { return RequestEventService::GetEventData()->rewards.back()->point; }

private:
    void Join() override {
        account.offers->requestEventData->requestEvent =
            Rec<UserData::RequestEvent>::New(Server::Events::RequestEventAt(
                now, {account.userId, CoreDataService::GetLevel()}, *account.farm->facilityList, "EN"));
        hasJoined = true;
    }
    int Points() const override { return RequestEventService::GetCurrentPoint(); }

    std::vector<Goods> Wishes() const override {
        std::vector<Goods> wishes;
        if (hasJoined)
            for (const auto& wish : RequestEventService::GetEventData()->orders)
                wishes.push_back({{wish->itemId, wish->itemAmount}});
        for (const Goods& order : SimulatedPlayer::Wishes()) wishes.push_back(order);
        return wishes;
    }

    void Deliver() override {
        const auto front = hasJoined ? RequestEventService::FindOrderAt(0) : nullptr;
        if (!front || ItemListService::CountItem(front->itemId) < front->itemAmount) return SimulatedPlayer::Deliver();
        UiHandler::UseItems(0, {{front->itemId, front->itemAmount}});
        CoreDataService::AddXp(front->xp);
        RequestEventService::RequestDeliver(*front, RequestEventService::GetCurrentCharaPoint(*front), now, {},
                                            nullptr);
        Spend(AT_WISH);
    }

    std::string Answer(std::string_view path, const std::string& json) override {
        using namespace Net::Api;
        if (path != RequestEventDeliverApi::PATH.Path) return SimulatedPlayer::Answer(path, json);
        const auto served = RequestEventService::FindOrderAt(JsonUtil::ToObject<RequestEventDeliverApi>(json)->index);
        RequestEventDeliverApiResponse reply;
        reply.orders = RequestEventService::GetEventData()->orders;
        Server::Events::SendToTheBack(reply.orders, *served, Next(account, Server::Counter::WISH, served->charaId),
                                      *account.farm->facilityList);
        return JsonUtil::ToJson(reply);
    }
};

// All are to arrive, and the middle one with no more than three times the points.
template <class Player>
static bool Climbs(const char* name, const char* unlockSetting, int firstDay, int days) {
    constexpr int PLAYERS = 21;
    constexpr int64_t MONDAY = 1766934000000;
    const int level = MasterDataManager::Setting.GetIntValue(unlockSetting);
    std::vector<int> points;
    int lastStep = 0;
    for (int i = 0; i < PLAYERS; i++) {
        const int64_t start = MONDAY + (i % 2 * 7 + firstDay) * DAY;
        Player player(100001000 + i, start - DAY);
        points.push_back(player.PlayEvent(level, start, days));
        lastStep = player.LastStep();
    }
    std::ranges::sort(points);
    const int middle = points[PLAYERS / 2];
    std::printf("%s from level %d: %d points (%d to %d); the last reward needs %d\n", name, level, middle,
                points.front(), points.back(), lastStep);
    return points.front() >= lastStep && middle <= 3 * lastStep;
}

}  // namespace Olvo

int main() {
    using namespace Olvo;
    Log::SetEnabled(false);
    Server::MasterDocument::Load(SOURCE_DIR "/content");
    const bool visit = Climbs<Host>("visitors", "visitor_event_unlock_lv", 0, 4);
    const bool wishes = Climbs<WishGranter>("wishes", "request_event_unlock_lv", 4, 3);
    return visit && wishes ? 0 : 1;
}
