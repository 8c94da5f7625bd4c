/*
 * Holds the costumes a player owns, wears and has not seen yet, as lists of ids that arrive with
 * the user data. Adding a costume changes the lists at once, while changing clothes and clearing
 * the new marks wait for the server's reply. Lookups per character start from the master data and
 * are filtered by these lists.
 */
#include "rules/collections/CostumeListService.h"

#include <algorithm>

#include "rules/Services.h"
#include "rules/api/CollectionMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/MaxDirectory.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct CostumeListState {
    Rec<UserData::CostumeList> entity = Rec<UserData::CostumeList>::New();
};
ServiceState<CostumeListState> costumeListState;

Receives<UserData::UserData1> receiveCostumeList(UserData1Place::COSTUMES, [](UserData::UserData1& data) {
    costumeListState->entity = data.costumeList;
});

// Only costumes found in the master data can come out, in the order it gives them. An owned id
// without a master record is left out.
CostumeListService::Costumes Select(int characterId, bool (*wanted)(int costumeId)) {
    CostumeListService::Costumes costumes = MasterDataManager::Costume.GetCostumeByCharaId(characterId);
    std::erase_if(costumes, [wanted](const Master::Costume* costume) { return !wanted(costume->id); });
    return costumes;
}

}  // namespace

bool CostumeListService::HasCostume(int costumeId) { return costumeListState->entity->ownCostumes.Has(costumeId); }
bool CostumeListService::IsNew(int costumeId) { return costumeListState->entity->newCostumes.Has(costumeId); }
bool CostumeListService::IsSelected(int costumeId) { return costumeListState->entity->selectedCostumes.Has(costumeId); }

int CostumeListService::CountAdditionalAll() {
    const List<int32_t>& own = costumeListState->entity->ownCostumes;
    return int(std::count_if(own.begin(), own.end(), [](int id) {
        const Master::Costume* costume = MasterDataManager::Costume.FindById(id);
        // Group 1 and ids without a master record don't count: of 6 owned, with 2 in group 1 and 1
        // unknown, 3 remain.
        return costume && costume->groupId != 1;
    }));
}

bool CostumeListService::AddCostume(int costumeId, OptionalPosition screenPosition, OnReceivedPresentData onConverted) {
    if (HasCostume(costumeId)) {
        const int xp = MaxDirectory::COSTUME_TO_XP();
        CoreDataService::AddXp(xp, screenPosition);
        if (onConverted) onConverted(PresentType::XP, 0, xp);
        return false;
    }
    // Both lists are filled before the event is raised, so listeners already find the costume
    // owned and new. The count sent below includes it too.
    costumeListState->entity->newCostumes.push_back(costumeId);
    costumeListState->entity->ownCostumes.push_back(costumeId);
    OnCostumeAdded.Raise(costumeId, screenPosition);
    AttributionManager::SendGetCostumeCountEvent(CountAdditionalAll());
    return true;
}

CostumeListService::Costumes CostumeListService::GetOwnCharacterCostume(int characterId) {
    return Select(characterId, &HasCostume);
}

CostumeListService::Costumes CostumeListService::GetSelectedCharacterCostume(int characterId) {
    return Select(characterId, &IsSelected);
}

void CostumeListService::SetCostume(int characterId, const List<int32_t>& costumeIds, std::function<void()> onExcuted) {
    Net::Api::CostumeUpdateApi api;
    api.costumeIds = costumeIds;
    ApiHandler::SendQueue(
        api,
        [=] {
            List<int32_t>& worn = costumeListState->entity->selectedCostumes;
            std::erase_if(worn, [characterId](int id) {
                const Master::Costume* costume = MasterDataManager::Costume.FindById(id);
                return costume && costume->charaId == characterId;
            });
            worn.insert(worn.end(), costumeIds.begin(), costumeIds.end());
            if (onExcuted) onExcuted();
        },
        Blocker::SHOWN);
}

void CostumeListService::DeleteNewIcon() {
    // A copy, so that only the marks sent are cleared: if 5 and 6 were sent and 7 is added before
    // the reply, 7 stays new.
    const List<int32_t> seen = costumeListState->entity->newCostumes;
    if (seen.empty()) return;
    Net::Api::CostumeCheckApi api;
    api.costumeIds = seen;
    ApiHandler::SendQueue(
        api, [seen] { std::erase_if(costumeListState->entity->newCostumes, [&](int id) { return seen.Has(id); }); });
}

}  // namespace Olvo
