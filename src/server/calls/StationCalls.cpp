// The station: its repair, the trains and their loads. The services pay and grant, on a copy of the station; the
// answers here keep the account's own.

#include "base/DateTimeUtil.h"
#include "rules/api/StationMessages.h"
#include "rules/player/RewardVideosService.h"
#include "rules/station/SocialStationService.h"
#include "rules/station/SocialTrainService.h"
#include "rules/station/StationService.h"
#include "rules/station/TrainItemService.h"
#include "rules/station/TrainService.h"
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
using LoadMethod = TrainItemServiceBase::LoadMethod;

// Takes the station through its repair and each train through loading, leaving, arriving and
// paying its reward, after which a new train takes its place. Most calls come in pairs: a Play
// function lets the services pay and grant, and the answer makes the matching change in the
// account's station data. The two sides must accept the same requests, or goods and station drift
// apart. Help spans two accounts: the helper marks a slot on another player's train, and the
// owner's thanks then count that slot as loaded.
static constexpr int ALREADY_LOADED = TrainItemServiceBase::LOAD_ERROR_CODE;

// Goes by the index stored in the train, not by its place in the list, and gives null if there is
// none. Callers change the train through the result, so it has to refer to the station's own
// record.
static Rec<TrainData> FindTrain(const UserData::StationData& station, int index) {
    for (const auto& train : station.trains)
        if (train->index == index) return train;
    return nullptr;
}
static Rec<TrainData> FindTrain(const Account& account, int index) {
    return FindTrain(*account.farm->stationData, index);
}

// Accepts a null train, so the result of FindTrain can be passed straight in and one null check
// afterwards covers both train and slot.
static Rec<TrainItem> FindSlot(const Rec<TrainData>& train, int index) {
    if (!train) return nullptr;
    for (const auto& item : train->items)
        if (item->index == index) return item;
    return nullptr;
}

// The service of a train that has this status, else null.
static std::shared_ptr<TrainService> TrainWith(TrainStatus status, int index) {
    const auto train = StationService::GetTrainService(index);
    // The train's own status isn't enough: the station has to be completed too.
    const bool runs = train && StationService::GetStatus() == StationStatus::COMPLETED;
    return runs && train->GetStatus() == status ? train : nullptr;
}

// Null unless the train is still waiting for its load, so a request for one that has left does
// nothing in the services.
template <class Request>
static std::shared_ptr<TrainItemService> SlotNamedBy(const Request& request) {
    const auto train = TrainWith(TrainStatus::WAITING_FOR_LOADING, request.trainIndex);
    return train ? train->GetOwnItemService(request.itemIndex) : nullptr;
}

// Counted separately for each train index. The first train, an added one and the one that follows
// a reward all come from here and so share one sequence per index.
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

static void PlayRepair(const StationBuildStartApi&) {
    // Only a locked station can start its repair, so a repeated request doesn't start it again.
    if (StationService::GetStatus() == StationStatus::LOCKED) StationService::Repair(nullptr);
}

static SessionResponse Repair(Call& call, const StationBuildStartApi& request) {
    // The repair time is in seconds and is widened before it is multiplied: 60 seconds become
    // 60000 milliseconds after startedAt, and a long repair doesn't overflow an int.
    call.Mine().farm->stationData->station->unlockTime =
        DateTimeUtil::AddMilliseconds(request.startedAt, StationService::RepairTime() * int64_t(1000));
    return {};
}

static void PlayShortenRepair(const StationBuildShortenApi& request) {
    // The service has to see the moment of the request, not the current one, while it shortens the
    // repair.
    const Clock::DeviceTimeScope then(request.shortenedAt);
    StationService::ShortenRepair();
}

static SessionResponse ShortenRepair(Call& call, const StationBuildShortenApi& request) {
    // The end is moved to the moment of the request, which leaves no repair time from then on.
    call.Mine().farm->stationData->station->unlockTime = request.shortenedAt;
    return {};
}

static void PlayCompleteRepair(const StationBuildCompleteApi&) {
    if (StationService::GetStatus() == StationStatus::REPAIRED) StationService::Complete(nullptr);
}

