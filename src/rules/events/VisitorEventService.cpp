/*
 * Keeps the current event, the player's status in it and three fetched standings, and derives the
 * event's phase from its times and the device clock. Loaded data enters through SetEntity, which
 * resets everything; a sync notice leads to ShowVisitorEvent, which does so just for another
 * event. Collected products raise the points here at once and mark the standings stale, and Fetch
 * gets a stale one when asked. Rewards are granted before the server is told and marked as
 * received when it replies. Replies can arrive after the event has changed, so those that depend
 * on it compare ids first.
 */
#include "rules/events/VisitorEventService.h"

#include <algorithm>
#include <array>
#include <memory>

#include "base/Clock.h"
#include "base/CommonUtil.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/VisitorEventMessages.h"
#include "rules/collections/CostumeListService.h"
#include "rules/decos/DecoListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/PresentDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/SyncRecords.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {

using Standing = VisitorEventService::Standing;

// The flags are independent: one marked stale while its reply is on the way stays stale after it,
// so the next Fetch asks again. Rows stay readable meanwhile, though IsReady is false.
struct FetchedStanding {
    bool isStale = true, isLoading = false;
    VisitorEventService::Ranking rows;
};

struct VisitorEventState {
    Rec<UserData::VisitorEventData> entity = Rec<UserData::VisitorEventData>::New();
    bool eventEnd = false;  // it has been announced, or was over before it was known
    // Indexed by Standing, so COUNT has to stay its last value.
    std::array<FetchedStanding, size_t(Standing::COUNT)> standings;
};
ServiceState<VisitorEventState> visitorEventState;

Receives<UserData::UserData2> receiveVisitorEvent(UserData2Place::VISITOR_EVENT, [](UserData::UserData2& data) {
    VisitorEventService::SetEntity(data.visitorEventData);
});
Receives<UserData::SyncData> syncVisitorEvent(SyncDataPlace::VISITOR_EVENT, [](UserData::SyncData& data) {
    if (data.visitorEventData) VisitorEventService::SetSyncData(*data.visitorEventData);
});
TimedService timedVisitorEvent(TimedPlace::VISITOR_EVENT, VisitorEventService::Update);

UserData::VisitorEvent& Visit() { return *visitorEventState->entity->visitorEvent; }
UserData::VisitorEventStatus& VisitStatus() { return *visitorEventState->entity->status; }
FetchedStanding& Fetched(Standing which) { return visitorEventState->standings[size_t(which)]; }
const Master::VisitorEvent* VisitRow() { return MasterDataManager::VisitorEvent.FindById(Visit().type); }

// What comes for an event that has been replaced meanwhile is dropped.
template <class Request, class Keep>
void FetchStanding(Standing which, Keep keep) {
    Request api;
    api.eventId = Visit().id;
    // Decided at compile time: only requests that have this field get the time.
    if constexpr (requires { api.getAt; }) api.getAt = Clock::DeviceNow();
    Fetched(which).isStale = false;  // unless more happens before the reply
    Fetched(which).isLoading = true;
    ApiHandler::SendQueue(api, [which, keep, eventId = api.eventId](const Rec<typename Request::Response>& reply) {
        // The loading flag can be left alone here, since SetEntity gave the new event fresh
        // standings.
        if (Visit().id != eventId) return;
        Fetched(which).isLoading = false;
        if (reply) keep(*reply);
    });
}

}  // namespace

// Starts from an empty state, so neither standings nor the end flag of the former event carry
// over. A null entity leaves the new, empty record in place.
void VisitorEventService::SetEntity(const Rec<UserData::VisitorEventData>& entity) {
    *visitorEventState = {};
    if (entity) visitorEventState->entity = entity;
    UserData::VisitorEventData& data = *visitorEventState->entity;
    // VisitStatus dereferences this, and points are written through it, so it must not stay null.
    if (!data.status) data.status = Rec<UserData::VisitorEventStatus>::New();
    // An event already over when it arrives is not announced by Update.
    visitorEventState->eventEnd = Clock::DeviceNow() > Visit().endTime;
}

// A notice without an event is ignored. During a held event even a notice with the known id makes
// the standings stale.
void VisitorEventService::SetSyncData(const UserData::SyncLatestIdData& syncData) {
    if (syncData.latestId == 0) return;
    const EventState state = GetEventState();
    if (state == EventState::Held) FlagRefresh();
    // The known id is enough to stop, except while the server counts: then the event is fetched
    // again to learn whether the counting time has been set.
    if (state != EventState::Aggregating && Visit().id == syncData.latestId) return;
    OnSyncStart.Raise();
    ShowVisitorEvent([] {
        // With the result out, standings fetched earlier no longer hold.
        if (GetEventState() == EventState::Result) FlagRefresh();
        OnSyncEnd.Raise();
    });
}

