#pragma once

#include <cstdint>
#include <string>

#include "base/Event.h"

namespace Olvo {

// The quest board: counts what the player does towards the quests in its slots.
class AllQuestService {
public:
    enum class NoItemRandomQuestType { ORDER = 201, DAIRY_SHOP = 301, TRAIN = 401, GET_RECEIPE = 501 };
    enum class NoItemOneTimeQuestType {
        CHANGE_NAME = 801,
        MOVE_DECO = 802,
        CRAFT = 803,
        SELL_ITEM = 804,
        SHOW_MODEL_CHANGE = 805,
        EXPAND_FARM = 806,
        EXPAND_WAREHOUSE = 807,
    };

    static inline Event<const std::string&> OnCleared;  // the quest's name

    static void Progress(NoItemOneTimeQuestType questType);
    static void Progress(NoItemRandomQuestType questType, int64_t time, int count);
    static void ProgressAcquireItem(int itemId, int count, int64_t time);
};

}  // namespace Olvo