static StationApiResponse CompleteRepair(Call& call, const StationBuildCompleteApi&) {
    UserData::StationData& station = *call.Mine().farm->stationData;
    station.station->unlocked = true;
    // Only a station without trains gets its first one, at index 0, so a repeated request doesn't
    // add another.
    if (station.trains.empty()) station.trains.push_back(Rec<TrainData>::New(NextTrain(call.Mine(), 0)));
    return ShowStation(call);
}

static void PlayAddTrain(const StationAddTrainApi& request) {
    if (const auto train = TrainWith(TrainStatus::LOCKED, request.index)) train->Unlock();
}

static StationApiResponse AddTrain(Call& call, const StationAddTrainApi& request) {
    // The valid indexes run from 0 to TRAIN_NUM - 1; with 3 trains that is 0, 1 and 2.
    if (request.index < 0 || request.index >= StationService::TRAIN_NUM) return call.Refuse(400);
    call.Mine().farm->stationData->trains.push_back(Rec<TrainData>::New(NextTrain(call.Mine(), request.index)));
    return ShowStation(call);
}

// --- Loads ---

static void LoadFromStock(TrainItemServiceBase& slot, int method) {
    // Shared by a player's own slots and a friend's. Any other method does nothing, so a video
    // can't fill a friend's slot; PlayLoad deals with videos itself.
    if (method == int(LoadMethod::ITEM)) slot.LoadItems({}, nullptr);
    if (method == int(LoadMethod::COUPON)) slot.LoadByCoupon({});
}

// A full train leaves at once.
static void LeaveIfFull(TrainData& train, int64_t now) {
    // A single empty slot keeps the train where it is.
    for (const auto& item : train.items)
        if (!item->loaded) return;
    // Both times start from the same moment: leaving at 1000000 with a travel time of 60000
    // milliseconds means arriving at 1060000.
    train.departureTime = now;
    train.arrivalTime = DateTimeUtil::AddMilliseconds(now, Trains::TravelTime(train.index));
}

static void PlayLoad(const StationLoadItemsApi& request) {
    const auto slot = SlotNamedBy(request);
    if (!slot || !slot->IsOpen()) return;
    const Clock::DeviceTimeScope then(request.loadedAt);
    // Goods and coupons need no further check here, while a video must also be allowed at the time
    // of loading.
    if (request.method != int(LoadMethod::VIDEO)) return LoadFromStock(*slot, request.method);
    if (RewardVideosService::CanWatchVideo(AdUtil::Type::TRAIN_LOAD, request.loadedAt))
        slot->LoadByAdVideo(request.loadedAt, {}, nullptr);
}

static StationTrainApiResponse Load(Call& call, const StationLoadItemsApi& request) {
    const Rec<TrainData> train = FindTrain(call.Mine(), request.trainIndex);
    const Rec<TrainItem> slot = FindSlot(train, request.itemIndex);
    if (!slot) return call.Refuse(400);
    // A slot filled by a helper isn't marked as loaded yet, but must not be loaded again either;
    // it waits for the owner's thanks.
    if (slot->loaded || slot->helpCompleted) return call.Refuse(400, ALREADY_LOADED);
    slot->loaded = true;
    // Written only for a video, so loading by goods or coupon doesn't touch the time of the last
    // one.
    if (request.method == int(LoadMethod::VIDEO)) call.Mine().offers->rewardVideoData->trainLoad = request.loadedAt;
    // Has to follow the change to the slot, or the last slot would still look empty and the train
    // would stay.
    LeaveIfFull(*train, request.loadedAt);
    return ShowTrain(train);
}

// --- Help ---

static void PlayAskForHelp(const StationHelpRequestApi& request) {
    const auto slot = SlotNamedBy(request);
    // The train can be used without a null check, because SlotNamedBy has just found it under the
    // same index.
    if (slot && slot->IsOpen() && StationService::GetTrainService(request.trainIndex)->CanHelpRequest())
        slot->RequestHelp();
}

static SessionResponse AskForHelp(Call& call, const StationHelpRequestApi& request) {
    const Rec<TrainItem> slot = FindSlot(FindTrain(call.Mine(), request.trainIndex), request.itemIndex);
    if (!slot) return call.Refuse(400);
    slot->helpRequested = true;
    // Takes the server's time, as the request's own isn't used here.
    call.Mine().own->helpAskedAt = call.now;
    return {};
}

