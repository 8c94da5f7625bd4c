#include "rules/collections/CostumeListService.h"

#include <algorithm>

#include "rules/Services.h"
#include "rules/api/CollectionMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct State {
    Rec<UserData::CostumeList> entity = Rec<UserData::CostumeList>::New();
};
ServiceState<State> state;

Receives<UserData::UserData1> receive(UserData1Place::COSTUMES,
                                      [](UserData::UserData1& data) { state->entity = data.costumeList; });

bool Contains(const List<int32_t>& ids, int id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

CostumeListService::Costumes Select(int characterId, bool (*wanted)(int costumeId)) {
    CostumeListService::Costumes costumes = MasterDataManager::Costume.GetCostumeByCharaId(characterId);
    std::erase_if(costumes, [wanted](const Master::Costume* costume) { return !wanted(costume->id); });
    return costumes;
}

}  // namespace

bool CostumeListService::HasCostume(int costumeId) { return Contains(state->entity->ownCostumes, costumeId); }
bool CostumeListService::IsNew(int costumeId) { return Contains(state->entity->newCostumes, costumeId); }
bool CostumeListService::IsSelected(int costumeId) { return Contains(state->entity->selectedCostumes, costumeId); }

int CostumeListService::CountAdditionalAll() {
    const List<int32_t>& own = state->entity->ownCostumes;
    return int(std::count_if(own.begin(), own.end(), [](int id) {
        const Master::Costume* costume = MasterDataManager::Costume.FindById(id);
        return costume && costume->groupId != 1;
    }));
}

bool CostumeListService::AddCostume(int costumeId, OptionalPosition screenPosition, OnReceivedPresentData onConverted) {
    if (HasCostume(costumeId)) {
        const int xp = MasterDataManager::Setting.GetIntValue("costume_to_xp");
        CoreDataService::AddXp(xp, screenPosition);
        if (onConverted) onConverted(PresentType::XP, 0, xp);
        return false;
    }
    state->entity->newCostumes.push_back(costumeId);
    state->entity->ownCostumes.push_back(costumeId);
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
            List<int32_t>& worn = state->entity->selectedCostumes;
            std::erase_if(worn, [characterId](int id) {
                const Master::Costume* costume = MasterDataManager::Costume.FindById(id);
                return costume && costume->charaId == characterId;
            });
            worn.insert(worn.end(), costumeIds.begin(), costumeIds.end());
            if (onExcuted) onExcuted();
        },
        nullptr, true);
}

void CostumeListService::DeleteNewIcon() {
    const List<int32_t> seen = state->entity->newCostumes;
    if (seen.empty()) return;
    Net::Api::CostumeCheckApi api;
    api.costumeIds = seen;
    ApiHandler::SendQueue(
        api, [seen] { std::erase_if(state->entity->newCostumes, [&](int id) { return Contains(seen, id); }); });
}

}  // namespace Olvo
