// Wishes and visitors.

#include <algorithm>

#include "rules/api/RequestEventMessages.h"
#include "rules/api/VisitorEventMessages.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/Social.h"
#include "server/farms/Farms.h"
#include "server/farms/Neighbours.h"
#include "server/offers/Boxes.h"
#include "server/offers/Events.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

using UserData::BoxData;
using UserData::SocialVisitorEventStatus;

static Rec<BoxData> OpenBox(Call& call, int boxId) {
    const auto recipes = Boxes::Open(boxId, Next(call.Mine(), Counter::BOX, boxId));
    call.player->GrantLater(recipes);
    return Rec<BoxData>::New(BoxData{boxId, recipes});
}

// --- Wishes ---

static RequestEventShowApiResponse ShowWishes(Call& call, const RequestEventShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    RequestEventShowApiResponse reply;
    reply.requestEventData = call.Mine().offers->requestEventData;
    return reply;
}

// Who was served goes to the end of the queue with another wish.
static RequestEventDeliverApiResponse DeliverWish(Call& call, const RequestEventDeliverApi& request) {
    Account& account = call.Mine();
    UserData::RequestEvent& event = *account.offers->requestEventData->requestEvent;
    auto& queue = event.orders;
    const auto served =
        std::find_if(queue.begin(), queue.end(), [&](const auto& wish) { return wish->index == request.index; });
    if (event.id == 0 || served == queue.end() || request.point < 0) return call.Refuse(400);
    const int charaId = (*served)->charaId;
    call.player->Pay(0, {{(*served)->itemId, (*served)->itemAmount}});
    call.player->AddXp((*served)->xp, request.deliveredAt, CoreDataService::AddXPType::NONE);
    queue.erase(served);
    for (const auto& wish : queue)
        if (wish->index > request.index) wish->index--;
    queue.push_back(Rec<UserData::RequestEventOrder>::New(
        Events::MakeWish(charaId, int(queue.size()), Next(account, Counter::WISH, charaId))));

    RequestEventDeliverApiResponse reply;
    reply.boxDataList = List<Rec<BoxData>>::Empty();
    const int before = event.status->point;
    event.status->point = int32_t(std::min<int64_t>(INT32_MAX, int64_t(before) + std::max(0, request.point)));
    for (const auto& reward : event.rewards) {
        if (reward->point <= before || reward->point > event.status->point) continue;
        event.status->rewardReceiveCount++;
        call.player->Grant(PresentType(reward->presentType), reward->targetId, reward->amount);
        if (reward->presentType == int(PresentType::BOX)) reply.boxDataList.push_back(OpenBox(call, reward->targetId));
    }
    reply.orders = queue;
    reply.status = event.status;
    return reply;
}

// --- Visitors ---

static VisitorEventShowApiResponse ShowVisit(Call& call, const VisitorEventShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    VisitorEventShowApiResponse reply;
    reply.visitorEvent = call.Mine().offers->visitorEventData->visitorEvent;
    return reply;
}

// Everybody who takes part, the best first.
static std::vector<SocialVisitorEventStatus> Ranking(Call& call, const List<int32_t>& userIds) {
    const UserData::VisitorEvent& event = *call.Mine().offers->visitorEventData->visitorEvent;
    std::vector<SocialVisitorEventStatus> rows;
    for (int32_t id : userIds) {
        const auto account = call.store.Load(id);
        if (!account) continue;
        const UserData::VisitorEventData& data = *account->offers->visitorEventData;
        const bool isNeighbour = Neighbours::IsNeighbour(id);
        if (!isNeighbour && (!data.status->initialized || data.visitorEvent->id != event.id)) continue;
        const UserData::CoreData core = Social::CoreOf(*account, call.Lang());
        SocialVisitorEventStatus row;
        row.userId = id;
        row.icon = core.icon;
        row.isFarmPrivate = core.isFarmPrivate;
        row.name = core.name;
        row.nameLang = core.nameLang;
        row.nickname = core.nickname;
        row.point = isNeighbour
                        ? Neighbours::EventPoints(id, event.id, std::min(call.now, event.endTime) - event.startTime)
                        : data.status->point;
        rows.push_back(row);
    }
    std::stable_sort(rows.begin(), rows.end(), [](const auto& a, const auto& b) { return a.point > b.point; });
    for (size_t i = 0; i < rows.size(); i++) rows[i].rank = int32_t(i) + 1;
    return rows;
}

