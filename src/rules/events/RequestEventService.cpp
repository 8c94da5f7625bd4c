/*
 * Holds one event record and answers from it who queues, what a delivery earns and how far the
 * ladder is climbed. The record comes from loaded user data or from ShowRequestEvent, which a sync
 * notice with another id sets off. A delivery runs from GetDeliveryPoint to RequestDeliver, which
 * grants the passed steps and raises the points here at once; the reply then brings the new queue
 * and, if it has one, the server's status. Points and the number of rewards received must move
 * together, since the latter is also the index of the next step.
 */
#include "rules/events/RequestEventService.h"

#include <iterator>

#include "base/Clock.h"
#include "rules/Services.h"
#include "rules/api/RequestEventMessages.h"
#include "rules/collections/CostumeListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/PresentDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/SyncRecords.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct RequestEventState {
    Rec<UserData::RequestEventData> entity = Rec<UserData::RequestEventData>::New();
};
ServiceState<RequestEventState> requestEventState;

// The first function takes the record out of the loaded document, the second puts the held one
// back into it.
Receives<UserData::UserData2> receiveRequestEvent(
    UserData2Place::REQUEST_EVENT,
    [](UserData::UserData2& data) { RequestEventService::SetEntity(data.requestEventData); },
    [](UserData::UserData2& data) { data.requestEventData = requestEventState->entity; });
Receives<UserData::SyncData> syncRequestEvent(SyncDataPlace::REQUEST_EVENT, [](UserData::SyncData& data) {
    if (data.requestEventData) RequestEventService::SetSyncData(*data.requestEventData);
});

// An id of 0 stands for no event; GetEventData and IsHeld both go by it.
UserData::RequestEvent& Wishes() { return *requestEventState->entity->requestEvent; }

// The member to compare is a parameter, so one search serves orders by place or by asker and
// rewards by index. Null entries are skipped, and the first match wins.
template <class Record>
Rec<Record> FirstWith(const List<Rec<Record>>& list, int32_t Record::*member, int value) {
    for (const Rec<Record>& one : list)
        if (one && (*one).*member == value) return one;
    return nullptr;
}

}  // namespace

const Rec<UserData::RequestEventData>& RequestEventService::GetEntity() { return requestEventState->entity; }

void RequestEventService::SetEntity(const Rec<UserData::RequestEventData>& entity) {
    // A null record is replaced by a new one, so the state's entity can be read without a check.
    requestEventState->entity = entity ? entity : Rec<UserData::RequestEventData>::New();
    // RequestDeliver writes points through the status, so an event that came without one gets an
    // empty one.
    if (GetEventData() && !Wishes().status) Wishes().status = Rec<UserData::RequestEventStatus>::New();
}

void RequestEventService::SetSyncData(const UserData::SyncLatestIdData& syncData) {
    // With event 7 held, a notice of 8 fetches, and so does 0, which replaces the ended event by
    // none. A notice of 7 does nothing.
    if (Wishes().id != syncData.latestId) ShowRequestEvent();
}

void RequestEventService::ShowRequestEvent() {
    Net::Api::RequestEventShowApi api;
    api.getAt = Clock::DeviceNow();
    ApiHandler::SendQueue(api, [](const Rec<Net::Api::RequestEventShowApiResponse>& reply) {
        SetEntity(reply->requestEventData);
        // Raised after SetEntity, so listeners already read the new event.
        OnSyncEnd.Raise();
    });
}

Rec<UserData::RequestEvent> RequestEventService::GetEventData() {
    return Wishes().id != 0 ? requestEventState->entity->requestEvent : nullptr;
}

bool RequestEventService::IsHeld(int64_t now) {
    // Both ends count: an event from 1000 to 2000 is still held at 2000.
    return Wishes().id != 0 && Wishes().startTime <= now && now <= Wishes().endTime;
}

bool RequestEventService::IsUnlocked() {
    return CoreDataService::GetLevel() >= MasterDataManager::Setting.GetIntValue("request_event_unlock_lv");
}

std::string RequestEventService::GetTitle() { return Wishes().name; }

// --- The queue -------------------------------------------------------------------------------

Rec<RequestEventService::Order> RequestEventService::FindOrderAt(int index) {
    return FirstWith(Wishes().orders, &Order::index, index);
}

Rec<RequestEventService::Order> RequestEventService::FindOrderOf(int charaId) {
    return FirstWith(Wishes().orders, &Order::charaId, charaId);
}

