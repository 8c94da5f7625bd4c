// New land and the advert on the farm.

#include "rules/api/FarmMessages.h"
#include "rules/decos/FarmService.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/FarmCMService.h"
#include "rules/player/RewardVideosService.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

static void PlayExpand(const FarmExpandApi& request) {
    const Master::Expansion* area = MasterDataManager::Expansion.FindById(request.expansionId);
    // An unknown area or a level below the area's own ends the play, and nothing is opened.
    if (!area || CoreDataService::GetLevel() < area->lv) return;
    // An area whose unlockChara is 0 brings no character, and the rules are then handed null.
    const Master::Chara* chara = area->unlockChara ? MasterDataManager::Chara.FindById(area->unlockChara) : nullptr;
    FarmService::Expansion(request.expansionId, chara, nullptr, nullptr);
}

static SessionResponse Expand(Call& call, const FarmExpandApi& request) {
    // The opening itself is the work of PlayExpand; what is left here is to refuse an id that the
    // table does not know.
    if (!MasterDataManager::Expansion.FindById(request.expansionId)) return call.Refuse(400);
    return {};
}

static void PlayWatchVideo(const WatchFarmRewardVideoApi& request) {
    // watchedAt has to be above zero and not above request.t; the two may be equal.
    if (request.watchedAt <= 0 || request.watchedAt > request.t) return;
    // Both rules have to agree, the one for the farm's advert and the one for videos of this type
    // at that moment.
    if (FarmCMService::IsAvailable() && RewardVideosService::CanWatchVideo(AdUtil::Type::FARM_CM, request.watchedAt))
        FarmCMService::ReceiveRewards(request.watchedAt, {}, nullptr);
}

static WatchFarmRewardVideoApiResponse WatchVideo(Call& call, const WatchFarmRewardVideoApi& request) {
    call.Mine().offers->rewardVideoData->farm = request.watchedAt;
    Draw draw("farm video", Next(call.Mine(), Counter::FARM_VIDEO, 0));
    WatchFarmRewardVideoApiResponse reply;
    // The chances are chained: sixty in a hundred give a spade or a hammer, about thirty each. The
    // other forty are split evenly between a free jewel and one of the boosts, about twenty each.
    const Gift gift = draw.Chance(60)
                          ? Gift{PresentType::ITEM, draw.Chance(50) ? KnownItems::SPADE : KnownItems::HAMMER, 1}
                      : draw.Chance(50) ? Gift{PresentType::JEWEL_FREE, 0, 1}
                                        : Gift{PresentType::ITEM, KnownItems::BOOSTS[draw.Range(0, 3)], 1};
    // The reply has no Gift, so kind, id and amount go out as plain numbers; a jewel has 0 for its
    // id.
    reply.presentType = int(gift.type);
    reply.targetId = gift.id;
    reply.amount = gift.amount;
    return reply;
}

static Answers landCalls([](Calls& calls) {
    calls.On(Expand, PlayExpand);
    calls.On(WatchVideo, PlayWatchVideo);
});

}  // namespace Olvo::Server