void VisitorEventService::Update(int64_t now) {
    // Ids of 0 or below mean no event. The end time itself still belongs to the event.
    if (visitorEventState->eventEnd || Visit().id <= 0 || now <= Visit().endTime) return;
    // Leaves before the flag is set, so the end is announced on a later call, once the tutorial is
    // over.
    if (TutorialService::IsProcessing()) return;
    // Set before the event is raised, so the end is announced once.
    visitorEventState->eventEnd = true;
    FlagRefresh();
    OnEventEnd.Raise();
}

// --- The event -------------------------------------------------------------------------------

Rec<UserData::VisitorEvent> VisitorEventService::GetEventData() {
    return Visit().id > 0 ? visitorEventState->entity->visitorEvent : nullptr;
}

// For an event from 100 to 200, the time 200 is still Held. At 250 it is Aggregating while
// aggregationCompleteTime is 0, and Result once that is, say, 230. An announcement end of 0 sets
// no limit; otherwise the event is NotHeld after it.
VisitorEventService::EventState VisitorEventService::GetEventState() {
    const UserData::VisitorEvent& event = Visit();
    const int64_t now = Clock::DeviceNow();
    if (event.id <= 0 || now < event.startTime) return EventState::NotHeld;
    if (event.resultAnnouncementEndTime > 0 && now > event.resultAnnouncementEndTime) return EventState::NotHeld;
    if (now <= event.endTime) return EventState::Held;
    return event.aggregationCompleteTime > event.endTime ? EventState::Result : EventState::Aggregating;
}

bool VisitorEventService::IsUnlocked() {
    return CoreDataService::GetLevel() >= MasterDataManager::Setting.GetIntValue("visitor_event_unlock_lv");
}

bool VisitorEventService::Initialized() { return VisitStatus().initialized; }
bool VisitorEventService::CanJoin() { return IsUnlocked() && !Initialized() && GetEventState() == EventState::Held; }
bool VisitorEventService::IsStatedEvent() { return Initialized() && GetEventState() == EventState::Held; }

bool VisitorEventService::IsStatedEvent(int64_t now) {
    return Initialized() && Visit().id > 0 && Visit().startTime <= now && now <= Visit().endTime;
}

int64_t VisitorEventService::GetEventRemainingTime() {
    const int64_t now = Clock::DeviceNow();
    // Never negative: with the end at 5000, 2000 is left at 3000, and 0 at 7000.
    return std::max(Visit().endTime, now) - now;
}

int64_t VisitorEventService::GetResultRemainingTime() {
    const int64_t now = Clock::DeviceNow();
    return std::max(Visit().resultAnnouncementEndTime, now) - now;
}

std::string VisitorEventService::GetTitle() { return MasterDataManager::Localize.GetVisitorEventTitle(Visit().type); }

std::vector<int> VisitorEventService::GetEventCharacters() {
    const Master::VisitorEvent* row = VisitRow();
    // The guests are still named while the server counts and while the result is shown.
    if (!row || GetEventState() == EventState::NotHeld) return {};
    return {row->farmChara.begin(), row->farmChara.end()};
}

void VisitorEventService::StartEvent(Callback onExcuted) {
    Net::Api::VisitorEventStartApi api;
    api.eventId = Visit().id;
    api.startedAt = Clock::DeviceNow();
    const auto onReply = [onExcuted](const Rec<Net::Api::VisitorEventStartApiResponse>& reply) {
        // Overwrites the held status, by which Initialized then answers. A reply without one
        // leaves it as it was.
        if (reply->status) VisitStatus() = *reply->status;
        FlagRefresh();
        if (onExcuted) onExcuted();
        OnEventStart.Raise(Visit().type);
    };
    ApiHandler::SendQueue(api, onReply, Blocker::SHOWN);
}

