// What was read, and the events that are over.

#include "rules/api/StoryMessages.h"
#include "server/Call.h"
#include "server/IdLists.h"

namespace Olvo::Server {

using namespace Net::Api;

static SessionResponse ReadStories(Call& call, const GeneralStoryCompleApi& request) {
    AddMissing(call.Mine().offers->storyData->generalStories, request.readIds);
    return {};
}

static EventStoryCompleteApiResponse ReadEventStory(Call& call, const EventStoryCompleteApi& request) {
    UserData::UserData2& offers = *call.Mine().offers;
    offers.storyData->eventStories.push_back(
        Rec<UserData::EventStories>::New(UserData::EventStories{request.eventId, request.type}));
    EventStoryCompleteApiResponse reply;
    reply.requestEventData = offers.requestEventData;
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
    calls.On(ReadStories);
    calls.On(ReadEventStory);
    calls.On(ShowHistory);
});

}  // namespace Olvo::Server