int RequestEventService::GetCurrentCharaPoint(const Order& order) {
    struct Place {
        // Points for the place, and tenths of a point for each costume beyond the asker's first.
        int points, tenthsForCostume;
    };
    static constexpr Place PLACES[] = {{15, 10}, {8, 6}, {5, 4}, {3, 3}, {2, 2}};
    if (order.index < 0 || order.index >= std::ssize(PLACES)) return 0;
    const int extraCostumes = int(CostumeListService::GetOwnCharacterCostume(order.charaId).size()) - 1;
    // Multiplied before dividing, as 4 / 10 alone would be 0. Third place with three extra
    // costumes gives 5 + 4 * 3 / 10 = 6; with two it stays 5.
    return PLACES[order.index].points + PLACES[order.index].tenthsForCostume * extraCostumes / 10;
}

int RequestEventService::GetDeliveryPoint(const Order& order) {
    return IsRewardComplete() ? 0 : GetCurrentCharaPoint(order);
}

int RequestEventService::GetDeliveryXp(const Order& order, int64_t now) {
    return CoreDataService::CalcAddXp(order.xp, now, CoreDataService::AddXPType::NONE, 0);
}

RequestEventService::DeliverResult RequestEventService::RequestDeliver(const Order& order, int getPoint,
                                                                       int64_t deliveredAt,
                                                                       OptionalPosition screenPosition,
                                                                       std::function<void(const Boxes&)> onExcuted) {
    DeliverResult result{deliveredAt, {}};
    const Rec<UserData::RequestEvent> event = GetEventData();
    if (!event) {
        // Without an event nothing is sent, but the callback still runs, at once and with no
        // boxes.
        if (onExcuted) onExcuted({});
        return result;
    }
    PresentDataService::PresentDataReceiver receiver;
    std::vector<PresentDataService> presents;
    // The steps must be picked before the points are raised below, because the range starts at the
    // current points.
    for (const Reward& reward : GetRewards(GetCurrentPoint(), GetCurrentPoint() + getPoint)) {
        presents.push_back(PresentDataService::Create(PresentType(reward->presentType), reward->targetId,
                                                      reward->amount, PresentDataService::ReceiveType::NO_ITEM_LIMIT,
                                                      receiver.Callback()));
        presents.back().Receive(deliveredAt, screenPosition);
        result.isAnyChangedToXP |= presents.back().IsChangedToXP();
    }
    result.presentList = receiver.list;
    event->status->point += getPoint;
    // One for each step granted, so that GetNextReward finds the first one not yet paid.
    event->status->rewardReceiveCount += int(presents.size());

    Net::Api::RequestEventDeliverApi api;
    api.index = order.index;
    api.point = getPoint;
    api.deliveredAt = deliveredAt;
    api.updatedStatusRaw = UpdatedStatus::Create({.items = {order.itemId}}, presents);
    // The captured event is the one delivered to, so a late reply does not write into another that
    // has taken its place.
    ApiHandler::SendQueue(api, [event, onExcuted](const Rec<Net::Api::RequestEventDeliverApiResponse>& reply) {
        if (reply) event->orders = reply->orders;
        if (reply->status) event->status = reply->status;
        if (onExcuted) onExcuted(reply->boxDataList);
    });
    return result;
}

// --- The ladder ------------------------------------------------------------------------------

int RequestEventService::GetCurrentPoint() { return Wishes().status->point; }

RequestEventService::Reward RequestEventService::GetReward(int index) {
    return FirstWith(Wishes().rewards, &UserData::RequestEventReward::index, index);
}

RequestEventService::Reward RequestEventService::GetNextReward() {
    // Null once the count has gone past the last index, which is what IsRewardComplete tests.
    return GetReward(Wishes().status->rewardReceiveCount);
}

// With steps at 20 and 50 and 32 points this gives {12, 30}. Ask only while a next step exists,
// since its points are read here.
std::pair<int, int> RequestEventService::GetCurrentNeedPoint() {
    const int previous = GetReward(Wishes().status->rewardReceiveCount - 1)->point;  // a null record reads as 0
    return {GetCurrentPoint() - previous, GetNextReward()->point - previous};
}

std::vector<RequestEventService::Reward> RequestEventService::GetRewards(int beforePoint, int afterPoint) {
    std::vector<Reward> passed;
    for (const Reward& reward : Wishes().rewards)
        if (beforePoint < reward->point && reward->point <= afterPoint) passed.push_back(reward);
    return passed;
}

}  // namespace Olvo