static List<int32_t> Everybody(Call& call) {
    List<int32_t> ids = Social::Others(call.store, call.userId);
    ids.push_back(call.userId);
    return ids;
}

static void UpdateRank(Call& call) {
    for (const SocialVisitorEventStatus& row : Ranking(call, Everybody(call)))
        if (row.userId == call.userId) call.Mine().offers->visitorEventData->status->rank = row.rank;
}

static VisitorEventStartApiResponse JoinVisit(Call& call, const VisitorEventStartApi& request) {
    UserData::UserData2& offers = *call.Mine().offers;
    if (offers.visitorEventData->visitorEvent->id != request.eventId) return call.Refuse(400);
    offers.visitorEventData->status->initialized = true;
    const int32_t type = offers.visitorEventData->visitorEvent->type;
    auto& met = offers.participatedVisitorEvent;
    if (std::find(met.begin(), met.end(), type) == met.end()) met.push_back(type);
    UpdateRank(call);
    VisitorEventStartApiResponse reply;
    reply.status = offers.visitorEventData->status;
    return reply;
}

static VisitorEventStatusShowApiResponse ShowStanding(Call& call, const VisitorEventStatusShowApi&) {
    UpdateRank(call);
    const UserData::VisitorEventStatus& status = *call.Mine().offers->visitorEventData->status;
    VisitorEventStatusShowApiResponse reply;
    reply.status = Rec<UserData::PointRank>::New(UserData::PointRank{status.point, status.rank});
    return reply;
}

template <class Reply>
static Reply ShowRanking(Call& call, const List<int32_t>& userIds, const List<int32_t>& wanted) {
    Reply reply;
    reply.statusList = List<Rec<SocialVisitorEventStatus>>::Empty();
    for (const SocialVisitorEventStatus& row : Ranking(call, userIds))
        if (std::find(wanted.begin(), wanted.end(), row.userId) != wanted.end())
            reply.statusList.push_back(Rec<SocialVisitorEventStatus>::New(row));
    return reply;
}

static VisitorEventFollowShowApiResponse ShowFollowedRanking(Call& call, const VisitorEventFollowShowApi&) {
    List<int32_t> wanted = call.store.GetFollowed(call.userId);
    wanted.push_back(call.userId);
    return ShowRanking<VisitorEventFollowShowApiResponse>(call, Everybody(call), wanted);
}

static VisitorEventTopShowApiResponse ShowTop(Call& call, const VisitorEventTopShowApi&) {
    const List<int32_t> everybody = Everybody(call);
    return ShowRanking<VisitorEventTopShowApiResponse>(call, everybody, everybody);
}

static VisitorEventReceiveApiResponse ReceiveVisitRewards(Call& call, const VisitorEventReceiveApi& request) {
    UserData::VisitorEvent& event = *call.Mine().offers->visitorEventData->visitorEvent;
    VisitorEventReceiveApiResponse reply;
    for (int32_t no : request.rewardNumbers) {
        const auto reward =
            std::find_if(event.rewards.begin(), event.rewards.end(), [no](const auto& r) { return r->no == no; });
        auto& received = event.receivedRewards;
        const bool isNew = std::find(received.begin(), received.end(), no) == received.end();
        if (reward == event.rewards.end() || event.id != request.eventId || !isNew) return call.Refuse(400);
        received.push_back(no);
        call.player->Grant(PresentType((*reward)->presentType), (*reward)->targetId, (*reward)->amount);
        if ((*reward)->presentType == int(PresentType::BOX)) reply.boxData = OpenBox(call, (*reward)->targetId);
    }
    return reply;
}

static Answers eventsCalls([](Calls& calls) {
    calls.On(ShowWishes);
    calls.On(DeliverWish);
    calls.On(ShowVisit);
    calls.On(JoinVisit);
    calls.On(ShowStanding);
    calls.On(ShowFollowedRanking);
    calls.On(ShowTop);
    calls.On(ReceiveVisitRewards);
});

}  // namespace Olvo::Server
