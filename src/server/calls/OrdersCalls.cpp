// The order board and the quest board.

#include "base/DateTimeUtil.h"
#include "rules/api/BonusMessages.h"
#include "rules/api/OrderMessages.h"
#include "rules/api/QuestMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/AllQuestService.h"
#include "rules/orders/BonusCampaignService.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/farms/Farms.h"
#include "server/offers/Boxes.h"
#include "server/offers/Orders.h"
#include "server/offers/Quests.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

using UserData::OrderData;
using UserData::QuestData;
using AddXPType = CoreDataService::AddXPType;

// --- Orders ---

static Rec<OrderData> FindOrder(Account& account, int orderId) {
    for (const auto& order : account.farm->orderList->orders)
        if (order->orderId == orderId) return order;
    return nullptr;
}

static OrderApiResponse NextOrder(Call& call, int orderId, int64_t lockStart, int64_t lockEnd) {
    const Rec<OrderData> order = FindOrder(call.Mine(), orderId);
    if (!order) return call.Refuse(400);
    *order = Orders::Make(Next(call.Mine(), Counter::ORDER, orderId));
    order->lockStartTime = lockStart;
    order->lockEndTime = lockEnd;
    OrderApiResponse reply;
    static_cast<OrderData&>(reply) = *order;
    return reply;
}

static OrderApiResponse Deliver(Call& call, const OrderDeliverApi& request) {
    const Rec<OrderData> order = FindOrder(call.Mine(), request.orderId);
    if (!order) return call.Refuse(400);
    std::vector<ItemCount> price;
    for (const auto& item : order->ingredients) price.push_back(*item);
    call.player->Pay(0, price);
    const float bonus = BonusCampaignService::GetBonusTypeValue(request.deliveredAt).orderCoinBonus;
    CoreDataService::AddCoin(order->coin + int(float(order->coin) * bonus));
    call.player->AddXp(order->xp, request.deliveredAt, AddXPType::ORDER);
    AllQuestService::Progress(AllQuestService::NoItemRandomQuestType::ORDER, request.deliveredAt, 1);
    return NextOrder(call, request.orderId, 0, 0);
}

static OrderApiResponse Cancel(Call& call, const OrderCancelApi& request) {
    const int64_t wait = MasterDataManager::Setting.GetIntValue("order_cancel_interval_sec") * int64_t(1000);
    return NextOrder(call, request.orderId, request.canceledAt,
                     DateTimeUtil::AddMilliseconds(request.canceledAt, wait));
}

static OrderApiResponse Refresh(Call& call, const OrderVideoRefresh& request) {
    call.Mine().offers->rewardVideoData->orderRefresh = request.refreshedAt;
    return NextOrder(call, request.orderId, 0, 0);
}

static SessionResponse Shorten(Call& call, const OrderShorten& request) {
    const Rec<OrderData> order = FindOrder(call.Mine(), request.orderId);
    if (!order) return call.Refuse(400);
    call.player->PayWait(order->lockEndTime);
    order->lockEndTime = std::min(order->lockEndTime, request.shortenedAt);
    return {};
}

// --- Quests ---

static Rec<QuestData> FindQuest(Account& account, int questId) {
    for (const auto& quest : account.farm->questData->quests)
        if (quest->id == questId) return quest;
    return nullptr;
}

// A quest that is done once leaves an empty slot, which the board does not show.
static void TurnQuest(Account& account, QuestData& quest, int64_t lockStart, int64_t lockEnd) {
    std::vector<int32_t> taken;
    for (const auto& other : account.farm->questData->quests) taken.push_back(other->id);
    if (quest.kind == Quests::RANDOM) quest = Quests::MakeRandom(Next(account, Counter::QUEST, quest.index), taken);
    else if (quest.kind == Quests::VIDEO) quest = Quests::MakeVideo();
    else quest = QuestData();
    quest.lockStartTime = lockStart;
    quest.lockEndTime = lockEnd;
}

static void DropEmpty(Account& account) {
    std::erase_if(account.farm->questData->quests, [](const auto& quest) { return quest->id == 0; });
}

