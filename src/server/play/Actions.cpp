// The small actions that travel in batches, played again in their order.

#include "base/Json.h"
#include "base/Log.h"
#include "rules/api/AllMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/production/SpecialItemService.h"
#include "server/play/Actions.h"
#include "server/play/Player.h"
#include "server/play/Workshops.h"

namespace Olvo::Server {

using namespace Net::Api;
using UserData::FacilityData;
using UserData::TileData;
using AddXPType = CoreDataService::AddXPType;
using SpecialItemId = SpecialItemService::SpecialItemId;

static Rec<FacilityData> FindFacility(Player& player, int facilityId) {
    return player.account.farm->facilityList->facilities.Get(facilityId);
}

// --- The farm ---

static auto FindTile(Player& player, int x, int y) {
    auto& tiles = player.account.farm->farmData->tiles;
    return std::find_if(tiles.begin(), tiles.end(), [=](const auto& tile) { return tile->x == x && tile->y == y; });
}

static void PutTile(Player& player, const TileData& tile) {
    player.account.farm->farmData->tiles.push_back(Rec<TileData>::New(tile));
    player.touched.decos.push_back(tile.decoId);
}

static bool Play(Player& player, const DecoCreatePutAction& action) {
    const Master::Deco* deco = MasterDataManager::Deco.FindById(action.decoId);
    if (!deco) return false;
    player.PayJewelOrCoin(deco->priceJewel, deco->priceCoin);
    player.account.farm->decoList->ownDecos[action.decoId]++;
    PutTile(player, {action.x, action.y, action.decoId, action.flip, 0});
    player.Progress(QuestType::CRAFT, 1);
    return true;
}

static bool Play(Player& player, const DecoPutAction& action) {
    if (!MasterDataManager::Deco.FindById(action.decoId)) return false;
    PutTile(player, {action.x, action.y, action.decoId, action.flip, 0});
    return true;
}

static bool Play(Player& player, const DecoMoveAction& action) {
    const auto tile = FindTile(player, action.previousX, action.previousY);
    if (tile == player.account.farm->farmData->tiles.end()) return false;
    (*tile)->x = action.currentX;
    (*tile)->y = action.currentY;
    (*tile)->flip = action.flip;
    player.Progress(QuestType::MOVE_DECO, 1);
    return true;
}

static bool Play(Player& player, const DecoStoreAction& action) {
    const auto tile = FindTile(player, action.x, action.y);
    if (tile == player.account.farm->farmData->tiles.end()) return false;
    player.touched.decos.push_back((*tile)->decoId);
    player.account.farm->farmData->tiles.erase(tile);
    return true;
}

static bool Play(Player& player, const FieldPutAction& action) {
    const Master::Facility* field = MasterDataManager::Facility.FindById(action.facilityId);
    if (!field || FindFacility(player, action.facilityId)) return false;
    player.PayJewelOrCoin(field->priceJewel, field->priceCoin);
    auto facility = Rec<FacilityData>::New();
    facility->slots = List<Rec<UserData::FacilitySlotData>>::Empty();
    player.account.farm->facilityList->facilities[field->id] = facility;
    player.account.farm->decoList->ownDecos[field->decoId]++;
    PutTile(player, {action.x, action.y, field->decoId, action.flip, field->id});
    return true;
}

// --- Fields ---

static bool Play(Player& player, const PlantCreateAction& action) {
    const Rec<FacilityData> field = FindFacility(player, action.facilityId);
    const Master::Item* crop = MasterDataManager::Item.FindById(action.itemId);
    if (!field || !crop) return false;
    player.Pay(crop->coinCost);
    field->cropId = crop->id;
    field->cropStartTime = action.plantedAt;
    field->cropEndTime = action.plantedAt + Workshops::ProductionTime(player.account, *crop, action.plantedAt, false);
    return true;
}

static bool Play(Player& player, const PlantHarvestAction& action) {
    const Rec<FacilityData> field = FindFacility(player, action.facilityId);
    const Master::Item* crop = MasterDataManager::Item.FindById(action.itemId);
    if (!field || !crop || field->cropId != action.itemId) return false;
    const int amount = SpecialItemService::IsUseItem(SpecialItemId::INCREMENT_CROPS_HAVEST, action.harvestedAt) ? 2 : 1;
    player.AddItem(crop->id, amount);
    player.AddXp(crop->xp, action.harvestedAt, AddXPType::CROP);
    field->cropId = -1;
    field->cropStartTime = field->cropEndTime = 0;
    player.Progress(QuestType::ITEM, amount, crop->id);
    return true;
}

static bool Play(Player& player, const PlantShortenAction& action) {
    const Rec<FacilityData> field = FindFacility(player, action.facilityId);
    if (!field) return false;
    player.SetTime(action.shortenedAt);
    player.PayWait(field->cropEndTime);
    field->cropEndTime = action.shortenedAt;
    return true;
}

// --- Huts ---

static const Master::Item* ProductOf(int hutId) {
    const Master::Facility* hut = MasterDataManager::Facility.FindById(hutId);
    const auto products = hut ? MasterDataManager::Item.FindByDecoId(hut->decoId) : Master::Rows<Master::Item>();
    return products.empty() ? nullptr : products[0];
}

static void PayMaterials(Player& player, const Master::Item& item) {
    if (const auto* materials = MasterDataManager::Item.GetMaterials(item.id)) player.Pay(0, *materials);
}

static bool Play(Player& player, const AnimalStartAction& action) {
    const Rec<FacilityData> hut = FindFacility(player, action.facilityId);
    const Master::Item* product = ProductOf(action.facilityId);
    if (!hut || !product) return false;
    Workshops::Finish(*hut, action.productionStratTime, false);
    for (int32_t index : action.slotIndexes) {
        if (index < 0 || size_t(index) >= hut->slots.size()) return false;
        PayMaterials(player, *product);
        const int64_t length = Workshops::ProductionTime(player.account, *product, action.productionStratTime, false);
        *hut->slots[size_t(index)] = {product->id, action.productionStratTime, action.productionStratTime + length};
    }
    return true;
}

static bool Play(Player& player, const AnimalAcquireAction& action) {
    const Rec<FacilityData> hut = FindFacility(player, action.facilityId);
    if (!hut) return false;
    Workshops::Finish(*hut, action.acquiredAt, false);
    const int amount = SpecialItemService::IsUseItem(SpecialItemId::INCREMENT_ANIMAL_ACQUIRE, action.startedAt) ? 2 : 1;
    for (int i = 0; i < action.count; i++) {
        if (hut->showcases.empty()) return false;
        const Master::Item* product = MasterDataManager::Item.FindById(hut->showcases.front());
        hut->showcases.erase(hut->showcases.begin());
        if (!product) continue;
        player.AddItem(product->id, amount);
        player.AddXp(product->xp, action.startedAt, AddXPType::ANIMAL);
        player.Progress(QuestType::ITEM, amount, product->id);
    }
    return true;
}

static bool Play(Player& player, const AnimalShortenAction& action) {
    const Rec<FacilityData> hut = FindFacility(player, action.facilityId);
    if (!hut || action.slotIndex < 0 || size_t(action.slotIndex) >= hut->slots.size()) return false;
    UserData::FacilitySlotData& slot = *hut->slots[size_t(action.slotIndex)];
    player.SetTime(action.shortenedAt);
    player.PayWait(slot.endTime);
    slot.endTime = std::min(slot.endTime, action.shortenedAt);
    return true;
}

// --- Workshops ---

static bool Play(Player& player, const FactoryStartAction& action) {
    const Rec<FacilityData> workshop = FindFacility(player, action.facilityId);
    const Master::Item* product = MasterDataManager::Item.FindById(action.itemId);
    if (!workshop || !product) return false;
    PayMaterials(player, *product);
    return Workshops::Queue(player.account, *workshop, *product, action.productionStratTime);
}

static bool Play(Player& player, const FactoryAcquireAction& action) {
    const Rec<FacilityData> workshop = FindFacility(player, action.facilityId);
    const Master::Facility* row = MasterDataManager::Facility.FindById(action.facilityId);
    if (!workshop || !row) return false;
    Workshops::Finish(*workshop, action.acquiredAt, true);
    for (int32_t index : action.showcaseIndexes) {
        if (index < 0 || size_t(index) >= workshop->showcases.size()) return false;
        const Master::Item* product = MasterDataManager::Item.FindById(workshop->showcases[size_t(index)]);
        workshop->showcases.erase(workshop->showcases.begin() + index);
        if (!product) continue;
        player.AddItem(product->id, 1);
        player.AddXp(product->xp, action.startedAt, AddXPType::KITCHEN, row->decoId);
        player.Progress(QuestType::ITEM, 1, product->id);
    }
    player.account.offers->visitorEventData->status->point += std::max(0, action.visitorEventPoint);
    return true;
}

static bool Play(Player& player, const FactoryShortenAction& action) {
    const Rec<FacilityData> workshop = FindFacility(player, action.facilityId);
    if (!workshop) return false;
    player.SetTime(action.shortenedAt);
    for (size_t i = 0; i < workshop->slots.size(); i++) {
        if (workshop->slots[i]->endTime < action.shortenedAt) continue;
        player.PayWait(workshop->slots[i]->endTime);
        Workshops::Advance(*workshop, i, action.shortenedAt);
        return true;
    }
    return false;
}

// --- The store-room and what was looked at ---

static bool Play(Player& player, const ItemSellAction& action) {
    for (const auto& [itemId, count] : action.soldItems) {
        const Master::Item* item = MasterDataManager::Item.FindById(itemId);
        if (!item || count <= 0) return false;
        if (item->type == Master::ItemManager::SPECIAL_ITEM_TYPE)
            player.AddItem(MasterDataManager::Setting.GetIntValue("train_coupon_item_id"),
                           count * MasterDataManager::Setting.GetIntValue("special_item_coupon"));
        else CoreDataService::AddCoin(count * item->orderCoin);
        player.Pay(0, {{itemId, count}});
    }
    player.Progress(QuestType::SELL_ITEM, 1);
    return true;
}

static void Remember(List<int32_t>& known, const List<int32_t>& seen) {
    for (int32_t id : seen)
        if (std::find(known.begin(), known.end(), id) == known.end()) known.push_back(id);
}

static bool Play(Player& player, const AlbumCheckAction& action) {
    Remember(player.account.farm->albumList->checkedAlbums, action.albumIds);
    return true;
}

static bool Play(Player& player, const DecoCheckAction& action) {
    Remember(player.account.farm->decoList->checkedDecos, action.decoIds);
    return true;
}

// --- All of them ---

bool PlayAction(Player& player, const BatchActionValue& value) {
    bool isKnown = false;
    AllBatchActions::ForEach([&]<class Action>() {
        if (isKnown || value.type != Action().type) return;
        const Rec<Action> action = JsonUtil::ToObject<Action>(value.action);
        if (!action) return;
        isKnown = true;
        player.SetTime(action->t);
        if (!Play(player, *action)) Log::Warning("The user ", player.account.userId, " cannot have done this: ", value.type, " ", value.action);
        if constexpr (requires { action->updatedStatus; }) player.Compare(action->updatedStatus, value.type);
        else player.touched = {};
    });
    return isKnown;
}

}  // namespace Olvo::Server
