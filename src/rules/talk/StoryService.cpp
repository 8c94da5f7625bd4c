/*
 * Holds what the player has read and works out which talks are still due. The login replaces the
 * whole state; afterwards the two Complete methods add to it and report to the server.
 * GetUnreadCharaTalk gathers talk groups from levels and from unlocked characters, then drops
 * those whose first line is marked as read. General stories are marked before the request goes
 * out, event stories in the reply handler.
 */
#include "rules/talk/StoryService.h"

#include <algorithm>
#include <set>
#include <unordered_set>

#include "rules/Services.h"
#include "rules/api/StoryMessages.h"
#include "rules/decos/FarmService.h"
#include "rules/events/RequestEventService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct StoryState {
    Rec<UserData::StoryData> entity = Rec<UserData::StoryData>::New();
    bool isKnown = false;
};
ServiceState<StoryState> storyState;

Receives<UserData::UserData2> receiveStories(UserData2Place::STORIES, [](UserData::UserData2& data) {
    // A player without stories gets an empty record, so the readers here can use entity without a
    // null check.
    if (!data.storyData) data.storyData = Rec<UserData::StoryData>::New();
    *storyState = {data.storyData, true};
});

}  // namespace

bool StoryService::IsKnown() { return storyState->isKnown; }
bool StoryService::IsGeneralRead(int readId) { return storyState->entity->generalStories.Has(readId); }

bool StoryService::IsEventRead(int eventId, KeloEventType type) {
    const auto& read = storyState->entity->eventStories;
    // Both must match: the same event id under another type is a separate story.
    return std::any_of(read.begin(), read.end(),
                       [&](const auto& story) { return story->eventId == eventId && story->type == int(type); });
}

void StoryService::GeneralStoryComplete(const List<int32_t>& readIds, std::function<void()> onExcuted) {
    List<int32_t>& read = storyState->entity->generalStories;
    // Filters ids already read as well as repeats within readIds: with 5 read, the ids 5, 7, 7 add
    // a single 7. The request still carries the list as given.
    std::unordered_set<int32_t> known(read.begin(), read.end());
    for (int readId : readIds)
        if (known.insert(readId).second) read.push_back(readId);
    Net::Api::GeneralStoryCompleApi api;
    api.readIds = readIds;
    if (onExcuted) ApiHandler::SendQueue(api, std::move(onExcuted), Blocker::SHOWN);
    else ApiHandler::SendQueue(api);
}

void StoryService::EventStoryComplete(int eventId, KeloEventType type, std::function<void()> onExcuted) {
    Net::Api::EventStoryCompleteApi api;
    api.eventId = eventId;
    api.type = int(type);
    const auto onReply = [eventId, type, onExcuted](const Rec<Net::Api::EventStoryCompleteApiResponse>& reply) {
        if (reply) RequestEventService::SetEntity(reply->requestEventData);
        // Checked when the reply comes, not when the request is sent, so two requests for the same
        // story under way together add one entry.
        if (!IsEventRead(eventId, type))
            storyState->entity->eventStories.push_back(
                Rec<UserData::EventStories>::New(UserData::EventStories{eventId, int(type)}));
        if (onExcuted) onExcuted();
    };
    ApiHandler::SendQueue(api, onReply, Blocker::SHOWN);
}

std::vector<int> StoryService::GetLevelStoryGroup() {
    std::vector<int> groups;
    for (const Master::Level* level : MasterDataManager::Level.GetValues())
        if (level->id <= CoreDataService::GetLevel() && level->talkGroupId > 0) groups.push_back(level->talkGroupId);
    return groups;
}

std::vector<int> StoryService::GetGardenExpandStoryGroup() {
    std::vector<int> groups;
    for (const Master::Chara* chara : MasterDataManager::Chara.GetValues())
        if (!chara->beginning && !chara->eventOnly && !chara->deco && FarmService::IsUnlockedChara(chara->id))
            groups.push_back(chara->talkGroupId);
    return groups;
}

std::vector<const Master::CharaTalk*> StoryService::GetUnreadCharaTalk() {
    std::vector<const Master::CharaTalk*> talks;
    std::set<int> listed;
    for (const std::vector<int>& groups : {GetLevelStoryGroup(), GetGardenExpandStoryGroup()}) {
        for (int group : groups) {
            const auto& lines = MasterDataManager::CharaTalk.GetByGroupId(group);
            // The first line's read id stands for the whole group. Groups without lines are
            // dropped here, before lines[0] is used.
            if (lines.empty() || IsGeneralRead(lines[0]->readId)) continue;
            // Two groups may open with the same read id; the first one found is kept, so a level's
            // talk wins over a character's.
            if (listed.insert(lines[0]->readId).second) talks.push_back(lines[0]);
        }
    }
    return talks;
}

}  // namespace Olvo
