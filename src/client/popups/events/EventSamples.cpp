/*
 * Builds made-up event records and hands them to VisitorEventService and RequestEventService, so
 * that popup samples have something to show. Each function completes its record before the one
 * SetEntity call at its end. A sample has to call it before it shows its popup, since the popups
 * read the event from the service.
 */
#include "client/popups/events/EventSamples.h"

#include "base/Clock.h"
#include "client/popups/kit/PopupSample.h"
#include "rules/events/RequestEventService.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/KnownItems.h"
#include "rules/records/PresentType.h"

namespace Olvo {

using UserData::RequestEventOrder;
using UserData::RequestEventReward;
using UserData::VisitorEventReward;

// In milliseconds: 50 hours make 180,000,000, which still fits the int in which the product is
// computed.
static constexpr int64_t SAMPLE_EVENT_TIME = 50 * 3600 * 1000;

void EventSamples::HoldVisit() {
    const auto event = Rec<UserData::VisitorEvent>::New();
    event->id = event->type = 1;
    event->endTime = Clock::DeviceNow() + SAMPLE_EVENT_TIME;
    event->bonusInfo = Rec<UserData::BonusInfo>::New(UserData::BonusInfo{{101}, {201, 301}, {4002000}, {4001000}});
    event->receivedRewards = {1};
    // Counts from 1 to 6; step 3, for instance, is made of 150, 3, 1500, COIN and 0.
    for (int no = 1; no <= 6; no++)
        event->rewards.push_back(
            Rec<VisitorEventReward>::New(VisitorEventReward{no * 50, no, no * 500, int(PresentType::COIN), 0}));
    const auto status = Rec<UserData::VisitorEventStatus>::New(
        UserData::VisitorEventStatus{false, 1234, 5});  // not joined: nothing is fetched
    VisitorEventService::SetEntity(Rec<UserData::VisitorEventData>::New(UserData::VisitorEventData{event, status}));
}

void EventSamples::HoldWishes() {
    const auto event = Rec<UserData::RequestEvent>::New();
    event->id = 1;
    event->name = PopupSample::Heading();
    event->endTime = Clock::DeviceNow() + SAMPLE_EVENT_TIME;
    event->status = Rec<UserData::RequestEventStatus>::New(UserData::RequestEventStatus{45, 1});
    // Counts from 0 to 4, so the items run from WHEAT to WHEAT + 4. With i = 2 the order is 3, 2,
    // 3, WHEAT + 2, 12 and the reward holds 30 * 3 = 90.
    for (int i = 0; i < 5; i++) {
        event->orders.push_back(Rec<RequestEventOrder>::New(RequestEventOrder{i + 1, i, 3, KnownItems::WHEAT + i, 12}));
        event->rewards.push_back(
            Rec<RequestEventReward>::New(RequestEventReward{i + 1, i, 30 * (i + 1), int(PresentType::JEWEL_FREE), 0}));
    }
    RequestEventService::SetEntity(Rec<UserData::RequestEventData>::New(UserData::RequestEventData{event}));
}

}  // namespace Olvo