void VisitorEventService::ShowVisitorEvent(Callback onExcuted) {
    Net::Api::VisitorEventShowApi api;
    api.getAt = Clock::DeviceNow();
    ApiHandler::SendQueue(api, [onExcuted](const Rec<Net::Api::VisitorEventShowApiResponse>& reply) {
        // Kept in a local because SetEntity resets the state before it reads its argument; a
        // reference to the state's own entity would by then mean the empty one.
        const Rec<UserData::VisitorEventData> entity = visitorEventState->entity;
        // Has to be compared before the next line replaces the event.
        const bool isAnother = reply->visitorEvent->id != Visit().id;
        entity->visitorEvent = reply->visitorEvent;
        // For the same event only its record is replaced; status, standings and end flag stay. For
        // another the old status is dropped, so that SetEntity makes an empty one, and the own
        // standing is fetched. Fetch must come after SetEntity, which marks it stale.
        if (isAnother) {
            entity->status = nullptr;
            SetEntity(entity);
            Fetch(Standing::STATUS);
        }
        if (onExcuted) onExcuted();
    });
}

// --- Points and experience -------------------------------------------------------------------

int VisitorEventService::GetFacilityXpMultiplier(int decoId) {
    const Master::VisitorEvent* row = VisitRow();
    // A neutral 1 for other decorations or an unknown type. Time is not looked at here;
    // IsStatedEvent answers that.
    if (!row || std::find(row->xpDeco.begin(), row->xpDeco.end(), decoId) == row->xpDeco.end()) return 1;
    return MasterDataManager::Setting.GetIntValue("visitor_event_xp_multiplier");
}

std::vector<int> VisitorEventService::GetXpDecoIds() {
    const Master::VisitorEvent* row = VisitRow();
    return row ? std::vector<int>(row->xpDeco.begin(), row->xpDeco.end()) : std::vector<int>();
}

int VisitorEventService::GetBonusAPercent() { return MasterDataManager::Setting.GetIntValue("visitor_event_effect_a"); }
int VisitorEventService::GetBonusBPercent() { return MasterDataManager::Setting.GetIntValue("visitor_event_effect_b"); }

// With A at 10 percent and B at 5, two things owned from the A lists and one from the B lists give
// 2 * 10 + 1 * 5 = 25.
int VisitorEventService::GetPointBonusPercent() {
    if (Visit().id <= 0) return 0;
    auto countOwned = [](const List<int32_t>& costumes, const List<int32_t>& decos) {
        // Counts list entries, not pieces: three copies of one decoration add as much as one.
        return std::count_if(costumes.begin(), costumes.end(), &CostumeListService::HasCostume) +
               std::count_if(decos.begin(), decos.end(), [](int id) { return DecoListService::CountDeco(id) > 0; });
    };
    const UserData::BonusInfo& bonus = *Visit().bonusInfo;
    return int(GetBonusAPercent() * countOwned(bonus.costumeA, bonus.decoA) +
               GetBonusBPercent() * countOwned(bonus.costumeB, bonus.decoB));
}

int VisitorEventService::GetMaximumPointBonusPercent() {
    if (Visit().id <= 0) return 0;
    const UserData::BonusInfo& bonus = *Visit().bonusInfo;
    // The same sum as if everything listed were owned.
    return GetBonusAPercent() * int(bonus.costumeA.size() + bonus.decoA.size()) +
           GetBonusBPercent() * int(bonus.costumeB.size() + bonus.decoB.size());
}

int VisitorEventService::GetItemVisitorBonusPoint(const Master::Item& item, int pointBonusPercent) {
    if (pointBonusPercent == 0) return 0;
    // Rounded down, but at least 1 as soon as there is a bonus: 30 percent of 7 points is 2.1 and
    // gives 2, while 10 percent of 3 is 0.3 and gives 1.
    return std::max(1, int(double(pointBonusPercent) * item.visitorPoint / 100));
}

std::string VisitorEventService::GetItemVisitorPointText(const Master::Item& item) {
    const std::string points = std::to_string(item.visitorPoint);
    const int bonus = GetItemVisitorBonusPoint(item, GetPointBonusPercent());
    if (bonus == 0) return points;
    return points + CommonUtil::CreateColorText(CommonUtil::BONUS_CAMPAIGN_COLOR, "+" + std::to_string(bonus));
}

// Adds to the held points without a request of its own. The standings become stale because more
// points may change the rank.
int VisitorEventService::TakeItem(const Master::Item& item, int pointBonusPercent, OptionalPosition screenPosition) {
    const int points = item.visitorPoint + GetItemVisitorBonusPoint(item, pointBonusPercent);
    VisitStatus().point += points;
    FlagRefresh();
    OnPointChanged.Raise(points, screenPosition);
    return points;
}

// --- Standings -------------------------------------------------------------------------------

