/*
 * Tells from the loaded event record whether the joined event runs at a given time, and how much a
 * decoration multiplies experience. The two answers are independent: the multiplier does not look
 * at the time.
 */
#include "rules/features/VisitorEventService.h"

#include <algorithm>

#include "rules/Services.h"
#include "rules/master/MasterDataManager.h"
#include "rules/userdata/UserDocuments.h"
#include "rules/userdata/UserGameDataService.h"

namespace Olvo {

namespace {

struct State {
    Rec<UserData::VisitorEventData> entity = Rec<UserData::VisitorEventData>::New();
};
ServiceState<State> state;

Receives<UserData::UserData2> receive(UserData2Place::VISITOR_EVENT, [](UserData::UserData2& data) {
    // Each load replaces the whole record.
    state->entity = data.visitorEventData;
});

}  // namespace

bool VisitorEventService::IsStatedEvent(int64_t now) {
    const Rec<UserData::VisitorEvent>& event = state->entity->visitorEvent;
    // Start and end both belong to the event.
    return state->entity->status->initialized && event->id > 0 && event->startTime <= now && now <= event->endTime;
}

int VisitorEventService::GetFacilityXpMultiplier(int decoId) {
    const Master::VisitorEvent* row = MasterDataManager::VisitorEvent.FindById(state->entity->visitorEvent->type);
    // An unknown type or unlisted decoration gives 1, so callers can multiply regardless.
    if (!row || std::find(row->xpDeco.begin(), row->xpDeco.end(), decoId) == row->xpDeco.end()) return 1;
    return MasterDataManager::Setting.GetIntValue("visitor_event_xp_multiplier");
}

}  // namespace Olvo
