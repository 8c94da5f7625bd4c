// Fishing.

#include <algorithm>

#include "rules/api/FishingMessages.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

static constexpr int MOST_POINTS = 48;  // pairs of a full board

static NikakudoriShowApiResponse ShowWait(Call& call, const NikakudoriShowApi& request) {
    const int64_t wait = call.Mine().own->fishingEnd - std::max<int64_t>(request.getAt, 0);
    NikakudoriShowApiResponse reply;
    reply.waitingTime = int32_t(std::clamp<int64_t>(wait, 0, INT32_MAX));
    return reply;
}

// The stages come in order; after the last one any of the later half.
static NikakudoriStartApiResponse StartFishing(Call& call, const NikakudoriStartApi&) {
    OwnState& own = *call.Mine().own;
    const auto& stages = MasterDataManager::NikakudoriStageData.GetValues();
    if (stages.empty()) return call.Refuse(400);
    const Occasion occasion = Next(call.Mine(), Counter::FISHING, 0);
    size_t stage = size_t(own.fishingCleared);
    if (stage >= stages.size())
        stage = size_t(Draw("fishing", occasion).Range(int(stages.size()) / 2, int(stages.size()) - 1));
    own.fishingSession = occasion.counter;
    NikakudoriStartApiResponse reply;
    reply.clearCount = own.fishingCleared;
    reply.nikakudoriSessionId = own.fishingSession;
    reply.stageId = stages[stage]->id;
    return reply;
}

static SessionResponse ShortenWait(Call& call, const NikakudoriShortenApi& request) {
    static constexpr int WITH_JEWELS = 1;
    if (request.method == WITH_JEWELS) call.player->PayWait(call.Mine().own->fishingEnd);
    call.Mine().own->fishingEnd = 0;
    return {};
}

static SessionResponse EndFishing(Call& call, const NikakudoriEndApi& request) {
    OwnState& own = *call.Mine().own;
    if (own.fishingSession == 0 || own.fishingSession != request.nikakudoriSessionId) return call.Refuse(400);
    const int points = std::clamp(request.fishPoint, 0, MOST_POINTS);
    const int room = MasterDataManager::Setting.GetIntValue("nikakudori_fish_point_upper_limit") -
                     call.Mine().farm->itemList->items.Get(KnownItems::FISH_POINT);
    call.player->AddItem(KnownItems::FISH_POINT, std::clamp(room, 0, points));
    call.player->AddXp(points * MasterDataManager::Setting.GetIntValue("nikakudori_xp_per_fish_point"), call.now,
                       CoreDataService::AddXPType::NONE);
    own.fishingSession = 0;
    if (request.cleared) own.fishingCleared++;
    const int64_t end = request.log && request.log->e ? request.log->e : call.now;
    own.fishingEnd = end + MasterDataManager::Setting.GetIntValue("nikakudori_interval_sec") * int64_t(1000);
    return {};
}

static Answers fishingCalls([](Calls& calls) {
    calls.On(ShowWait);
    calls.On(StartFishing);
    calls.On(ShortenWait);
    calls.On(EndFishing);
});

}  // namespace Olvo::Server
