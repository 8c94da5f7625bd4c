// Fishing. A game is paid by playing its log again on the stage that was given out; what the request says of its points
// is not looked at.

#include <algorithm>

#include "base/DateTimeUtil.h"
#include "base/Log.h"
#include "rules/api/FishingMessages.h"
#include "rules/fishing/FishingService.h"
#include "rules/fishing/NikakudoriService.h"
#include "rules/fishing/NikakudoriStage.h"
#include "rules/player/RewardVideosService.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/offers/Ponds.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

static NikakudoriShowApiResponse ShowFishingWait(Call& call, const NikakudoriShowApi& request) {
    const int64_t end = call.Mine().own->fishingEnd;
    NikakudoriShowApiResponse reply;
    // The wait lies between 0 and end: for an end of 9000, a getAt of 4000 gives 5000, one past
    // the end gives 0 and one below zero gives 9000. clamp needs an end that is not negative. The
    // cut to INT32_MAX stands before the cast, which would otherwise lose the upper bits.
    reply.waitingTime = int32_t(std::min<int64_t>(end - std::clamp<int64_t>(request.getAt, 0, end), INT32_MAX));
    return reply;
}

static NikakudoriStartApiResponse StartFishing(Call& call, const NikakudoriStartApi& request) {
    OwnState& own = *call.Mine().own;
    // A start at the very moment of fishingEnd is allowed; one before it is still waiting.
    if (call.Mine().farm->coreData->lv < FishingService::GetUnlockLevel() || request.startedAt < own.fishingEnd)
        return call.Refuse(400);
    const Occasion occasion = Next(call.Mine(), Counter::FISHING, 0);
    const int32_t stageId = Ponds::NextStage(occasion, own.fishingCleared, own.fishingStage);
    // Stage 0 means that there is none to give. The session and stage of the account are written
    // after this check, so a refusal leaves them alone.
    if (stageId == 0) return call.Refuse(400);
    NikakudoriStartApiResponse reply;
    reply.clearCount = own.fishingCleared;
    // Session and stage are kept as well as sent. PlayEndFishing builds the game from the kept
    // ones, so they must be the very values that the player got.
    reply.nikakudoriSessionId = own.fishingSession = occasion.counter;
    reply.stageId = own.fishingStage = stageId;
    return reply;
}

static void PlayShortenFishing(Call& call, const NikakudoriShortenApi& request) {
    using Method = FishingService::ShortenMethod;
    if (request.shortenedAt <= 0) return;
    const Clock::DeviceTimeScope then(request.shortenedAt);
    // The fishing rules are given the end time that the account holds before one of the two ways
    // of shortening is tried.
    FishingService::SetLockEndTime(call.Mine().own->fishingEnd);
    if (request.method == int(Method::JEWEL)) FishingService::StartGameByJewel(nullptr);
    if (request.method == int(Method::VIDEO) &&
        RewardVideosService::CanWatchVideo(AdUtil::Type::NIKAKUDORI, request.shortenedAt))
        FishingService::StartGameByVideo(request.shortenedAt, nullptr);
}

static SessionResponse ShortenFishing(Call& call, const NikakudoriShortenApi&) {
    // Zero ends the wait, as StartFishing then finds no startedAt from zero up too early.
    // PlayShortenFishing reads the old end and so has to run before this.
    call.Mine().own->fishingEnd = 0;
    return {};
}

// False when a pair cannot have been taken.
static bool TakeAgain(NikakudoriService& game, const List<Rec<NikakudoriPlayLog>>& pairs) {
    Log::SetEnabled(false);  // the search for the next pair tells each that it tries
    // The pairs are taken in the order of the log, since a tile may come free through those taken
    // earlier. all_of stops at the first pair that fails.
    const bool isTrue = std::all_of(pairs.begin(), pairs.end(), [&game](const Rec<NikakudoriPlayLog>& pair) {
        NikakudoriTile *first = game.FindTile(pair->l1), *second = game.FindTile(pair->l2);
        return first && second && first->Select() && second->Select();
    });
    Log::SetEnabled(true);
    return isTrue;
}

static void PlayEndFishing(Call& call, const NikakudoriEndApi& request) {
    OwnState& own = *call.Mine().own;
    // Zero means that no game is open and is tested by itself, or a request with session 0 would
    // match it. EndFishing sets that zero, so this play has to come first, and a log sent again
    // finds no session.
    if (own.fishingSession == 0 || own.fishingSession != request.nikakudoriSessionId) return;
    if (request.log.IsNull() || request.log->s <= 0 || request.log->e <= 0) return;
    const Clock::DeviceTimeScope atTheStart(request.log->s);
    // The board comes from the count, stage and session kept in the account. With other values the
    // logged pairs would be tried on a different board.
    NikakudoriStage stage(own.fishingCleared, own.fishingStage, own.fishingSession);
    const auto game = stage.CreateGameService();
    if (!game || !TakeAgain(*game, request.log->logs)) return;
    // The next wait is counted from the end of the game as logged. The factor of 64 bits turns
    // seconds into milliseconds without overflow.
    const int64_t next =
        DateTimeUtil::AddMilliseconds(request.log->e, FishingService::GetIntervalSec() * int64_t(1000));
    const auto result = stage.CreateResult(request.log->e, next);
    if (!result) return;
    result->Receive({}, nullptr);
    // No tiles left means that the stage was cleared, and this count has a part in choosing the
    // next one. A game with tiles left still receives its result and starts the wait.
    if (game->GroupedTiles().empty()) own.fishingCleared++;
    own.fishingEnd = next;
}

static SessionResponse EndFishing(Call& call, const NikakudoriEndApi&) {
    // The session is closed whether or not its log was accepted, so a session has one try at being
    // paid.
    call.Mine().own->fishingSession = 0;
    return {};
}

static Answers fishingCalls([](Calls& calls) {
    calls.On(ShowFishingWait);
    calls.On(StartFishing);
    calls.On(ShortenFishing, PlayShortenFishing);
    calls.On(EndFishing, PlayEndFishing);
});

}  // namespace Olvo::Server
