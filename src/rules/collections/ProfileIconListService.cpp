/*
 * Holds the profile icons a player owns and those not seen yet, both filled from the user data. A
 * new icon enters both lists, and one already owned becomes experience instead. Marks are cleared
 * only by the server's reply, so GetNewIcons still returns them until then.
 */
#include "rules/collections/ProfileIconListService.h"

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

struct ProfileIconListState {
    Rec<UserData::IconList> entity = Rec<UserData::IconList>::New();
};
ServiceState<ProfileIconListState> profileIconListState;

Receives<UserData::UserData1> receiveProfileIconList(UserData1Place::PROFILE_ICONS, [](UserData::UserData1& data) {
    profileIconListState->entity = data.iconList;
});

}  // namespace

const List<int32_t>& ProfileIconListService::GetOwnIcons() { return profileIconListState->entity->ownIcons; }
const List<int32_t>& ProfileIconListService::GetNewIcons() { return profileIconListState->entity->newIcons; }
bool ProfileIconListService::HasIcon(int iconId) { return GetOwnIcons().Has(iconId); }

bool ProfileIconListService::AddIcon(int iconId, OptionalPosition screenPosition, OnReceivedPresentData onConverted) {
    if (HasIcon(iconId)) {
        const int xp = MaxDirectory::PROFILE_ICON_TO_XP();
        // A repeated icon leaves the lists untouched and raises no OnIconAdded; only onConverted,
        // if given, learns the amount.
        CoreDataService::AddXp(xp, screenPosition);
        if (onConverted) onConverted(PresentType::XP, 0, xp);
        return false;
    }
    // Ownership is recorded before the event, so listeners already find the icon in both lists.
    profileIconListState->entity->newIcons.push_back(iconId);
    profileIconListState->entity->ownIcons.push_back(iconId);
    OnIconAdded.Raise(iconId, screenPosition);
    return true;
}

void ProfileIconListService::DeleteNewIcon(const List<int32_t>& deleteIconIds) {
    Net::Api::IconCheckApi api;
    api.iconIds = deleteIconIds;
    // The ids are captured by value for the time until the reply. Icons added meanwhile are not
    // among them and keep their marks.
    ApiHandler::SendQueue(api, [deleteIconIds] {
        std::erase_if(profileIconListState->entity->newIcons, [&](int id) { return deleteIconIds.Has(id); });
    });
}

}  // namespace Olvo
