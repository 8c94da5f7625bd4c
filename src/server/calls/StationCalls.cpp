// The station: its repair, the trains and their loads.

#include "base/DateTimeUtil.h"
#include "rules/api/StationMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/AllQuestService.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/Social.h"
#include "server/farms/Farms.h"
#include "server/farms/Neighbours.h"
#include "server/offers/Boxes.h"
#include "server/offers/Trains.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;
using UserData::TrainData;
using UserData::TrainItem;

static constexpr int ALREADY_LOADED = 7001;
static constexpr int WITH_ITEMS = 1, WITH_COUPON = 2, WITH_VIDEO = 3;

static Rec<TrainData> FindTrain(const Account& account, int index) {
    for (const auto& train : account.farm->stationData->trains)
        if (train->index == index) return train;
    return nullptr;
}

static Rec<TrainItem> FindSlot(const Rec<TrainData>& train, int index) {
    if (!train) return nullptr;
    for (const auto& item : train->items)
        if (item->index == index) return item;
    return nullptr;
}

static TrainData NextTrain(Account& account, int index) { return Trains::Make(Next(account, Counter::TRAIN, index)); }

static StationApiResponse ShowStation(Call& call) {
    StationApiResponse reply;
    reply.stationData = call.Mine().farm->stationData;
    return reply;
}

static StationTrainApiResponse ShowTrain(const Rec<TrainData>& train) {
    StationTrainApiResponse reply;
    reply.train = train;
    return reply;
}

// --- Repair ---

static StationApiResponse Show(Call& call, const StationShowApi&) { return ShowStation(call); }

static SessionResponse Repair(Call& call, const StationBuildStartApi& request) {
    const int64_t length = MasterDataManager::Setting.GetIntValue("station_repare_sec") * int64_t(1000);
    call.player->Pay(MasterDataManager::Setting.GetIntValue("station_unlock_coin"));
    call.Mine().farm->stationData->station->unlockTime = DateTimeUtil::AddMilliseconds(request.startedAt, length);
    return {};
}

static SessionResponse ShortenRepair(Call& call, const StationBuildShortenApi& request) {
    int64_t& end = call.Mine().farm->stationData->station->unlockTime;
    call.player->PayWait(end);
    end = request.shortenedAt;
    return {};
}

static StationApiResponse CompleteRepair(Call& call, const StationBuildCompleteApi&) {
    UserData::StationData& station = *call.Mine().farm->stationData;
    station.station->unlocked = true;
    if (station.trains.empty()) station.trains.push_back(Rec<TrainData>::New(NextTrain(call.Mine(), 0)));
    return ShowStation(call);
}

static StationApiResponse AddTrain(Call& call, const StationAddTrainApi& request) {
    if (request.index < 0 || request.index > 2) return call.Refuse(400);
    if (FindTrain(call.Mine(), request.index)) return ShowStation(call);
    if (request.index > 0)
        call.player->Pay(
            MasterDataManager::Setting.GetIntValue(request.index == 1 ? "train2_unlock_coin" : "train3_unlock_coin"));
    call.Mine().farm->stationData->trains.push_back(Rec<TrainData>::New(NextTrain(call.Mine(), request.index)));
    return ShowStation(call);
}

// --- Loads ---

// Pays and rewards what was loaded.
static void PayLoad(Call& call, const TrainItem& slot, int method, int64_t at, int bonusXp) {
    if (method == WITH_ITEMS) call.player->Pay(0, {{slot.itemId, slot.itemCount}});
    if (method == WITH_COUPON)
        call.player->Pay(0, {{MasterDataManager::Setting.GetIntValue("train_coupon_item_id"), 1}});
    const Master::Item* item = MasterDataManager::Item.FindById(slot.itemId);
    const int xp = item ? slot.itemCount * (item->orderXp + item->orderCoin) : 0;
    call.player->AddXp(bonusXp + xp, at, CoreDataService::AddXPType::NONE);
}

// A full train leaves at once.
static void LeaveIfFull(TrainData& train, int64_t now) {
    for (const auto& item : train.items)
        if (!item->loaded) return;
    AllQuestService::Progress(AllQuestService::NoItemRandomQuestType::TRAIN, now, 1);
    train.departureTime = now;
    train.arrivalTime = now + Trains::TravelTime(train.index);
}

static StationTrainApiResponse Load(Call& call, const StationLoadItemsApi& request) {
    const Rec<TrainData> train = FindTrain(call.Mine(), request.trainIndex);
    const Rec<TrainItem> slot = FindSlot(train, request.itemIndex);
    if (!slot) return call.Refuse(400);
    if (slot->loaded || slot->helpCompleted) return call.Refuse(400, ALREADY_LOADED);
    slot->loaded = true;
    PayLoad(call, *slot, request.method, request.loadedAt, 0);
    if (request.method == WITH_VIDEO) call.Mine().offers->rewardVideoData->trainLoad = request.loadedAt;
    LeaveIfFull(*train, request.loadedAt);
    return ShowTrain(train);
}

