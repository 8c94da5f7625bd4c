#include "rules/net/UpdatedStatus.h"

#include <algorithm>

#include "base/HashUtil.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/FarmService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/net/TraceLog.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/records/PresentType.h"

namespace Olvo {

static int CountStoredDeco(int decoId) {
    return DecoListService::CountDeco(decoId) - FarmService::CountFarmDeco(decoId);
}

void UpdatedStatus::Ids::Add(PresentType type, int targetId) {
    switch (type) {
        case PresentType::ITEM: items.push_back(targetId); break;
        case PresentType::DECO: decos.push_back(targetId); break;
        case PresentType::PROFILE_ICON: profileIcons.push_back(targetId); break;
        case PresentType::RECIPE: recipes.push_back(targetId); break;
        case PresentType::NICKNAME: nicknames.push_back(targetId); break;
        case PresentType::COSTUME: costumes.push_back(targetId); break;
        default: break;
    }
}

static std::string Join(std::vector<int> ids, int (*count)(int) = nullptr) {
    std::sort(ids.begin(), ids.end());
    ids.erase(std::unique(ids.begin(), ids.end()), ids.end());
    std::string text;
    for (const int id : ids) {
        if (!text.empty()) text += ',';
        text += std::to_string(id);
        if (count) text += TextOf(':', count(id));
    }
    return text;
}

std::string UpdatedStatus::Create(const Ids& ids) {
    return TextOf("xp=", CoreDataService::GetXp(), "|jewel=", CoreDataService::GetJewel(),
                  "|coin=", CoreDataService::GetCoin(), "|items=", Join(ids.items, &ItemListService::CountItem),
                  "|decos=", Join(ids.decos, &CountStoredDeco), "|profileIcons=", Join(ids.profileIcons),
                  "|recipes=", Join(ids.recipes, &RecipeListService::CountRecipe), "|nicknames=", Join(ids.nicknames),
                  "|costumes=", Join(ids.costumes));
}

std::string UpdatedStatus::CreateHash(const std::string& data) {
    const std::string hash = HashUtil::CreateMD5(data);
    TraceLog("updateStatusRow.data=", data);
    TraceLog("hash=", hash);
    return hash;
}

}  // namespace Olvo