int64_t VisitorEventService::GetCurrentPoint() { return VisitStatus().point; }
int VisitorEventService::GetRank() { return VisitStatus().rank; }
const VisitorEventService::Ranking& VisitorEventService::GetRanking(Standing which) { return Fetched(which).rows; }
bool VisitorEventService::IsReady(Standing which) { return !Fetched(which).isStale && !Fetched(which).isLoading; }

void VisitorEventService::Fetch(Standing which) {
    using namespace Net::Api;
    // Nothing is sent for a standing that is fresh or already on its way, so callers may ask as
    // often as they like.
    if (!Fetched(which).isStale || Fetched(which).isLoading) return;
    // Generic, because the two rankings reply with different types that share this field.
    const auto keepRows = [which](const auto& reply) { Fetched(which).rows = reply.statusList; };
    if (which == Standing::FOLLOW) return FetchStanding<VisitorEventFollowShowApi>(which, keepRows);
    if (which == Standing::TOP) return FetchStanding<VisitorEventTopShowApi>(which, keepRows);
    FetchStanding<VisitorEventStatusShowApi>(which, [](const VisitorEventStatusShowApiResponse& reply) {
        if (!reply.status) return;
        // With 120 points held and 100 in the reply, 120 stays.
        VisitStatus().point = std::max(VisitStatus().point, reply.status->point);  // some may have been earned since
        VisitStatus().rank = reply.status->rank;
        // A rank other than 0 is taken as proof that the player has joined.
        if (Initialized() || reply.status->rank == 0) return;
        VisitStatus().initialized = true;  // it was joined before the clock went wrong
        OnSyncEnd.Raise();
    });
}

void VisitorEventService::FlagRefresh() {
    for (FetchedStanding& standing : visitorEventState->standings) standing.isStale = true;
}

// --- Rewards ---------------------------------------------------------------------------------

const List<Rec<UserData::VisitorEventReward>>& VisitorEventService::GetRewardList() { return Visit().rewards; }
bool VisitorEventService::IsReceivedReward(int no) { return Visit().receivedRewards.Has(no); }

bool VisitorEventService::IsDue(const UserData::VisitorEventReward& reward) {
    // Rewards can still be taken while the server counts and while the result is shown.
    return reward.point <= GetCurrentPoint() && !IsReceivedReward(reward.no) && GetEventState() != EventState::NotHeld;
}

bool VisitorEventService::CanReciveReward() {
    return std::any_of(Visit().rewards.begin(), Visit().rewards.end(), [](const auto& one) { return IsDue(*one); });
}

bool VisitorEventService::ReceiveReward(const UserData::VisitorEventReward& reward, OptionalPosition screenPosition,
                                        OnReceived onExecuted) {
    const int64_t now = Clock::DeviceNow();
    // Shared, because the list is still filled and read when the reply comes, after this function
    // has returned.
    const auto receiver = std::make_shared<PresentDataService::PresentDataReceiver>();
    auto present = PresentDataService::Create(PresentType(reward.presentType), reward.targetId, reward.amount,
                                              PresentDataService::ReceiveType::NORMAL, receiver->Callback());
    // Both checks come before anything is granted or sent, so false leaves all as it was.
    if (!IsDue(reward) || !present.CanReceive()) return false;
    present.Receive(now, screenPosition);

    Net::Api::VisitorEventReceiveApi api;
    api.eventId = Visit().id;
    api.receivedAt = now;
    api.rewardNumbers = {reward.no};
    api.updatedStatusRaw = UpdatedStatus::Create(present);
    const auto tell = [receiver, onExecuted, isChangedToXP = present.IsChangedToXP()] {
        // The box itself is taken off the list, which leaves what was granted besides it.
        std::erase_if(receiver->list, [](const PresentData& one) { return one.presentType == int(PresentType::BOX); });
        if (onExecuted) onExecuted(receiver->list, isChangedToXP);
    };
    const auto onReply = [=, no = reward.no](const Rec<Net::Api::VisitorEventReceiveApiResponse>& reply) {
        // Marked only if the same event is still held; otherwise the number would count as
        // received in another one.
        if (Visit().id == api.eventId) Visit().receivedRewards.push_back(no);
        OnRewardReceived.Raise();
        // The callback is handed on with the box's content instead of being called here, so it can
        // report that too.
        present.ReceiveBoxItem(reply->boxData->boxItems, now, tell);
    };
    ApiHandler::SendQueue(api, onReply, Blocker::SHOWN);
    return true;
}

}  // namespace Olvo