static void SendThanks(Account& helper, int64_t now) {
    // The thanks grow with the helper's level: at level 10 they are 20 + 5 * 10 = 70 coins.
    Farms::AddPresent(helper, int(PresentType::COIN), 0, 20 + 5 * helper.farm->coreData->lv, "server_present_help",
                      now);
}

// The train may have left since the visit began, and another may ask for other goods.
static bool IsHelpStillWanted(const Call& call, const StationHelpLoadApi& request, const TrainItem& slot) {
    // First the slot as it is now: it must still ask, and neither a helper nor the owner may have
    // filled it.
    if (!slot.helpRequested || slot.helpCompleted || slot.loaded) return false;
    const OwnState& own = *call.Mine().own;
    // Without a snapshot from a visit to this very player there is nothing to compare with, so the
    // help is refused.
    if (own.visitedId != request.targetUserId || !own.visitedStation) return false;
    // Then the slot as it was at the visit. If the player saw a request for 5 of item 12 and the
    // slot now wants 5 of item 30, or 8 of item 12, the help no longer fits.
    const Rec<TrainItem> seen = FindSlot(FindTrain(*own.visitedStation, request.trainIndex), request.itemIndex);
    return seen && seen->itemId == slot.itemId && seen->itemCount == slot.itemCount;
}

// Null covers an unknown player, a missing train and a missing slot alike.
static Rec<TrainItem> FindFriendsSlot(Call& call, const StationHelpLoadApi& request) {
    const auto other = call.store.Load(request.targetUserId);
    return other ? FindSlot(FindTrain(*other, request.trainIndex), request.itemIndex) : nullptr;
}

static void PlayHelp(Call& call, const StationHelpLoadApi& request) {
    if (request.targetUserId == call.userId || StationService::GetStatus() != StationStatus::COMPLETED) return;
    const Rec<TrainItem> wanted = FindFriendsSlot(call, request);
    // The same test as in Help, so goods aren't taken for help that would be refused. It has to
    // run before Help marks the slot, since it fails from then on.
    if (!wanted || !IsHelpStillWanted(call, request, *wanted)) return;
    const Clock::DeviceTimeScope then(request.loadedAt);
    const OwnState& own = *call.Mine().own;
    // The social services work on the station and level from the visit, so they have to be set
    // before a train is asked for.
    SocialStationService::SetData(own.visitedId, own.visitedStation, own.levelAtVisit);
    const auto slot = SocialStationService::GetTrainService(request.trainIndex)->GetTrainItemService(request.itemIndex);
    if (slot->GetStatus() == TrainItemStatus::WAITING_WITH_HELP) LoadFromStock(*slot, request.method);
}

static SessionResponse Help(Call& call, const StationHelpLoadApi& request) {
    const Rec<TrainItem> slot = FindFriendsSlot(call, request);
    if (!slot) return call.Refuse(400);
    // The client gets the same code as for a slot that is already loaded, whatever the reason the
    // help came too late.
    if (!IsHelpStillWanted(call, request, *slot)) return call.Refuse(400, ALREADY_LOADED);
    const auto other = call.store.Load(request.targetUserId);
    const UserData::CoreData& core = *call.Mine().farm->coreData;
    // The slot isn't set to loaded here. The owner's thanks do that, so help alone never sends the
    // train off.
    slot->helpCompleted = true;
    slot->helperId = call.userId;
    slot->helperName = core.name;
    slot->helperLang = core.nameLang;
    slot->helperProfileIconId = core.icon;
    other->own->helped.push_back(request.trainIndex);
    // A neighbour's thanks reach the caller at once. Those of other players come when the owner
    // calls Thank, which in turn skips neighbours.
    if (Neighbours::IsNeighbour(other->userId)) SendThanks(call.Mine(), call.now);
    Social::UpdateHelpFlag(call.store, call.Mine());
    return {};
}

static void PlayThank(const StationSendHelpRewardApi& request) {
    const auto slot = SlotNamedBy(request);
    // Only a helped slot can be thanked for, so a second request pays no second reward.
    if (slot && slot->GetStatus() == TrainItemStatus::HELPED) slot->SendHelpReward();
}

