// The order board and the quest board.

#include "base/Clock.h"
#include "rules/api/BonusMessages.h"
#include "rules/api/OrderMessages.h"
#include "rules/api/QuestMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/AllOrderService.h"
#include "rules/orders/AllQuestService.h"
#include "rules/orders/BonusCampaignService.h"
#include "rules/orders/QuestService.h"
#include "rules/orders/VideoQuestService.h"
#include "rules/player/RewardVideosService.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/farms/Boards.h"
#include "server/farms/Farms.h"
#include "server/offers/Bonuses.h"
#include "server/offers/Boxes.h"
#include "server/offers/Quests.h"

namespace Olvo::Server {

using namespace Net::Api;

using UserData::OrderData;
using UserData::QuestData;

// --- Orders ---

// Null for a slot that is not open yet or still waits.
static std::shared_ptr<OrderService> OpenOrder(int orderId) {
    // An id without a slot gives null as well, so callers need one test for both cases.
    const auto order = AllOrderService::GetOrderService(orderId);
    return order && order->GetStatus() == OrderService::OrderStatus::Normal ? order : nullptr;
}

static OrderApiResponse NextOrder(Call& call, int orderId) {
    const auto order = AllOrderService::GetOrderService(orderId);
    if (!order) return call.Refuse(400);
    OrderApiResponse reply;
    // The reply is an OrderData with more to it. The cast assigns that base part alone, and the
    // lock times are filled in after it.
    static_cast<OrderData&>(reply) = Boards::NextOrder(call.Mine(), orderId);
    // The wait of a cancelled order is known to its slot in the rules, so it is copied from there.
    // This needs the cancelling to have been played already.
    if (order->GetStatus() == OrderService::OrderStatus::LoadingAfterCanceled) {
        reply.lockStartTime = order->GetLockStartTime();
        reply.lockEndTime = order->GetLockEndTime();
    }
    return reply;
}

// The game learns of a campaign only with its next sync, so it says whether one counted.
static void PlayDeliver(Call& call, const OrderDeliverApi& request) {
    const Clock::DeviceTimeScope then(request.deliveredAt);
    // The request says just whether a bonus counted; which one it was is looked up for the moment
    // of delivery. Without one, an empty campaign stands in, so that a campaign the game did not
    // know of adds nothing.
    BonusCampaignService::SetEntity(Rec<UserData::BonusCampaign>::New(
        request.isBonusEnabled ? Bonuses::OrderBonusAt(request.deliveredAt) : UserData::BonusCampaign()));
    if (const auto order = OpenOrder(request.orderId)) order->FillOrder({});
    // The campaign of the account is put back whether or not an order was filled, or later rules
    // would go on with the one set for this delivery.
    BonusCampaignService::SetEntity(call.Mine().offers->bonusCampaign);
}

static OrderApiResponse Deliver(Call& call, const OrderDeliverApi& request) { return NextOrder(call, request.orderId); }

static void PlayCancelOrder(const OrderCancelApi& request) {
    const Clock::DeviceTimeScope then(request.canceledAt);
    // A slot that waits already gives null here, so it is not cancelled a second time.
    if (const auto order = OpenOrder(request.orderId)) order->CancelOrder();
}

static OrderApiResponse CancelOrder(Call& call, const OrderCancelApi& request) {
    return NextOrder(call, request.orderId);
}

static void PlayRefreshOrder(const OrderVideoRefresh& request) {
    // The video has to be allowed at refreshedAt before the order is looked at.
    if (!RewardVideosService::CanWatchVideo(AdUtil::Type::REFRESH_ORDER, request.refreshedAt)) return;
    if (const auto order = OpenOrder(request.orderId)) order->CancelOrderByVideo(request.refreshedAt, nullptr);
}

static OrderApiResponse RefreshOrder(Call& call, const OrderVideoRefresh& request) {
    call.Mine().offers->rewardVideoData->orderRefresh = request.refreshedAt;
    return NextOrder(call, request.orderId);
}

static void PlayShortenOrder(const OrderShorten& request) {
    const Clock::DeviceTimeScope then(request.shortenedAt);
    // The slot is fetched directly and not by OpenOrder, which gives null for just those slots
    // whose wait could be shortened.
    if (const auto order = AllOrderService::GetOrderService(request.orderId)) order->ShortenLockByJewel();
}

// The whole effect lies in PlayShortenOrder, and the game needs nothing back.
static SessionResponse ShortenOrder(Call&, const OrderShorten&) { return {}; }

// --- Quests ---

static std::shared_ptr<QuestService> QuestSlot(int questId) {
    // Slots are found by the quest they hold now, so the id of a quest that has left its slot
    // gives null.
    for (const auto& slot : AllQuestService::GetCurrentServices())
        if (slot->GetMaster()->id == questId) return slot;
    return nullptr;
}

// It waits for as long as the rules have just locked its slot.
static Rec<QuestData> NextQuest(Account& account, int questId) {
    // questId names the quest that is being left. It must still be in the list, since both the
    // choice of the next one and the lock times come from its entry.
    for (const auto& last : account.farm->questData->quests) {
        if (last->id != questId) continue;
        const auto next = Rec<QuestData>::New(Boards::NextQuest(account, *last));
        // The lock times are set on the new record after it is made, so they replace whatever
        // Boards::NextQuest put there.
        next->lockStartTime = last->lockStartTime;
        next->lockEndTime = last->lockEndTime;
        return next;
    }
    return nullptr;
}

static QuestReceiveApiResponse QuestReward(Call& call, int questId) {
    Account& account = call.Mine();
    const Master::Quest* row = MasterDataManager::Quest.FindById(questId);
    QuestReceiveApiResponse reply;
    reply.quest = NextQuest(account, questId);
    // The refusal stands before the boxes are opened, so a refused call takes nothing from their
    // counters.
    if (!reply.quest || !row) return call.Refuse(400);

    // The reward box is there even for a quest without one, with an empty list of recipes in it.
    reply.rewardBox = Rec<QuestRewardBox>::New(QuestRewardBox{List<Rec<RecipeCount>>::Empty()});
    if (row->rewardBoxId)
        reply.rewardBox->recipes = Boxes::Open(row->rewardBoxId, Next(account, Counter::BOX, row->rewardBoxId));

    // The quest box now in use is the answer unless it has just been filled.
    reply.questBoxId = AllQuestService::GetQuestBoxId();
    reply.boxItems = account.farm->questData->boxItems;
    // Reaching the mark is enough: with a mark of 10, 9 points keep the box and 10 bring the next
    // one. The points of this quest must have been added by then, so the play has to come first.
    if (AllQuestService::GetQuestPoint() >= AllQuestService::GetBoxQuestPoint()) {
        // The new id replaces the old one before Open uses it, so id and contents belong to the
        // same box.
        reply.questBoxId = Quests::NextBox(reply.questBoxId);
        reply.boxItems = Boxes::Open(reply.questBoxId, Next(account, Counter::QUEST_BOX, 0));
    }
    return reply;
}

static void PlayReceiveQuest(const QuestReceiveApi& request) {
    const Clock::DeviceTimeScope then(request.receivedAt);
    // A quest that is not cleared, or is no longer in a slot, gives no reward.
    if (const auto slot = QuestSlot(request.questId); slot && slot->IsCleared()) slot->ReceiveReward({});
}

static QuestReceiveApiResponse ReceiveQuest(Call& call, const QuestReceiveApi& request) {
    return QuestReward(call, request.questId);
}

static void PlayWatchQuest(const QuestVideoWatchApi& request) {
    const auto& video = AllQuestService::GetVideoQuestService();
    // The video quest is brought to the moment of watching first, as the next line asks whether it
    // is available and which quest it is.
    video->Update(request.watchedAt);
    if (video->IsAvailable() && video->GetMaster()->id == request.questId)
        video->ReceiveReward(request.watchedAt, {}, nullptr);
}

static QuestReceiveApiResponse WatchQuest(Call& call, const QuestVideoWatchApi& request) {
    return QuestReward(call, request.questId);
}

static void PlayCancelQuest(const QuestCancelApi& request) {
    const Clock::DeviceTimeScope then(request.canceledAt);
    const auto slot = QuestSlot(request.questId);
    // One-time quests cannot be cancelled, and a slot still locked at canceledAt is left alone. A
    // lock that ends at that very moment counts as over.
    if (slot && !slot->GetMaster()->oneTime && slot->GetLockEndTime() <= request.canceledAt) slot->Cancel();
}

static QuestCancelApiResponse CancelQuest(Call& call, const QuestCancelApi& request) {
    const Rec<QuestData> next = NextQuest(call.Mine(), request.questId);
    if (!next) return call.Refuse(400);
    QuestCancelApiResponse reply;
    // The reply extends QuestData, and the cast fills that part from the new quest, with the lock
    // times that NextQuest took over.
    static_cast<QuestData&>(reply) = *next;
    return reply;
}

static void PlayShortenQuest(const QuestShortenLock& request) {
    const Clock::DeviceTimeScope then(request.shortenedAt);
    // Nothing is looked at here but whether the quest is in a slot; the rest is up to Shorten.
    if (const auto slot = QuestSlot(request.questId)) slot->Shorten();
}

static SessionResponse ShortenQuest(Call&, const QuestShortenLock&) { return {}; }

static BonusCampaignShowResponse ShowOrderBonus(Call& call, const BonusCampaignShowApi&) {
    // The campaign is read from the offers, so the refresh has to be done by then.
    Farms::Refresh(call.Mine(), call.now);
    BonusCampaignShowResponse reply;
    reply.bonusCampaign = call.Mine().offers->bonusCampaign;
    return reply;
}

// In each pair the second function plays the action and the first tells the outcome. NextOrder,
// NextQuest and QuestReward read lock times and points from that play, so the other way round they
// would tell the state before it.
static Answers ordersCalls([](Calls& calls) {
    calls.On(Deliver, PlayDeliver);
    calls.On(CancelOrder, PlayCancelOrder);
    calls.On(RefreshOrder, PlayRefreshOrder);
    calls.On(ShortenOrder, PlayShortenOrder);
    calls.On(ReceiveQuest, PlayReceiveQuest);
    calls.On(WatchQuest, PlayWatchQuest);
    calls.On(CancelQuest, PlayCancelQuest);
    calls.On(ShortenQuest, PlayShortenQuest);
    calls.On(ShowOrderBonus);
});

}  // namespace Olvo::Server
