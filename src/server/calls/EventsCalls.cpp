// Wishes and visitors.

#include "base/Clock.h"
#include "rules/api/RequestEventMessages.h"
#include "rules/api/VisitorEventMessages.h"
#include "rules/events/RequestEventService.h"
#include "rules/events/VisitorEventService.h"
#include "rules/player/UiHandler.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/farms/Farms.h"
#include "server/farms/Visitors.h"
#include "server/offers/Boxes.h"
#include "server/offers/Events.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

using UserData::BoxData;
using UserData::SocialVisitorEventStatus;

// The recipes are drawn once and used twice, granted to the account and put into the returned
// BoxData, so what the game shows is what the player gets. The occasion from the BOX counter goes
// with this box id.
static Rec<BoxData> OpenBox(Call& call, int boxId) {
    const auto recipes = Boxes::Open(boxId, Next(call.Mine(), Counter::BOX, boxId));
    call.player->GrantLater(recipes);
    return Rec<BoxData>::New(BoxData{boxId, recipes});
}

// --- Wishes ---

static RequestEventShowApiResponse ShowWishes(Call& call, const RequestEventShowApi&) {
    // The refresh has to come before the read, since the reply carries the event data just as the
    // offers hold it at that moment.
    Farms::Refresh(call.Mine(), call.now);
    RequestEventShowApiResponse reply;
    reply.requestEventData = call.Mine().offers->requestEventData;
    return reply;
}

// A wish is taken for as long as the account holds its event: one that is handed over in the last second counts.
static void PlayDeliverWish(const RequestEventDeliverApi& request) {
    // Until this scope ends, the rules below take the moment of the delivery as the time of the
    // device, not the moment at which the request is played.
    const Clock::DeviceTimeScope then(request.deliveredAt);
    const auto wish = RequestEventService::FindOrderAt(request.index);
    // The points in the request are compared with what the rules give for this wish. No wish at
    // the index, a locked event or a different number ends the play before an item is used.
    if (!wish || !RequestEventService::IsUnlocked() || request.point != RequestEventService::GetDeliveryPoint(*wish))
        return;
    // XP and delivery sit in the callback, so neither happens unless ExecuteUseItemAction runs it
    // for the item and amount of the wish.
    UiHandler::ExecuteUseItemAction(
        {0, {{wish->itemId, wish->itemAmount}}}, UiHandler::ItemUseType::REQUEST_EVENT, [&] {
            CoreDataService::AddXp(RequestEventService::GetDeliveryXp(*wish, request.deliveredAt));
            RequestEventService::RequestDeliver(*wish, request.point, request.deliveredAt, {}, nullptr);
        });
}

static RequestEventDeliverApiResponse DeliverWish(Call& call, const RequestEventDeliverApi& request) {
    const auto served = RequestEventService::FindOrderAt(request.index);
    // A negative number would turn the span of rewards below around: at a total of 120, -5 would
    // ask for 125 to 120.
    if (!served || request.point < 0) return call.Refuse(400);
    UserData::RequestEvent& event = *RequestEventService::GetEventData();
    // This comes before the orders go into the reply, so that the game gets the list with the
    // served wish already moved.
    Events::SendToTheBack(event.orders, *served, Next(call.Mine(), Counter::WISH, served->charaId),
                          *call.Mine().farm->facilityList);

    RequestEventDeliverApiResponse reply;
    reply.orders = event.orders;
    reply.status = event.status;
    reply.boxDataList = List<Rec<BoxData>>::Empty();
    // The span runs from the total before this delivery to the total now: at 120 points, with 20
    // for the wish, it is 100 to 120. The points must therefore have been added by PlayDeliverWish
    // already.
    for (const auto& reward : RequestEventService::GetRewards(event.status->point - request.point, event.status->point))
        if (reward->presentType == int(PresentType::BOX)) reply.boxDataList.push_back(OpenBox(call, reward->targetId));
    return reply;
}

// --- Visitors ---

static VisitorEventShowApiResponse ShowVisit(Call& call, const VisitorEventShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    VisitorEventShowApiResponse reply;
    reply.visitorEvent = call.Mine().offers->visitorEventData->visitorEvent;
    return reply;
}

