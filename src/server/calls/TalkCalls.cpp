// What was read, and the events that are over.

#include "rules/api/StoryMessages.h"
#include "rules/talk/StoryService.h"
#include "server/Call.h"

namespace Olvo::Server {

using namespace Net::Api;

static SessionResponse ReadStories(Call&, const GeneralStoryCompleApi&) { return {}; }

static EventStoryCompleteApiResponse ReadEventStory(Call& call, const EventStoryCompleteApi&) {
    EventStoryCompleteApiResponse reply;
    reply.requestEventData = call.Mine().offers->requestEventData;
    return reply;
}

static EventHistoryShowApiResponse ShowHistory(Call& call, const EventHistoryShowApi& request) {
    const auto account = call.store.Load(request.targetUserID);
    if (!account) return call.Refuse(400);
    EventHistoryShowApiResponse reply;
    reply.eventHistoryList = account->own->history;
    reply.eventHistoryList.SetGiven();
    return reply;
}

static Answers talkCalls([](Calls& calls) {
    calls.On<GeneralStoryCompleApi>(
        ReadStories, [](const GeneralStoryCompleApi& request) { StoryService::GeneralStoryComplete(request.readIds); });
    calls.On<EventStoryCompleteApi>(ReadEventStory, [](const EventStoryCompleteApi& request) {
        StoryService::EventStoryComplete(request.eventId, StoryService::KeloEventType(request.type));
    });
    calls.On(ShowHistory);
});

}  // namespace Olvo::Server
