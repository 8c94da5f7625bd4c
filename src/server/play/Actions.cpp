// The small actions that travel in batches, played again in their order.

#include "server/play/Actions.h"

#include <algorithm>

#include "base/Json.h"
#include "base/Log.h"
#include "rules/api/AllMessages.h"
#include "rules/collections/AlbumListService.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/DecoPopupService.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/SellItemService.h"
#include "rules/work/AnimalProductionService.h"
#include "rules/work/DecoBonusService.h"
#include "rules/work/FacilityService.h"
#include "rules/work/FieldService.h"
#include "rules/work/ReservedProductionService.h"
#include "server/offers/Bonuses.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

// --- What the game doesn't offer, so its services don't ask ---

static bool CanPlace(int decoId) {
    // A decoration may be placed if more are owned than stand on the farm. Otherwise it must be
    // craftable now and not limited.
    const Master::Deco* deco = MasterDataManager::Deco.FindById(decoId);
    return deco && (FarmService::CountFarmDeco(decoId) < DecoListService::CountDeco(decoId) ||
                    (!deco->limited && DecoPopupService::CanCraftCountRecipe(*deco).first));
}

static bool CanStore(int x, int y) {
    return std::ranges::any_of(FarmService::GetTileData(), [=](const auto& tile) {
        // The position must be the one the tile is recorded under. A tile elsewhere or an unknown
        // decoration yields null and does not count.
        const Master::Deco* deco =
            tile->x == x && tile->y == y ? MasterDataManager::Deco.FindById(tile->decoId) : nullptr;
        return deco && deco->boxFlag;
    });
}

static bool CanMake(int facilityId, int itemId) {
    // The item must belong to the same decoration as the facility and be unlocked at the present
    // level. Unknown ids give null rows and are refused here, before a service sees them.
    const Master::Facility* facility = MasterDataManager::Facility.FindById(facilityId);
    const Master::Item* item = MasterDataManager::Item.FindById(itemId);
    return facility && item && item->decoId == facility->decoId && item->unlockLv <= CoreDataService::GetLevel();
}

// --- The farm ---

template <class Action>
static void PutDown(int decoId, const Action& action) {
    // Works for actions with x, y and flip. Without room nothing is added and nothing is sent,
    // which PlayAndCompare then notices by the empty list.
    if (FarmService::HasRoom(decoId, action.x, action.y)) FarmService::Add(action.x, action.y, decoId, action.flip);
}

static void Play(Player&, const DecoCreatePutAction& action) {
    if (CanPlace(action.decoId)) PutDown(action.decoId, action);
}
static void Play(Player&, const DecoPutAction& action) {
    if (CanPlace(action.decoId)) PutDown(action.decoId, action);
}
static void Play(Player&, const DecoStoreAction& action) {
    if (CanStore(action.x, action.y)) FarmService::Remove(action.x, action.y);
}

static void Play(Player&, const DecoMoveAction& action) {
    // The room is asked for as a move, with the old position, because the decoration still stands
    // there.
    if (FarmService::HasRoomToMove(action.previousX, action.previousY, action.currentX, action.currentY))
        FarmService::Move(action.previousX, action.previousY, action.currentX, action.currentY, action.flip);
}

static void Play(Player&, const FieldPutAction& action) {
    // The action names a facility, but the farm holds decorations, so the id is translated first.
    const Master::Facility* field = MasterDataManager::Facility.FindById(action.facilityId);
    if (field) PutDown(field->decoId, action);
}

// --- Fields ---

static void Play(Player&, const PlantCreateAction& action) {
    if (CanMake(action.facilityId, action.itemId)) FieldService::Plant(action.facilityId, action.itemId);
}
static void Play(Player&, const PlantHarvestAction& action) {
    // IsOver grants a second of leeway, so a harvest that the game allowed at the very edge is not
    // turned down here.
    if (Player::IsOver(FacilityService::GetFacility(action.facilityId)->cropEndTime))
        FieldService::Harvest(action.facilityId);
}
static void Play(Player&, const PlantShortenAction& action) { FieldService::ShortenGrowth(action.facilityId); }

// --- Huts: each makes one thing ---

static void Play(Player&, const AnimalStartAction& action) {
    const Master::Facility* hut = MasterDataManager::Facility.FindById(action.facilityId);
    // An unknown hut gets an empty list, so it leaves by the same return as a hut without
    // products.
    const auto products = hut ? MasterDataManager::Item.FindByDecoId(hut->decoId) : Master::Rows<Master::Item>();
    if (products.empty()) return;
    // The first product of the hut's decoration is the one it makes. The slots are started one by
    // one in the order the client gave.
    for (int32_t index : action.slotIndexes) AnimalProductionService::Start(action.facilityId, products[0]->id, index);
}

static void Play(Player&, const AnimalShortenAction& action) {
    AnimalProductionService::Shorten(action.facilityId, action.slotIndex);
}

// A gesture begins with its first product, and boosts are judged then.
static void Play(Player& player, const AnimalAcquireAction& action) {
    // The collector must be made while the clock stands at the start of the gesture. Setting the
    // later time first would judge the boosts at the wrong moment.
    player.SetTime(action.startedAt);
    AnimalProductionService::GetData(action.facilityId);
    auto collector = AnimalProductionService::CreateItemCollector(action.facilityId);
    for (int i = 0; i < action.count; i++) {
        // The first refusal ends the gesture, but what was added before it is still completed
        // below.
        if (!collector.Add(i)) break;
        // With a count of 3, product 0 is added at startedAt, and products 1 and 2 at acquiredAt.
        // Complete then also runs at acquiredAt.
        player.SetTime(action.acquiredAt);
        if (i == 0) AnimalProductionService::GetData(action.facilityId);  // what was finished meanwhile
    }
    collector.Complete();
}