static SessionResponse AskForHelp(Call& call, const StationHelpRequestApi& request) {
    const Rec<TrainItem> slot = FindSlot(FindTrain(call.Mine(), request.trainIndex), request.itemIndex);
    if (!slot) return call.Refuse(400);
    slot->helpRequested = true;
    call.Mine().own->helpAskedAt = call.now;
    return {};
}

static void SendThanks(Account& helper, int64_t now) {
    Farms::AddPresent(helper, int(PresentType::COIN), 0, 20 + 5 * helper.farm->coreData->lv, "server_present_help",
                      now);
}

static SessionResponse Help(Call& call, const StationHelpLoadApi& request) {
    const auto other = call.store.Load(request.targetUserId);
    const Rec<TrainItem> slot = other ? FindSlot(FindTrain(*other, request.trainIndex), request.itemIndex) : nullptr;
    if (!slot) return call.Refuse(400);
    if (!slot->helpRequested || slot->helpCompleted || slot->loaded) return call.Refuse(400, ALREADY_LOADED);
    const UserData::CoreData& core = *call.Mine().farm->coreData;
    const int thanks = MasterDataManager::Setting.GetIntValue("help_load_bonus_xp_base_amount") +
                       std::min(core.lv, MasterDataManager::Setting.GetIntValue("help_load_bonus_xp_max_lv"));
    PayLoad(call, *slot, request.method, request.loadedAt, thanks);
    slot->helpCompleted = true;
    slot->helperId = call.userId;
    slot->helperName = core.name;
    slot->helperLang = core.nameLang;
    slot->helperProfileIconId = core.icon;
    other->own->helped.push_back(request.trainIndex);
    if (Neighbours::IsNeighbour(other->userId)) SendThanks(call.Mine(), call.now);
    Social::UpdateHelpFlag(call.store, call.Mine());
    return {};
}

static StationTrainApiResponse Thank(Call& call, const StationSendHelpRewardApi& request) {
    const Rec<TrainData> train = FindTrain(call.Mine(), request.trainIndex);
    const Rec<TrainItem> slot = FindSlot(train, request.itemIndex);
    if (!slot || !slot->helpCompleted) return call.Refuse(400);
    slot->loaded = slot->helpRewardSent = true;
    const auto helper = call.store.Load(slot->helperId);
    if (helper && !Neighbours::IsNeighbour(helper->userId)) SendThanks(*helper, request.sentAt);
    Player player(call.Mine(), call.now);
    LeaveIfFull(*train, request.sentAt);
    return ShowTrain(train);
}

// --- The way back ---

static StationTrainApiResponse ShortenArrival(Call& call, const StationShortenTrainArrivalApi& request) {
    const Rec<TrainData> train = FindTrain(call.Mine(), request.trainIndex);
    if (!train || train->arrivalTime == 0) return call.Refuse(400);
    call.player->PayWait(train->arrivalTime);
    train->arrivalTime = std::min(train->arrivalTime, request.shortenedAt);
    return ShowTrain(train);
}

static StationReceiveRewardApiResponse ReceiveReward(Call& call, const StationReceiveRewardApi& request) {
    const Rec<TrainData> train = FindTrain(call.Mine(), request.trainIndex);
    if (!train || train->arrivalTime == 0) return call.Refuse(400);
    StationReceiveRewardApiResponse reply;
    reply.boxItems = List<Rec<RecipeCount>>::Empty();
    const PresentData reward = *train->rewardItem;
    call.player->Grant(PresentType(reward.presentType), reward.presentCode, reward.presentAmount);
    if (reward.presentType == int(PresentType::BOX))
        reply.boxItems = Boxes::Open(reward.presentCode, Next(call.Mine(), Counter::BOX, reward.presentCode));
    call.player->GrantLater(reply.boxItems);
    *train = NextTrain(call.Mine(), request.trainIndex);
    reply.train = train;
    return reply;
}

static Answers stationCalls([](Calls& calls) {
    calls.On(Show);
    calls.On(Repair);
    calls.On(ShortenRepair);
    calls.On(CompleteRepair);
    calls.On(AddTrain);
    calls.On(Load);
    calls.On(AskForHelp);
    calls.On(Help);
    calls.On(Thank);
    calls.On(ShortenArrival);
    calls.On(ReceiveReward);
});

}  // namespace Olvo::Server
