/*
 * Keeps the tiles on the player's farm and the opened areas, and passes changes on to the server.
 * farmState is filled from the FARM part of the user data; its count map and area set are derived
 * from the record and have to change along with it. Add checks and pays, then Place updates the
 * tiles and counts and sends the matching request. Plain decorations, fields, moves and removals
 * change locally and go out as batch actions, while a new building or area waits for the server's
 * answer before it is completed.
 */
#include "rules/decos/FarmService.h"

#include <algorithm>
#include <unordered_map>

#include "base/Clock.h"
#include "rules/Constants.h"
#include "rules/Services.h"
#include "rules/api/FarmMessages.h"
#include "rules/api/ProductionMessages.h"
#include "rules/collections/ProfileIconListService.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/DecoPopupService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/Payments.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

using UserData::TileData;

namespace {

// decoMap must match farm->tiles, and expansionSet must match farm->expansion. They save a walk
// through the lists when counting and looking up.
struct FarmState {
    Rec<UserData::FarmData> farm = Rec<UserData::FarmData>::New();
    std::unordered_map<int, int> decoMap;  // placed copies
    std::set<int> expansionSet;
};
ServiceState<FarmState> farmState;

Receives<UserData::UserData1> receiveFarm(UserData1Place::FARM, [](UserData::UserData1& data) {
    farmState->farm = data.farmData;
    // Later loops read the tiles without a null check, so empty records are dropped here, before
    // the copies are counted.
    std::erase_if(farmState->farm->tiles, [](const Rec<TileData>& tile) { return tile.IsNull(); });
    // Without the clearing, a second delivery would add its tiles to the old counts.
    farmState->decoMap.clear();
    for (const Rec<TileData>& tile : farmState->farm->tiles) farmState->decoMap[tile->decoId]++;
    farmState->expansionSet = {farmState->farm->expansion.begin(), farmState->farm->expansion.end()};
});

// Finds a tile by its own corner position only, not by another cell it covers. The result is an
// iterator into tiles, so it is of no use after an element has been added or erased.
auto FindTile(int x, int y) {
    List<Rec<TileData>>& tiles = farmState->farm->tiles;
    const auto found = std::find_if(tiles.begin(), tiles.end(),
                                    [=](const Rec<TileData>& tile) { return tile->x == x && tile->y == y; });
    if (found == tiles.end()) Log::Warning("Nothing stands at ", x, ", ", y);
    return found;
}

// The one that is being moved is not in its own way.
bool IsFreeFor(int decoId, int x, int y, const TileData* moved) {
    // This also proves that the decoration exists, which the next lookup relies on.
    if (!FarmService::IsOnGrid(decoId, x, y)) return false;
    const int size = MasterDataManager::Deco.FindById(decoId)->size;
    const auto meets = [=](int otherX, int otherY, int otherSize) {
        // Two squares meet when they overlap on both axes. A size 2 piece at x 4 covers 4 and 5: a
        // size 3 piece at x 2 covers 2 to 4 and meets it, one at x 1 ends at 3 and does not.
        // Touching edges are fine.
        return otherX < x + size && x - otherSize < otherX && otherY < y + size && y - otherSize < otherY;
    };
    for (const Master::Expansion* closed : FarmService::GetUnexpandedList())
        if (meets(closed->id % 1000, closed->id / 1000 % 1000, Constants::FARM_BLOCK_SIZE)) return false;
    return std::ranges::none_of(farmState->farm->tiles, [&](const Rec<TileData>& tile) {
        const Master::Deco* other = MasterDataManager::Deco.FindById(tile->decoId);
        // A tile whose decoration is not in the master data blocks nothing. The moved tile is
        // recognised by the address of its record.
        return other && &*tile != moved && meets(tile->x, tile->y, other->size);
    });
}

// Serves both put actions, which share these fields. Place changes the counts before it calls
// this, so the status is created after the change.
template <class Action>
void SendPut(const TileData& tile) {
    Action action;
    action.decoId = tile.decoId;
    action.x = tile.x;
    action.y = tile.y;
    action.flip = tile.flip;
    action.updatedStatusRaw = UpdatedStatus::CreateDecos({tile.decoId});
    ApiHandler::BatchUpdate(action);
}

// A field is started locally at once, so onExecuted runs before this returns and does not wait for
// the server.
void PutField(const Rec<TileData>& tile, const Master::Facility& facility,
              const FarmService::OnPlacedTile& onExecuted) {
    const auto data = FacilityService::PutField(facility);
    Net::Api::FieldPutAction action;
    action.x = tile->x;
    action.y = tile->y;
    action.flip = tile->flip;
    action.facilityId = facility.id;
    action.putAt = Clock::DeviceNow();
    action.updatedStatusRaw = UpdatedStatus::CreateDecos({tile->decoId});
    ApiHandler::BatchUpdate(action);
    if (onExecuted) onExecuted(tile, data);
}

void PutBuilding(const Rec<TileData>& tile, const Master::Facility& facility, FarmService::OnPlacedTile onExecuted) {
    Net::Api::ProductionFacilityCreateApi api;
    api.facilityId = facility.id;
    api.flip = tile->flip;
    api.x = tile->x;
    api.y = tile->y;
    api.createdAt = Clock::DeviceNow();
    api.updatedStatusRaw = UpdatedStatus::CreateDecos({tile->decoId});
    ApiHandler::SendQueue(
        api,
        [tile, facility, createdAt = api.createdAt, onExecuted = std::move(onExecuted)] {
            const auto data = FacilityService::StartBuild(facility, createdAt);
            if (onExecuted) onExecuted(tile, data);
        },
        Blocker::SHOWN);
}

// A stored copy raises only the placed count, so the stock falls by one. A new one raises placed
// and owned together: 3 owned and 3 placed become 4 and 4, and the stock stays at 0.
void Place(const Rec<TileData>& tile, const Master::Facility* facility, bool fromStock,
           const FarmService::OnPlacedTile& onExecuted) {
    farmState->farm->tiles.push_back(tile);
    farmState->decoMap[tile->decoId]++;
    if (!fromStock) DecoListService::AddDecoOnFarm(tile->decoId);
    if (facility) {
        const bool field = FacilityService::GetFacilityType(facility->id) == FacilityService::TYPE_FIELD;
        return field ? PutField(tile, *facility, onExecuted) : PutBuilding(tile, *facility, onExecuted);
    }
    if (fromStock) SendPut<Net::Api::DecoPutAction>(*tile);
    else {
        SendPut<Net::Api::DecoCreatePutAction>(*tile);
        // Only a newly made decoration without a facility counts as crafting.
        AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::CRAFT);
    }
    if (onExecuted) onExecuted(tile, nullptr);
}

}  // namespace

