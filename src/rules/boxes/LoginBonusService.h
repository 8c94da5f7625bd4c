#pragma once

#include <functional>
#include <vector>

#include "rules/player/ApiHandler.h"
#include "rules/records/BonusRecords.h"

namespace Olvo {

// A present for each day on which the player comes by. The server puts it into the present box.
class LoginBonusService {
public:
    static constexpr int64_t MILLI_SECONDS_PER_DAY = 86400000;

    static inline int64_t debugAdditionalTime = 0;  // moves the period that the popup shows, nothing else

    // Due now, and not claimed since the campaigns were fetched.
    static std::vector<Rec<UserData::LoginBonus>> GetUnreceivedLoginBonus();
    static bool IsUnreceived(const UserData::LoginBonus& loginBonus, int64_t now);
    // A campaign's day turns at the time of day at which it started.
    static bool CanReceved(const UserData::LoginBonus& loginBonus, int64_t now);

    // Claims the day `count`. The campaign's record stays as it was before.
    static void ReceiveLoginBonus(int count, int id, std::function<void()> onExcute, ApiHandler::ErrorFilter onError);
    static void ShowLoginBonuses(const List<int32_t>& ids, std::function<void()> onExcute);
};

}  // namespace Olvo