static int64_t WaitFor(const char* setting) { return MasterDataManager::Setting.GetIntValue(setting) * int64_t(1000); }

static QuestReceiveApiResponse Reward(Call& call, int questId, int64_t at, int64_t wait) {
    Account& account = call.Mine();
    UserData::QuestList& board = *account.farm->questData;
    const Rec<QuestData> quest = FindQuest(account, questId);
    const Master::Quest* row = MasterDataManager::Quest.FindById(questId);
    if (!quest || !row) return call.Refuse(400);

    if (row->rewardCoin) CoreDataService::AddCoin(row->rewardCoin);
    else CoreDataService::AddFreeJewel(row->rewardJewel);
    call.player->AddXp(row->rewardXp, at, AddXPType::NONE);

    QuestReceiveApiResponse reply;
    reply.rewardBox = Rec<QuestRewardBox>::New(QuestRewardBox{List<Rec<RecipeCount>>::Empty()});
    if (row->rewardBoxId)
        reply.rewardBox->recipes = Boxes::Open(row->rewardBoxId, Next(account, Counter::BOX, row->rewardBoxId));

    call.player->GrantLater(reply.rewardBox->recipes);

    const Master::Box* box = MasterDataManager::Box.FindById(board.questBoxId);
    board.questPoint += row->rewardPoint;
    if (box && board.questPoint >= box->questPoint) {
        for (const auto& recipe : board.boxItems)
            call.player->Grant(PresentType::RECIPE, recipe->recipeId, recipe->amount);
        board.questPoint -= box->questPoint;
        board.questBoxId = Quests::NextBox(board.questBoxId);
        board.boxItems = Boxes::Open(board.questBoxId, Next(account, Counter::QUEST_BOX, 0));
    }
    reply.questBoxId = board.questBoxId;
    reply.boxItems = board.boxItems;

    TurnQuest(account, *quest, at, at + wait);
    reply.quest = Rec<QuestData>::New(*quest);
    DropEmpty(account);
    return reply;
}

static QuestReceiveApiResponse Receive(Call& call, const QuestReceiveApi& request) {
    return Reward(call, request.questId, request.receivedAt, WaitFor("quest_interval_sec"));
}

static QuestReceiveApiResponse Watch(Call& call, const QuestVideoWatchApi& request) {
    return Reward(call, request.questId, request.watchedAt, WaitFor("reward_video_interval_sec_quest"));
}

static QuestCancelApiResponse CancelQuest(Call& call, const QuestCancelApi& request) {
    const Rec<QuestData> quest = FindQuest(call.Mine(), request.questId);
    if (!quest) return call.Refuse(400);
    TurnQuest(call.Mine(), *quest, request.canceledAt,
              DateTimeUtil::AddMilliseconds(request.canceledAt, WaitFor("quest_interval_sec")));
    QuestCancelApiResponse reply;
    static_cast<QuestData&>(reply) = *quest;
    DropEmpty(call.Mine());
    return reply;
}

static SessionResponse ShortenQuest(Call& call, const QuestShortenLock& request) {
    const Rec<QuestData> quest = FindQuest(call.Mine(), request.questId);
    if (!quest) return call.Refuse(400);
    call.player->PayWait(quest->lockEndTime);
    quest->lockEndTime = std::min(quest->lockEndTime, request.shortenedAt);
    return {};
}

static BonusCampaignShowResponse ShowOrderBonus(Call& call, const BonusCampaignShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    BonusCampaignShowResponse reply;
    reply.bonusCampaign = call.Mine().offers->bonusCampaign;
    return reply;
}

static Answers ordersCalls([](Calls& calls) {
    calls.On(Deliver);
    calls.On(Cancel);
    calls.On(Refresh);
    calls.On(Shorten);
    calls.On(Receive);
    calls.On(Watch);
    calls.On(CancelQuest);
    calls.On(ShortenQuest);
    calls.On(ShowOrderBonus);
});

}  // namespace Olvo::Server
