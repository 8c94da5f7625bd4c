/*
 * Holds the nicknames a player owns and those not seen yet, both filled from the user data. A new
 * nickname enters both lists, and one already owned becomes experience instead. Clearing the marks
 * changes only the list of new ones.
 */
#include "rules/collections/NicknameListService.h"

#include <algorithm>

#include "rules/Services.h"
#include "rules/api/CollectionMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/MaxDirectory.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct NicknameListState {
    Rec<UserData::NicknameList> entity = Rec<UserData::NicknameList>::New();
};
ServiceState<NicknameListState> nicknameListState;

Receives<UserData::UserData1> receiveNicknameList(UserData1Place::NICKNAMES, [](UserData::UserData1& data) {
    nicknameListState->entity = data.nicknameList;
});

// Ids that carry no mark are ignored, so it can run twice for the same ids. The list passed in
// must not be newNicknames itself, because it is read while that one is being erased from.
void RemoveNew(const List<int32_t>& seen) {
    std::erase_if(nicknameListState->entity->newNicknames, [&](int id) { return seen.Has(id); });
}

}  // namespace

const List<int32_t>& NicknameListService::GetOwnNicknames() { return nicknameListState->entity->ownNicknames; }
const List<int32_t>& NicknameListService::GetNewNicknames() { return nicknameListState->entity->newNicknames; }
bool NicknameListService::HasNickname(int nicknameId) { return GetOwnNicknames().Has(nicknameId); }

bool NicknameListService::AddNickname(int nicknameId, OptionalPosition screenPosition,
                                      OnReceivedPresentData onConverted) {
    if (HasNickname(nicknameId)) {
        const int xp = MaxDirectory::NICKNAME_TO_XP();
        CoreDataService::AddXp(xp, screenPosition);
        if (onConverted) onConverted(PresentType::XP, 0, xp);
        return false;
    }
    // The lists are filled before the event, so a listener that asks HasNickname gets true.
    nicknameListState->entity->newNicknames.push_back(nicknameId);
    nicknameListState->entity->ownNicknames.push_back(nicknameId);
    OnNicknameAdded.Raise(nicknameId, screenPosition);
    return true;
}

// The marks go at once, not only when the server has answered.
void NicknameListService::DeleteNewNickname(const List<int32_t>& deleteNicknameIds) {
    RemoveNew(deleteNicknameIds);
    Net::Api::NicknameCheckApi api;
    api.nicknameIds = deleteNicknameIds;
    // Runs again because user data that arrives before the reply replaces the lists and may bring
    // the marks back.
    ApiHandler::SendQueue(api, [deleteNicknameIds] { RemoveNew(deleteNicknameIds); });
}

}  // namespace Olvo
