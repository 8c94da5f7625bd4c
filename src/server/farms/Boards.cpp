#include "server/farms/Boards.h"

#include <algorithm>

#include "rules/master/MasterDataManager.h"
#include "server/Counters.h"
#include "server/offers/Boxes.h"
#include "server/offers/Orders.h"
#include "server/offers/Quests.h"

namespace Olvo::Server::Boards {

using UserData::OrderData;
using UserData::QuestData;

// Level 1 is played with the tutorial's own boards: the account's wait for its end.
static constexpr int FIRST_BOARD_LEVEL = 2;

static int BoardLevel(const Account& account) { return std::max(account.farm->coreData->lv, FIRST_BOARD_LEVEL); }

static Occasion NextOnBoard(Account& account, Counter counter, int slot) {
    Occasion occasion = Next(account, counter, slot);
    occasion.level = BoardLevel(account);
    return occasion;
}

static bool HasQuest(const Account& account, int questId) {
    const auto& quests = account.farm->questData->quests;
    return std::any_of(quests.begin(), quests.end(), [questId](const auto& quest) { return quest->id == questId; });
}

OrderData NextOrder(Account& account, int orderId) {
    const auto& orders = account.farm->orderList->orders;
    const auto cropOrders = std::count_if(orders.begin(), orders.end(), [orderId](const auto& other) {
        return other->orderId != orderId && Orders::AsksOnlyForCrops(*other);
    });
    return Orders::Make(NextOnBoard(account, Counter::ORDER, orderId),
                        cropOrders < Orders::CROP_ORDERS ? Orders::Goods::CROPS : Orders::Goods::ANY);
}

static QuestData NextRandomQuest(Account& account, int slot) {
    std::vector<int32_t> taken;
    for (const auto& quest : account.farm->questData->quests) taken.push_back(quest->id);
    return Quests::MakeRandom(NextOnBoard(account, Counter::QUEST, slot), taken);
}

QuestData NextQuest(Account& account, const QuestData& last) {
    if (last.kind == Quests::VIDEO) return Quests::MakeVideo();
    if (last.kind != Quests::RANDOM) return {};
    const QuestData next = NextRandomQuest(account, last.index);
    if (next.id != 0) return next;
    QuestData again = last;  // no other is free
    again.progress = 0;
    return again;
}

void AddLevelQuests(Account& account, int fromLevel, int toLevel) {
    for (const QuestData& quest : Quests::OneTime(fromLevel + 1, toLevel))
        if (!HasQuest(account, quest.id)) account.farm->questData->quests.push_back(Rec<QuestData>::New(quest));
}

static void FillOrders(Account& account) {
    auto& orders = account.farm->orderList->orders;
    for (int slot = 1; slot <= Orders::SlotCount(BoardLevel(account)); slot++) {
        const auto isThere = [slot](const auto& order) { return order->orderId == slot; };
        if (std::none_of(orders.begin(), orders.end(), isThere))
            orders.push_back(Rec<OrderData>::New(NextOrder(account, slot)));
    }
}

static void FillQuests(Account& account) {
    UserData::QuestList& board = *account.farm->questData;
    const int level = BoardLevel(account);
    for (int slot = 1; slot <= Quests::RandomSlotCount(level); slot++) {
        const auto isThere = [slot](const auto& quest) {
            return quest->kind == Quests::RANDOM && quest->index == slot;
        };
        if (std::none_of(board.quests.begin(), board.quests.end(), isThere))
            board.quests.push_back(Rec<QuestData>::New(NextRandomQuest(account, slot)));
    }
    const Master::Quest* video = MasterDataManager::Quest.FindById(Quests::VIDEO_QUEST_ID);
    if (video && level >= video->unlockLv && !HasQuest(account, video->id))
        board.quests.push_back(Rec<QuestData>::New(Quests::MakeVideo()));
    if (board.boxItems.empty())
        board.boxItems = Boxes::Open(board.questBoxId, NextOnBoard(account, Counter::QUEST_BOX, 0));
}

void Fill(Account& account) {
    FillOrders(account);
    FillQuests(account);
}

}  // namespace Olvo::Server::Boards