// Joining twice does no harm: the reply may have been lost.
static VisitorEventStartApiResponse JoinVisit(Call& call, const VisitorEventStartApi& request) {
    UserData::UserData2& offers = *call.Mine().offers;
    {
        // The event rules are asked while this Player stands for the account at startedAt. The
        // block ends its life before the offers are changed.
        const Player player(call.Mine(), request.startedAt);
        // Someone who has joined already passes by Initialized, which is how a repeated request
        // comes to the same reply as the first.
        const bool mayJoin = VisitorEventService::CanJoin() || VisitorEventService::Initialized();
        // The test of mayJoin stands first, so the event data is not read when there is nothing to
        // join.
        if (!mayJoin || VisitorEventService::GetEventData()->id != request.eventId) return call.Refuse(400);
    }
    offers.visitorEventData->status->initialized = true;
    const int32_t type = offers.visitorEventData->visitorEvent->type;
    // A type is listed once, however many events of that type are joined.
    if (!offers.participatedVisitorEvent.Has(type)) offers.participatedVisitorEvent.push_back(type);
    // The rank is worked out after the account counts as joined and before the status goes into
    // the reply.
    Visitors::UpdateRank(call.store, call.Mine(), call.now);
    VisitorEventStartApiResponse reply;
    reply.status = offers.visitorEventData->status;
    return reply;
}

static VisitorEventStatusShowApiResponse ShowStanding(Call& call, const VisitorEventStatusShowApi&) {
    // Point and rank are read from the stored status, so it has to be brought up to date first.
    Visitors::UpdateRank(call.store, call.Mine(), call.now);
    const UserData::VisitorEventStatus& status = *call.Mine().offers->visitorEventData->status;
    VisitorEventStatusShowApiResponse reply;
    reply.status = Rec<UserData::PointRank>::New(UserData::PointRank{status.point, status.rank});
    return reply;
}

// The two ranking calls share this loop and differ in the reply type and in whom they want. Reply
// cannot be deduced from the arguments, so callers name it; the type of the test is deduced. Rows
// keep the order that Visitors::Ranking gives them.
template <class Reply, class IsWanted>
static Reply ShowRanking(Call& call, IsWanted isWanted) {
    Reply reply;
    reply.statusList = List<Rec<SocialVisitorEventStatus>>::Empty();
    for (const SocialVisitorEventStatus& row : Visitors::Ranking(call.store, call.Mine(), call.now))
        if (isWanted(row.userId)) reply.statusList.push_back(Rec<SocialVisitorEventStatus>::New(row));
    return reply;
}

static VisitorEventFollowShowApiResponse ShowFollowedRanking(Call& call, const VisitorEventFollowShowApi&) {
    List<int32_t> wanted = call.store.GetFollowed(call.userId);
    // The player's own id joins the list, so the own row shows up among those of the followed.
    wanted.push_back(call.userId);
    return ShowRanking<VisitorEventFollowShowApiResponse>(call, [&wanted](int userId) { return wanted.Has(userId); });
}

static VisitorEventTopShowApiResponse ShowTop(Call& call, const VisitorEventTopShowApi&) {
    // Nothing is cut off here: how long the top is gets settled by Visitors::Ranking.
    return ShowRanking<VisitorEventTopShowApiResponse>(call, [](int) { return true; });
}

// The game asks for one at a time.
static Rec<UserData::VisitorEventReward> AskedReward(const VisitorEventReceiveApi& request) {
    // Null stands for no number or several, for another event's id, and for a number that is not
    // in the reward list. The play and the reply both ask here, so they mean the same reward.
    if (request.rewardNumbers.size() != 1 || request.eventId != VisitorEventService::GetEventData()->id) return nullptr;
    for (const auto& reward : VisitorEventService::GetRewardList())
        if (reward->no == request.rewardNumbers[0]) return reward;
    return nullptr;
}

static void PlayReceiveVisitReward(const VisitorEventReceiveApi& request) {
    const Clock::DeviceTimeScope then(request.receivedAt);
    // An unknown reward is passed over quietly; ReceiveVisitReward makes the same check and does
    // the refusing.
    if (const auto reward = AskedReward(request)) VisitorEventService::ReceiveReward(*reward, {}, nullptr);
}

static VisitorEventReceiveApiResponse ReceiveVisitReward(Call& call, const VisitorEventReceiveApi& request) {
    const auto reward = AskedReward(request);
    if (!reward) return call.Refuse(400);
    VisitorEventReceiveApiResponse reply;
    // A box is the one kind whose contents the game cannot know beforehand, so it alone adds
    // something to the reply.
    if (reward->presentType == int(PresentType::BOX)) reply.boxData = OpenBox(call, reward->targetId);
    return reply;
}

// The second function of a pair plays the action through the game's rules, the first one makes the
// reply. DeliverWish counts back from the new total, so its play has to come first.
static Answers eventsCalls([](Calls& calls) {
    calls.On(ShowWishes);
    calls.On(DeliverWish, PlayDeliverWish);
    calls.On(ShowVisit);
    calls.On(JoinVisit);
    calls.On(ShowStanding);
    calls.On(ShowFollowedRanking);
    calls.On(ShowTop);
    calls.On(ReceiveVisitReward, PlayReceiveVisitReward);
});

}  // namespace Olvo::Server
