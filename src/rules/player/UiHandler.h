#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "base/Event.h"
#include "rules/records/Amounts.h"
#include "rules/records/PresentType.h"

namespace Olvo {

// The one rule by which the player pays for an action, and the questions to the player that it needs. Outside the
// main scene nobody is asked, and what needs an answer does not happen.
class UiHandler {
public:
    // What a payment is for.
    enum class ItemUseType {
        NONE = 0,
        ORDER = 1,
        PRODUCTION = 2,
        TRAIN = 3,
        REQUEST_EVENT = 4,
        EXPAND_GARDEN = 5,
        EXPAND_STORAGE = 6,
        SHOP = 7,
    };

    // How a thing would have been gained.
    enum class AddType { RECEIVE = 0, SHOP = 1, JEWEL_SHOP = 2 };

    using Items = std::vector<ItemCount>;

    // The price of an action.
    struct AllItemCounts {
        int coin = 0;
        Items items;
    };

    // Shows what is missing and its price in jewels. Calls onExecute when the player agrees; that tells whether the
    // jewels were there and the action ran.
    static inline Hook<void(int insufficientCoin, const Items& insufficientItems, int jewel,
                            std::function<bool()> onExecute)>
        ConfirmToUseJewel{"UiHandler::ConfirmToUseJewel"};

    // Plays the opening of a box, then calls onExecute.
    static inline Hook<void(int boxId, const List<Rec<RecipeCount>>& recipes, int64_t receivedAt,
                            std::function<void()> onExecute)>
        ReceiveBox{"UiHandler::ReceiveBox"};

    // Tells that a cap would be passed.
    static inline Hook<void(PresentType presentType, int targetId, AddType recieveType)> OnExceededLimit{
        "UiHandler::OnExceededLimit"};

    // Pays and acts: true when that happened at once. What is missing is paid in jewels, if the player agrees, and
    // what is held is spent together with them.
    static bool ExecuteUseItemAction(const AllItemCounts& requiredItemCounts, ItemUseType itemUseType,
                                     std::function<void()> onExecute);

    static std::pair<int, int> Diff(int currentNum, int requiredNum);  // held, missing
    static std::pair<Items, Items> GetHavingAndInsufficient(const Items& requiredItems);
    static void UseItems(int coin, const Items& itemCounts);
    static int ConvertToJewel(int insufficientCoin, const Items& insufficientItems);
    static void SendAttributionEvent(ItemUseType itemUseType, int jewelCount);
};

}  // namespace Olvo
