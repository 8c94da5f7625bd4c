/*
 * Keeps two lists of event results, one for the player and one for the farm being visited. The
 * login fills the first with at most one entry, and ShowPlayerEventHistory later replaces it with
 * the full list. Both lists are fetched through ShowEventHistory, which stores nothing itself; its
 * callers do so in their callbacks. Replies for a visit are matched by a serial, since they may
 * come after the player has moved on.
 */
#include "rules/talk/EventHistoryService.h"

#include "rules/Services.h"
#include "rules/api/StoryMessages.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

using Histories = EventHistoryService::Histories;

namespace {

struct EventHistoryState {
    Histories playerEventHistory, currentOtherEventHistory;
    bool loaded = false;
    int otherSerial = 0;  // a list that comes after the visit has gone on is not the new host's
};
ServiceState<EventHistoryState> eventHistoryState;

Receives<UserData::UserData2> receiveEventHistory(UserData2Place::EVENT_HISTORY, [](UserData::UserData2& data) {
    *eventHistoryState = {};
    // A missing record or an event id of 0 leaves the list empty, and loaded stays false either
    // way.
    const Rec<UserData::EventHistory> last = data.eventHistoryData ? data.eventHistoryData->eventHistory : nullptr;
    if (last && last->eventId != 0) eventHistoryState->playerEventHistory.push_back(last);
});

// Relies on the lists being ordered with the latest first; nothing here sorts them.
Rec<UserData::EventHistory> LatestOf(const Histories& list) { return list.empty() ? nullptr : list[0]; }

}  // namespace

bool EventHistoryService::IsLoaded() { return eventHistoryState->loaded; }
const Histories& EventHistoryService::GetPlayerEventHistory() { return eventHistoryState->playerEventHistory; }
const Histories& EventHistoryService::GetOtherEventHistory() { return eventHistoryState->currentOtherEventHistory; }
Rec<UserData::EventHistory> EventHistoryService::GetPlayerLastEventHistory() {
    return LatestOf(GetPlayerEventHistory());
}
Rec<UserData::EventHistory> EventHistoryService::GetOtherLastEventHistory() { return LatestOf(GetOtherEventHistory()); }

void EventHistoryService::ClearOtherEventHistory() {
    eventHistoryState->currentOtherEventHistory.clear();
    // Makes replies still under way outdated, so they can't refill the list just cleared.
    eventHistoryState->otherSerial++;
}

void EventHistoryService::ShowPlayerEventHistory(OnList onExcuted) {
    ShowEventHistory(LocalSaveDataService::GetUserId(), [onExcuted](const Histories& list) {
        // Stored before the callback runs, so the getters already give the new list there.
        eventHistoryState->playerEventHistory = list;
        eventHistoryState->loaded = true;
        if (onExcuted) onExcuted(list);
    });
}

void EventHistoryService::ShowOtherEventHistory(int targetId, OnList onExcuted) {
    ShowEventHistory(targetId, [onExcuted, serial = eventHistoryState->otherSerial](const Histories& list) {
        // If the request left with serial 3 and the visit has since been cleared to 4, the list
        // isn't kept. The caller still gets it.
        if (serial == eventHistoryState->otherSerial) eventHistoryState->currentOtherEventHistory = list;
        if (onExcuted) onExcuted(list);
    });
}

void EventHistoryService::ShowEventHistory(int targetId, OnList onExcuted) {
    Net::Api::EventHistoryShowApi api;
    api.targetUserID = targetId;
    ApiHandler::SendQueue(api, [onExcuted](const Rec<Net::Api::EventHistoryShowApiResponse>& reply) {
        if (onExcuted) onExcuted(reply->eventHistoryList);
    });
}

}  // namespace Olvo
