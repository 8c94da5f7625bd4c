#pragma once
// The order board and the quest board.

#include "rules/records/Amounts.h"

namespace Olvo::UserData {

struct OrderData {
    int32_t orderId = 0;  // the slot on the board, from 1
    int32_t coin = 0;
    int32_t xp = 0;
    List<Rec<ItemCount>> ingredients;
    int64_t lockStartTime = 0;
    int64_t lockEndTime = 0;
    FIELDS(OrderData, orderId, coin, xp, ingredients, lockStartTime, lockEndTime)
};

struct OrderList {
    List<Rec<OrderData>> orders;
    FIELDS(OrderList, orders)
};

struct QuestData {
    int32_t id = 0;    // 0: the slot holds no quest
    int32_t kind = 0;  // 1: the video quest
    int32_t index = 0;
    int32_t itemId = 0;
    int32_t progress = 0;
    int32_t goal = 0;
    int64_t lockStartTime = 0;
    int64_t lockEndTime = 0;
    FIELDS(QuestData, id, kind, index, itemId, progress, goal, lockStartTime, lockEndTime)
};

struct QuestList {
    int32_t questBoxId = 0;
    int32_t questPoint = 0;
    List<Rec<RecipeCount>> boxItems;
    List<Rec<QuestData>> quests;
    FIELDS(QuestList, questBoxId, questPoint, boxItems, quests)
};

}  // namespace Olvo::UserData