// --- Workshops ---

static void Play(Player&, const FactoryStartAction& action) {
    if (CanMake(action.facilityId, action.itemId)) ReservedProductionService::Start(action.facilityId, action.itemId);
}

static void Play(Player&, const FactoryShortenAction& action) { ReservedProductionService::Shorten(action.facilityId); }

static void Play(Player& player, const FactoryAcquireAction& action) {
    const Master::Facility* workshop = MasterDataManager::Facility.FindById(action.facilityId);
    if (!workshop) return;
    // The clock moves three times: to the end, so that GetData works with the time of acquiring,
    // back to the start for making the collector and adding to it, and to the end again for
    // completing. Unlike in a hut, all additions happen at startedAt.
    player.SetTime(action.acquiredAt);
    ReservedProductionService::GetData(action.facilityId);
    player.SetTime(action.startedAt);
    auto collector = ReservedProductionService::CreateItemCollector(workshop->decoId, action.facilityId);
    for (int32_t index : action.showcaseIndexes) collector.Add(index);
    player.SetTime(action.acquiredAt);
    collector.Complete();
}

// --- The store-room and what was looked at ---

static void Play(Player&, const ItemSellAction& action) {
    for (const auto& [itemId, count] : action.soldItems) {
        const Master::Item* item = MasterDataManager::Item.FindById(itemId);
        // The stock is counted anew for each entry, so an item listed twice is measured the second
        // time against what is held then. Zero and negative counts are passed over, and the other
        // entries still go on.
        if (item && count > 0 && count <= ItemListService::CountItem(itemId)) SellItemService(*item).SellItem(count);
    }
}

static void Play(Player&, const AlbumCheckAction& action) {
    for (int32_t id : action.albumIds) AlbumListService::Check(id);
}

static void Play(Player&, const DecoCheckAction& action) {
    for (int32_t id : action.decoIds) DecoListService::CheckDeco(id);
}

// --- All of them ---

// The moment at which the player did it; the action's own `t` is that of its sending, a little later.
template <class Action>
static int64_t MomentOf(const Action& action) {
    // Which fields exist is settled at compile time for each action type. If several do, the last
    // one in this list wins. A plantedAt of 5000 with t at 5300 gives 5000, while a missing or
    // zero time falls back to t. Actions that carry startedAt and acquiredAt begin with t here and
    // set the clock themselves.
    int64_t moment = 0;
    if constexpr (requires { action.plantedAt; }) moment = action.plantedAt;
    if constexpr (requires { action.harvestedAt; }) moment = action.harvestedAt;
    if constexpr (requires { action.shortenedAt; }) moment = action.shortenedAt;
    if constexpr (requires { action.productionStratTime; }) moment = action.productionStratTime;
    return moment > 0 ? moment : action.t;
}

// The game learns of another week's bonus only with its next sync. So the action says whether one counted, and the
// work ends at the same moment on both sides.
static void ReckonWithBonus(bool isDecoBonusActive) {
    // DecoBonusAt reads the clock, so SetTime must come before this. Null leaves the services
    // without a bonus, even if the calendar has one.
    DecoBonusService::UpdateData(
        isDecoBonusActive ? Rec<UserData::DecoBonusData>::New(Bonuses::DecoBonusAt(Clock::DeviceNow())) : nullptr);
}

// Played again, the service makes an action of its own, with its own digest of the resulting state. Both digests must
// be equal.
template <class Action>
static void PlayAndCompare(Player& player, const Action& action, const std::string& text) {
    // The order counts: the clock first, since the bonus depends on it, then the bonus, since
    // production times depend on it, and only then the action.
    player.SetTime(MomentOf(action));
    if constexpr (requires { action.isDecoBonusActive; }) ReckonWithBonus(action.isDecoBonusActive);
    // What an earlier action left here could otherwise pass for the result of this one.
    player.sent.clear();
    Play(player, action);
    // A refused action sends nothing, or something of another type last. It is logged and not
    // compared, and PlayAction still returns true because the type was known.
    if (player.sent.empty() || player.sent.back().type != action.type) {
        Log::Warning("The user ", player.account.userId, " cannot have done this: ", action.type, " ", text);
        return;
    }
    if constexpr (requires { action.updatedStatus; }) {
        // The service's own action arrives as JSON too, so it is read back into the same type to
        // get at its digest.
        const Rec<Action> mine = JsonUtil::ToObject<Action>(player.sent.back().action);
        player.Compare(action.updatedStatus, mine->updatedStatus, action.type);
    }
}

bool PlayAction(Player& player, const BatchActionValue& value) {
    bool isKnown = false;
    // Each known type is tried by the type string of a default-made action. ForEach goes on
    // through the rest after a match, so isKnown makes the remaining calls return at once.
    AllBatchActions::ForEach([&]<class Action>() {
        if (isKnown || value.type != Action().type) return;
        const Rec<Action> action = JsonUtil::ToObject<Action>(value.action);
        // Text that cannot be read as this action leaves isKnown false, so the caller hears the
        // same as for an unknown type.
        if (!action) return;
        isKnown = true;
        PlayAndCompare(player, *action, value.action);
    });
    return isKnown;
}

}  // namespace Olvo::Server
