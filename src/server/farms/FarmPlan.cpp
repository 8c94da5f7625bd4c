#include "server/farms/FarmPlan.h"

#include <algorithm>
#include <cstdlib>
#include <map>
#include <sstream>

#include "base/Log.h"
#include "rules/Constants.h"
#include "rules/master/MasterDataManager.h"
#include "server/Texts.h"

namespace Olvo::Server {

static constexpr int BLOCK = Constants::FARM_BLOCK_SIZE;
static constexpr int FIELD = 1, HUT = 3, FACTORY = 4;

struct Letter {
    int decoId = 0;
    bool flip = false;
    std::vector<std::string> work;
};

FarmPlan::FarmPlan(Account& account, int64_t now)
    : account(account), now(now), taken(GRID * GRID), closed(GRID * GRID) {
    const auto cover = [](std::vector<bool>& cells, int x, int y, int size, bool value) {
        for (int i = 0; i < size * size; i++) cells[size_t((y + i / size) * GRID + x + i % size)] = value;
    };
    for (const Master::Expansion* block : MasterDataManager::Expansion.GetValues())
        cover(closed, block->id % 1000, block->id / 1000 % 1000, BLOCK, true);
    for (int id : account.farm->farmData->expansion) cover(closed, id % 1000, id / 1000 % 1000, BLOCK, false);
    for (const auto& tile : account.farm->farmData->tiles)
        if (const Master::Deco* deco = MasterDataManager::Deco.FindById(tile->decoId))
            cover(taken, tile->x, tile->y, deco->size, true);
}

void FarmPlan::Open(int expansionId) {
    account.farm->farmData->expansion.push_back(expansionId);
    for (int i = 0; i < BLOCK * BLOCK; i++)
        closed[size_t((expansionId / 1000 % 1000 + i / BLOCK) * GRID + expansionId % 1000 + i % BLOCK)] = false;
}

bool FarmPlan::IsHome(const Account& account, int charaId) {
    const Master::Expansion* land = MasterDataManager::Expansion.FindByCharaId(charaId);
    const List<int32_t>& open = account.farm->farmData->expansion;
    return land && std::find(open.begin(), open.end(), land->id) != open.end();
}

bool FarmPlan::IsFree(int x, int y, int size) const {
    if (x < 0 || y < 0 || x + size > GRID || y + size > GRID) return false;
    for (int i = 0; i < size * size; i++) {
        const size_t cell = size_t((y + i / size) * GRID + x + i % size);
        if (taken[cell] || closed[cell]) return false;
    }
    return true;
}

int FarmPlan::NextFacility(int decoId) const {
    for (const Master::Facility* facility : MasterDataManager::Facility.GetByDecoId(decoId))
        if (!account.farm->facilityList->facilities.Has(facility->id)) return facility->id;
    return 0;
}

UserData::FacilityData FarmPlan::Built(int facilityId) const {
    UserData::FacilityData facility;
    facility.buildCompleted = true;
    facility.buildStartTime = facility.buildEndTime = now;
    facility.slots = List<Rec<UserData::FacilitySlotData>>::Empty();
    const Master::Facility* row = MasterDataManager::Facility.FindById(facilityId);
    if (!row || row->type == FIELD) return facility;
    const char* setting = row->type == HUT ? "prod_initial_animal_slot" : "prod_initial_reserved_slot";
    for (int i = MasterDataManager::Setting.GetIntValue(setting); i > 0; i--)
        facility.slots.push_back(Rec<UserData::FacilitySlotData>::New());
    return facility;
}

bool FarmPlan::Put(int decoId, int x, int y, bool flip) {
    const Master::Deco* deco = MasterDataManager::Deco.FindById(decoId);
    if (!deco || !IsFree(x, y, deco->size)) {
        Log::Warning("The decoration ", decoId, " does not fit at ", x, ", ", y);
        return false;
    }
    auto tile = Rec<UserData::TileData>::New(UserData::TileData{x, y, decoId, flip, 0});
    if (deco->facilityType) {
        tile->facilityId = NextFacility(decoId);
        if (!tile->facilityId) {
            Log::Warning("There are no more facilities ", decoId);
            return false;
        }
        account.farm->facilityList->facilities[tile->facilityId] =
            Rec<UserData::FacilityData>::New(Built(tile->facilityId));
    }
    account.farm->farmData->tiles.push_back(tile);
    account.farm->decoList->ownDecos[decoId]++;
    for (int i = 0; i < deco->size * deco->size; i++)
        taken[size_t((y + i / deco->size) * GRID + x + i % deco->size)] = true;
    return true;
}

// "100000:40" is 40 % done, "400000!" waits to be collected.
void FarmPlan::Work(UserData::FacilityData& facility, int facilityType, const std::string& word) const {
    const int itemId = std::atoi(word.c_str());
    const Master::Item* item = MasterDataManager::Item.FindById(itemId);
    if (!item) return;
    if (word.back() == '!') {
        facility.showcases.push_back(itemId);
        return;
    }
    const size_t colon = word.find(':');
    const int64_t done = colon == std::string::npos ? 0 : std::atoi(word.c_str() + colon + 1);
    const int64_t length = int64_t(item->time) * 1000;
    int64_t start = now - length * done / 100;
    if (facilityType == FIELD) {
        facility.cropId = itemId;
        facility.cropStartTime = start;
        facility.cropEndTime = start + length;
        return;
    }
    for (const auto& slot : facility.slots) {
        if (slot->itemId) {
            if (facilityType == FACTORY) start = slot->endTime;  // one after the other
            continue;
        }
        *slot = {itemId, start, start + length};
        return;
    }
}

bool FarmPlan::Load(const std::string& name) {
    const auto text = Texts::ReadContent("server/farms/" + name + ".txt");
    if (!text) {
        Log::Warning("There is no plan of the farm ", name);
        return false;
    }
    std::map<char, Letter> letters;
    std::istringstream lines(*text);
    std::string line;
    int left = -1, y = 0;
    bool isGood = true;
    while (std::getline(lines, line)) {
        if (left >= 0) {
            for (int x = 0; x < int(line.size()); x++) {
                const auto found = letters.find(line[size_t(x)]);
                if (found == letters.end()) continue;
                const Letter& letter = found->second;
                if (!Put(letter.decoId, left + x, y, letter.flip)) {
                    isGood = false;
                    continue;
                }
                const UserData::TileData& tile = *account.farm->farmData->tiles.back();
                const Master::Facility* row =
                    tile.facilityId ? MasterDataManager::Facility.FindById(tile.facilityId) : nullptr;
                if (!row) continue;
                for (const std::string& word : letter.work)
                    Work(*account.farm->facilityList->facilities[row->id], row->type, word);
            }
            y++;
            continue;
        }
        std::istringstream words(line);
        std::string first, word;
        if (!(words >> first) || first == "#") continue;
        if (first == "map") {
            words >> left >> y;
        } else if (first == "open") {
            while (words >> word) Open(std::atoi(word.c_str()));
        } else {
            Letter& letter = letters[first[0]];
            words >> letter.decoId;
            while (words >> word) {
                if (word == "flip") letter.flip = true;
                else letter.work.push_back(word);
            }
        }
    }
    return isGood;
}

}  // namespace Olvo::Server