const List<Rec<TileData>>& FarmService::GetTileData() { return farmState->farm->tiles; }

int FarmService::CountFarmDeco(int decoId) {
    // Uses find because the index operator would insert an entry for each kind asked about.
    const auto found = farmState->decoMap.find(decoId);
    return found == farmState->decoMap.end() ? 0 : found->second;
}

bool FarmService::IsOnGrid(int decoId, int x, int y) {
    const Master::Deco* deco = MasterDataManager::Deco.FindById(decoId);
    // The whole piece has to fit: on a grid of 40, size 3 may start at 0 to 37. An unknown
    // decoration is never on the grid.
    return deco && std::min(x, y) >= 0 && std::max(x, y) <= Constants::FARM_GRID_COUNT - deco->size;
}

bool FarmService::HasRoom(int decoId, int x, int y) { return IsFreeFor(decoId, x, y, nullptr); }

bool FarmService::HasRoomToMove(int orgX, int orgY, int newX, int newY) {
    const auto tile = FindTile(orgX, orgY);
    return tile != farmState->farm->tiles.end() && IsFreeFor((*tile)->decoId, newX, newY, &**tile);
}

// Tests the grid but not whether the cells are free, so HasRoom has to be asked first. True means
// that the checks passed and payment was requested, not that the tile already stands.
bool FarmService::Add(int x, int y, int decoId, bool decoFlip, OnPlacedTile onExecuted) {
    const Master::Deco* deco = MasterDataManager::Deco.FindById(decoId);
    if (!deco || !IsOnGrid(decoId, x, y)) return false;
    const Master::Facility* facility = DecoPopupService::GetUnusedFacility(decoId);
    // A null facility is normal for a plain decoration, but for a field or building it means that
    // none is unlocked and unused.
    if (deco->facilityType != 0 && !facility) return false;
    const int owned = DecoListService::CountDeco(decoId);
    // With 5 owned and 3 placed, a stored one is used for free. With 5 placed a sixth has to be
    // bought, which the next check refuses at a limit of 5. Facilities skip that limit and never
    // come from stock.
    const bool fromStock = !facility && CountFarmDeco(decoId) < owned;
    if (!facility && !fromStock && owned >= DecoListService::GetUpperLimit()) return false;

    int jewel = 0, coin = 0;
    if (facility) {
        jewel = facility->priceJewel;
        coin = facility->priceCoin;
    } else if (!fromStock) {
        jewel = deco->priceJewel;
        coin = deco->priceCoin;
    }
    const auto tile = Rec<TileData>::New(TileData{x, y, decoId, decoFlip, facility ? facility->id : 0});
    // A stored copy takes this path too, with both prices at 0. The tile is added only inside the
    // callback.
    Payments::UseJewelOrCoin(jewel, coin, UiHandler::ItemUseType::NONE,
                             [=] { Place(tile, facility, fromStock, onExecuted); });
    return true;
}

