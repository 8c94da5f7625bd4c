#pragma once
// Plays a player's action again, by the client's own rules: the services hold the account's documents and read the
// clock of the action for as long as a Player lives.

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "base/Clock.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/userdata/CoreDataService.h"
#include "rules/userdata/UiHandler.h"
#include "server/Account.h"

namespace Olvo::Server {

class Player {
public:
    Player(Account& account, int64_t now);
    ~Player();
    Player(const Player&) = delete;

    void SetTime(int64_t now);
    int64_t Now() const { return Clock::DeviceNow(); }

    // What is missing is made up in jewels: the client has asked the player.
    void Pay(int coin, const std::vector<ItemCount>& items = {});
    void PayJewelOrCoin(int jewel, int coin);
    void PayWait(int64_t endTime);                  // the jewels that end a timer now

    void AddItem(int itemId, int count);
    void AddXp(int baseXp, int64_t at, CoreDataService::AddXPType type, int decoId = 0);
    void Grant(PresentType type, int id, int amount);

    // What the player only learns from the reply.
    void GrantLater(PresentType type, int id, int amount) { later.push_back({type, id, amount}); }
    void GrantLater(const List<Rec<RecipeCount>>& recipes);

    // Of the quests that count such a thing. Those that are done once do not mind a lock.
    void Progress(int questType, int count, int itemId = 0);

    // The client claims the state that results. A difference is the best alarm that both sides disagree.
    void Compare(const Str& updatedStatus, std::string_view action);

    Account& account;
    UpdatedStatus::Ids touched;                     // what the claim counts

private:
    void AddRecipe(int recipeId, int amount);
    void AddCollected(List<int32_t>& own, List<int32_t>& fresh, int id, const char* xpSetting);

    std::optional<Clock::DeviceTimeScope> clock;
    struct Present {
        PresentType type;
        int id, amount;
    };
    std::vector<Present> later;
};

// Types of quests that count no items.
namespace QuestType {
constexpr int ORDER = 201, DAILY_SHOP = 301, TRAIN = 401, GET_RECIPE = 501;
constexpr int CHANGE_NAME = 801, MOVE_DECO = 802, CRAFT = 803, SELL_ITEM = 804, SHOW_MODEL_CHANGE = 805, EXPAND_FARM = 806,
              EXPAND_WAREHOUSE = 807;
constexpr int ITEM = 0;         // those that count an item
}  // namespace QuestType

// Also without a Player, for requests that claim no state.
void ProgressQuests(Account& account, int questType, int count, int itemId, int64_t now);

}  // namespace Olvo::Server
