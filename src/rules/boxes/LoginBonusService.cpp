/*
 * Decides which login bonus campaigns are due and sends the claims for them. The campaigns come
 * with the user data or through ShowLoginBonuses, and either way the list of claimed ids starts
 * empty again. A claim doesn't change the campaign's record, so its id is noted in claimed once
 * the reply is there, and GetUnreceivedLoginBonus leaves it out from then on.
 */
#include "rules/boxes/LoginBonusService.h"

#include "base/Clock.h"
#include "rules/Services.h"
#include "rules/api/BonusMessages.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct LoginBonusState {
    Rec<UserData::LoginBonusData> entity = Rec<UserData::LoginBonusData>::New();
    List<int32_t> claimed;  // their records don't show it, and the farm's scene may start again before a login
};
ServiceState<LoginBonusState> loginBonusState;

Receives<UserData::UserData2> receiveLoginBonus(UserData2Place::LOGIN_BONUS, [](UserData::UserData2& data) {
    *loginBonusState = {data.loginBonusData, {}};
});

}  // namespace

std::vector<Rec<UserData::LoginBonus>> LoginBonusService::GetUnreceivedLoginBonus() {
    const int64_t now = Clock::DeviceNow();
    std::vector<Rec<UserData::LoginBonus>> due;
    for (const auto& campaign : loginBonusState->entity->loginBonuses)
        if (IsUnreceived(*campaign, now) && !loginBonusState->claimed.Has(campaign->id)) due.push_back(campaign);
    return due;
}

// The period includes both its start and its end. A campaign with 7 items is over once
// receivedCount is 7.
bool LoginBonusService::IsUnreceived(const UserData::LoginBonus& loginBonus, int64_t now) {
    return loginBonus.startTime <= now && now <= loginBonus.endTime &&
           loginBonus.receivedCount < int(loginBonus.loginBonusItems.size()) && CanReceved(loginBonus, now);
}

// Finds the first day boundary after the last claim and checks whether it has been reached. For a
// campaign that started at 05:00, a claim at 03:00 allows the next at 05:00 the same day, while a
// claim at 06:00 or exactly 05:00 moves it to 05:00 the next day.
bool LoginBonusService::CanReceved(const UserData::LoginBonus& loginBonus, int64_t now) {
    const int64_t last = loginBonus.lastReceivedAt;
    if (now <= last) return false;
    // The time of day is cut to whole seconds: 18000250 becomes 18000000.
    const int64_t timeOfDay = loginBonus.startTime % MILLI_SECONDS_PER_DAY / 1000 * 1000;
    int64_t boundary = last - last % MILLI_SECONDS_PER_DAY + timeOfDay;
    if (last >= boundary) boundary += MILLI_SECONDS_PER_DAY;
    return boundary <= now;
}

void LoginBonusService::ReceiveLoginBonus(int count, int id, std::function<void()> onExcute,
                                          ApiHandler::ErrorFilter onError) {
    Net::Api::LoginBonusReceiveApi api;
    api.count = count;
    api.id = id;
    api.receivedAt = Clock::DeviceNow();
    ApiHandler::SendQueue(
        api,
        [id, onExcute](const Rec<SessionResponse>&) {
            loginBonusState->claimed.push_back(id);
            if (onExcute) onExcute();
        },
        std::move(onError));
}

void LoginBonusService::ShowLoginBonuses(const List<int32_t>& ids, std::function<void()> onExcute) {
    Net::Api::LoginBonusShowApi api;
    api.getAt = Clock::DeviceNow();
    api.ids = ids;
    ApiHandler::SendQueue(
        api,
        [onExcute](const Rec<Net::Api::LoginBonusShowApiResponse>& reply) {
            // Records and claimed ids are replaced together, or both stay if the reply has no
            // data.
            if (!reply->loginBonusData.IsNull()) *loginBonusState = {reply->loginBonusData, {}};
            if (onExcute) onExcute();
        },
        Blocker::SHOWN);
}

}  // namespace Olvo
