#pragma once

namespace Olvo {

// What the first play asks of the player, by the numbers of its script and of the templates.
enum class TutorialStep {
    NONE = 0,
    TAP_FIELD = 1000,
    SOW = 1100,
    GROW = 1200,
    HARVEST = 1300,
    OPEN_BARN = 2000,
    FEED = 2100,
    WAIT_FOR_MILK = 2200,
    COLLECT_MILK = 2300,
    LEVEL_UP = 2400,
    PLACE_BAKERY = 3000,
    BUILD_BAKERY = 3100,
    FINISH_BAKERY = 3200,
    OPEN_BAKERY = 3300,
    ORDER_BREAD = 3400,
    SHORTEN = 3500,
    COLLECT_BREAD = 3600,
    OPEN_QUESTS = 4000,
    PICK_ORDER = 4100,
    FILL_ORDER = 4200,
    REOPEN_QUESTS = 4300,
    QUESTS_REOPENED = 4301,
    TAKE_QUEST_REWARD = 4400,
    CLOSE_QUESTS = 4500,
    PLACE_DECORATION = 5000,
};

}  // namespace Olvo