static StationTrainApiResponse Thank(Call& call, const StationSendHelpRewardApi& request) {
    const Rec<TrainData> train = FindTrain(call.Mine(), request.trainIndex);
    const Rec<TrainItem> slot = FindSlot(train, request.itemIndex);
    if (!slot) return call.Refuse(400);
    // From here on the helped slot counts as loaded, which LeaveIfFull below depends on.
    slot->loaded = slot->helpRewardSent = true;
    const auto helper = call.store.Load(slot->helperId);
    // If the helper's account can't be loaded the present is dropped, but the slot stays loaded
    // and the train can still leave.
    if (helper && !Neighbours::IsNeighbour(helper->userId)) SendThanks(*helper, request.sentAt);
    LeaveIfFull(*train, request.sentAt);
    return ShowTrain(train);
}

// --- The way back ---

static void PlayShortenArrival(const StationShortenTrainArrivalApi& request) {
    const Clock::DeviceTimeScope then(request.shortenedAt);
    if (const auto train = StationService::GetTrainService(request.trainIndex)) train->ShortenArrival();
}

static StationTrainApiResponse ShortenArrival(Call& call, const StationShortenTrainArrivalApi& request) {
    const Rec<TrainData> train = FindTrain(call.Mine(), request.trainIndex);
    // A time of zero or less is refused, as it would become the arrival time as it stands.
    if (!train || request.shortenedAt <= 0) return call.Refuse(400);
    train->arrivalTime = request.shortenedAt;
    return ShowTrain(train);
}

// A train that is due is held back at a login: here it has pulled in by the time of the request.
static void PlayReceiveReward(const StationReceiveRewardApi& request) {
    const auto train = TrainWith(TrainStatus::PENDING, request.trainIndex);
    if (!train || request.receivedAt <= 0) return;
    const Clock::DeviceTimeScope then(request.receivedAt);
    // Places the start of the arrival just far enough back that it is over at receivedAt: with an
    // ARRIVING_TIME of 3000 and a request at 10000 it starts at 7000. The update then moves the
    // train on, which must happen before the rewards are received.
    train->SetArriving(request.receivedAt - TrainService::ARRIVING_TIME);
    train->Update(request.receivedAt);
    train->ReceiveRewards({});
}

static StationReceiveRewardApiResponse ReceiveReward(Call& call, const StationReceiveRewardApi& request) {
    const Rec<TrainData> train = FindTrain(call.Mine(), request.trainIndex);
    // A train due exactly at receivedAt is accepted, one due a millisecond later is not.
    if (!train || train->arrivalTime > request.receivedAt) return call.Refuse(400);
    StationReceiveRewardApiResponse reply;
    reply.boxItems = List<Rec<RecipeCount>>::Empty();
    // Read before the train is replaced below, since the next one brings its own reward.
    const PresentData reward = *train->rewardItem;
    // Only a box is drawn here; for any other reward the list stays empty and the service does the
    // granting.
    if (reward.presentType == int(PresentType::BOX))
        reply.boxItems = Boxes::Open(reward.presentCode, Next(call.Mine(), Counter::BOX, reward.presentCode));
    call.player->GrantLater(reply.boxItems);
    *train = NextTrain(call.Mine(), request.trainIndex);
    // The next train was written over the old one in place, so it keeps its position in the
    // station and the reply already shows it.
    reply.train = train;
    return reply;
}

// Each answer is registered together with its play function; Show has none because it changes
// nothing.
static Answers stationCalls([](Calls& calls) {
    calls.On(Show);
    calls.On(Repair, PlayRepair);
    calls.On(ShortenRepair, PlayShortenRepair);
    calls.On(CompleteRepair, PlayCompleteRepair);
    calls.On(AddTrain, PlayAddTrain);
    calls.On(Load, PlayLoad);
    calls.On(AskForHelp, PlayAskForHelp);
    calls.On(Help, PlayHelp);
    calls.On(Thank, PlayThank);
    calls.On(ShortenArrival, PlayShortenArrival);
    calls.On(ReceiveReward, PlayReceiveReward);
});

}  // namespace Olvo::Server
