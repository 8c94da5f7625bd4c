/*
 * Answers whether a character's book entry is open. Visitors depend on the events the player has
 * joined, which come with the user data and grow as events start.
 */
#include "rules/collections/CharaBookService.h"

#include <set>

#include "rules/Services.h"
#include "rules/decos/FarmService.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/MasterRecords.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct CharaBookState {
    std::set<int> joinedEventTypes;
};
ServiceState<CharaBookState> charaBookState;

Receives<UserData::UserData2> receiveCharaBook(UserData2Place::CHARA_BOOK, [](UserData::UserData2& data) {
    // Replaces the set, so events added locally remain only if the data has them too.
    charaBookState->joinedEventTypes =
        std::set<int>(data.participatedVisitorEvent.begin(), data.participatedVisitorEvent.end());
});

AtRulesStart startCharaBook([] { VisitorEventService::OnEventStart.Always(CharaBookService::OnVisitorEventStarted); });

}  // namespace

void CharaBookService::OnVisitorEventStarted(int eventType) { charaBookState->joinedEventTypes.insert(eventType); }

bool CharaBookService::IsUnLocked(const Master::CharaBook& charaBook) {
    if (DEBUG_UNLOCK_ALL) return true;
    // The set is filled with event types, so visitorEventId is compared with those. Expansion
    // characters depend on the farm instead, and all other types are open.
    if (charaBook.charaType == TYPE_VISITOR) return charaBookState->joinedEventTypes.contains(charaBook.visitorEventId);
    return charaBook.charaType != TYPE_EXPANSION || FarmService::IsUnlockedChara(charaBook.charaId);
}

}  // namespace Olvo
