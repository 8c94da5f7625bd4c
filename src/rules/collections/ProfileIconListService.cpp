#include "rules/collections/ProfileIconListService.h"

#include <algorithm>

#include "rules/Services.h"
#include "rules/api/CollectionMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct State {
    Rec<UserData::IconList> entity = Rec<UserData::IconList>::New();
};
ServiceState<State> state;

Receives<UserData::UserData1> receive(UserData1Place::PROFILE_ICONS,
                                      [](UserData::UserData1& data) { state->entity = data.iconList; });

bool Contains(const List<int32_t>& ids, int id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

}  // namespace

const List<int32_t>& ProfileIconListService::GetOwnIcons() { return state->entity->ownIcons; }
const List<int32_t>& ProfileIconListService::GetNewIcons() { return state->entity->newIcons; }
bool ProfileIconListService::HasIcon(int iconId) { return Contains(GetOwnIcons(), iconId); }

bool ProfileIconListService::AddIcon(int iconId, OptionalPosition screenPosition, OnReceivedPresentData onConverted) {
    if (HasIcon(iconId)) {
        const int xp = MasterDataManager::Setting.GetIntValue("profile_icon_to_xp");
        CoreDataService::AddXp(xp, screenPosition);
        if (onConverted) onConverted(PresentType::XP, 0, xp);
        return false;
    }
    state->entity->newIcons.push_back(iconId);
    state->entity->ownIcons.push_back(iconId);
    OnIconAdded.Raise(iconId, screenPosition);
    return true;
}

void ProfileIconListService::DeleteNewIcon(const List<int32_t>& deleteIconIds) {
    Net::Api::IconCheckApi api;
    api.iconIds = deleteIconIds;
    ApiHandler::SendQueue(api, [deleteIconIds] {
        std::erase_if(state->entity->newIcons, [&](int id) { return Contains(deleteIconIds, id); });
    });
}

}  // namespace Olvo