void FarmService::Move(int orgX, int orgY, int newX, int newY, bool newFlip) {
    const auto tile = FindTile(orgX, orgY);
    // Only the grid is tested here; free cells are the matter of HasRoomToMove. The counts stay as
    // they are because the kind does not change.
    if (tile == farmState->farm->tiles.end() || !IsOnGrid((*tile)->decoId, newX, newY)) return;
    (*tile)->x = newX;
    (*tile)->y = newY;
    (*tile)->flip = newFlip;
    Net::Api::DecoMoveAction action;
    action.previousX = orgX;
    action.previousY = orgY;
    action.currentX = newX;
    action.currentY = newY;
    action.flip = newFlip;
    ApiHandler::BatchUpdate(action);
    AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::MOVE_DECO);
}

void FarmService::Remove(int orgX, int orgY, OptionalPosition screenPosition) {
    const auto tile = FindTile(orgX, orgY);
    if (tile == farmState->farm->tiles.end()) return;
    // Copied before the erase, which makes the iterator invalid. The owned count is left alone,
    // and that is what puts the piece back into stock.
    const int decoId = (*tile)->decoId;
    farmState->farm->tiles.erase(tile);
    farmState->decoMap[decoId]--;
    OnDecoRemoved.Raise(decoId, screenPosition);
    Net::Api::DecoStoreAction action;
    action.x = orgX;
    action.y = orgY;
    action.updatedStatusRaw = UpdatedStatus::CreateDecos({decoId});
    ApiHandler::BatchUpdate(action);
}

bool FarmService::Expansion(int expansionId, const Master::Chara* chara, std::function<void()> onExpand,
                            std::function<void()> onApiExecuted) {
    // The price depends on how many areas are open, not on which one is chosen.
    const Master::ExpansionCost* cost = GetCurrentExpansion();
    if (!cost || IsExpanded(expansionId)) return false;
    UiHandler::AllItemCounts price{cost->count, {}};
    if (cost->item > 0) price.items = {{MasterDataManager::Setting.GetIntValue("farm_expansion_item_id"), cost->item}};

    return UiHandler::ExecuteUseItemAction(price, UiHandler::ItemUseType::EXPAND_GARDEN, [=] {
        if (onExpand) onExpand();
        UpdatedStatus::Ids touched;
        for (const ItemCount& item : price.items) touched.items.push_back(item.itemId);
        const int iconId = chara ? chara->iconId : 0;
        // The icon is reported as touched only if AddIcon accepted it, and it has to be added
        // before the status is created.
        if (iconId > 0 && ProfileIconListService::AddIcon(iconId, {})) touched.profileIcons.push_back(iconId);

        Net::Api::FarmExpandApi api(expansionId);
        api.updatedStatusRaw = UpdatedStatus::Create(touched);
        ApiHandler::SendQueue(
            api,
            [=] {
                // The set decides whether the id is new, so the list gets no duplicate. Until this
                // callback runs, the area still counts as closed and the price step stays the
                // same.
                if (farmState->expansionSet.insert(expansionId).second)
                    farmState->farm->expansion.push_back(expansionId);
                if (onApiExecuted) onApiExecuted();
                AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::EXPAND_FARM);
                // Read after the insert, so this is the following price step. The event marks the
                // point where that step asks for items while the one just paid did not.
                const Master::ExpansionCost* next = GetCurrentExpansion();
                if (next && next->item > 0 && price.items.empty()) AttributionManager::SendShovelEvent();
            },
            Blocker::SHOWN);
    });
}

const Master::ExpansionCost* FarmService::GetCurrentExpansion() {
    // Price steps are numbered from 1: with 3 areas open, the row with id 4 applies.
    return MasterDataManager::ExpansionCost.FindById(int(farmState->expansionSet.size()) + 1);
}

std::vector<const Master::Expansion*> FarmService::GetUnexpandedList() {
    return MasterDataManager::Expansion.GetUnexpanded(farmState->expansionSet);
}

bool FarmService::IsExpanded(int expansionId) { return farmState->expansionSet.count(expansionId) != 0; }

bool FarmService::IsUnlockedChara(int charaId) {
    // A character that belongs to no area gives false here.
    const Master::Expansion* area = MasterDataManager::Expansion.FindByCharaId(charaId);
    return area && IsExpanded(area->id);
}

}  // namespace Olvo
