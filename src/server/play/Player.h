#pragma once
// Plays a player's action again, by the client's own rules: the services hold the account's documents and read the
// clock of the action for as long as a Player lives. What they send in doing so ends here.

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Clock.h"
#include "rules/net/AbstractBatchAction.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/CoreDataService.h"
#include "server/Account.h"

namespace Olvo::Server {

class Player {
public:
    Player(Account& account, int64_t now);
    ~Player();
    Player(const Player&) = delete;

    void SetTime(int64_t now);

    // Whether a wait can have been over in the game, which reads its clock once to decide and again to tell of it.
    static bool IsOver(int64_t endTime);

    // The reply to a request that a service sends, as JSON. Empty: refused, and the service goes no further.
    std::function<std::string(const char* path, const std::string& json)> answer;
    std::vector<BatchActionValue> sent;  // small actions of the services
    bool couldNotPay = false;            // the jewels did not suffice for something: the request is refused

    // What the player only learns from the reply.
    void GrantLater(PresentType type, int id, int amount) { later.push_back({type, id, amount}); }
    void GrantLater(const List<Rec<RecipeCount>>& box) { boxes.push_back(box); }  // as its opening does

    // The client claims the state that results. A difference is the best alarm that both sides disagree.
    void Compare(const Str& claimed, std::string_view action);  // with coins, jewels and experience as they are
    void Compare(const Str& claimed, const Str& expected, std::string_view action);

    Account& account;

private:
    void HandOut();
    void TakeBack();

    struct Present {
        PresentType type;
        int id, amount;
    };
    std::optional<Clock::DeviceTimeScope> clock;
    Rec<UserData::UserData1> farm;  // as the services hold it
    std::vector<Present> later;
    std::vector<List<Rec<RecipeCount>>> boxes;
};

}  // namespace Olvo::Server
