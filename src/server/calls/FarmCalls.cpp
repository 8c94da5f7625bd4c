// The farm, its buildings, the warehouse, and the batches of small actions.

#include "rules/api/FarmMessages.h"
#include "rules/api/ProductionMessages.h"
#include "rules/master/MasterDataManager.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/play/Actions.h"
#include "server/play/Player.h"
#include "server/play/Workshops.h"

namespace Olvo::Server {

using namespace Net::Api;
using UserData::FacilityData;

// In UTF-8 a letter outside ASCII takes two bytes or more: sixty plain letters fit, but just
// twenty characters of three bytes.
static constexpr size_t MAX_NAME = 60;              // bytes

// --- The farm itself ---

static SessionResponse Expand(Call& call, const FarmExpandApi& request) {
    // A reference into the account, so the push_back further down is what opens the area.
    List<int32_t>& open = call.Mine().farm->farmData->expansion;
    const Master::Expansion* area = MasterDataManager::Expansion.FindById(request.expansionId);
    // The price goes by how many areas are open, not by which one is asked for: with three ids in
    // the list, row 4 applies. Where the table has no such row, nothing more can be opened.
    const Master::ExpansionCost* cost = MasterDataManager::ExpansionCost.FindById(int(open.size()) + 1);
    // These checks stand before the payment, so a refused request costs nothing and an area that
    // is open already is not paid for again.
    if (!area || !cost || std::find(open.begin(), open.end(), request.expansionId) != open.end()) return call.Refuse(400);
    std::vector<ItemCount> tools;
    // A cost row with an item count of 0 asks for no tool, and the list stays empty.
    if (cost->item) tools.push_back({MasterDataManager::Setting.GetIntValue("farm_expansion_item_id"), cost->item});
    call.player->Pay(cost->count, tools);
    // An unlockChara of 0 means that the area brings no character. A character without an icon is
    // passed over by the next line.
    const Master::Chara* chara = area->unlockChara ? MasterDataManager::Chara.FindById(area->unlockChara) : nullptr;
    if (chara && chara->iconId) call.player->Grant(PresentType::PROFILE_ICON, chara->iconId, 1);
    // The size of this list picked the cost row above; adding the id before that lookup would
    // charge the price of the area after this one.
    open.push_back(request.expansionId);
    call.player->Progress(QuestType::EXPAND_FARM, 1);
    return {};
}

static SessionResponse SetPrivate(Call& call, const FarmPrivateApi& request) {
    call.Mine().farm->coreData->isFarmPrivate = request.isPrivate;
    return {};
}

// Names are shown to others: no control characters, and not only blanks.
static SessionResponse Rename(Call& call, const FarmRenameApi& request) {
    // The cast is needed where char is signed: bytes of letters beyond ASCII are negative there
    // and would pass for control characters. A blank is neither shown nor bad, so "My farm" is
    // accepted and three blanks are not.
    const auto isShown = [](char c) { return (unsigned char)c > ' ' && c != 127; };
    const auto isBad = [](char c) { return (unsigned char)c < ' ' || c == 127; };
    const Str& name = request.name;
    // An empty name is refused as well, because none_of holds for an empty range.
    if (name.size() > MAX_NAME || std::none_of(name.begin(), name.end(), isShown) ||
        std::any_of(name.begin(), name.end(), isBad))
        return call.Refuse(400);
    call.Mine().farm->coreData->name = name;
    call.Mine().farm->coreData->nameLang = request.lang;
    // The quest counts an accepted request, even one that gives the name the farm already has.
    ProgressQuests(call.Mine(), QuestType::CHANGE_NAME, 1, 0, call.now);
    return {};
}

static WatchFarmRewardVideoApiResponse WatchVideo(Call& call, const WatchFarmRewardVideoApi& request) {
    call.Mine().offers->rewardVideoData->farm = request.watchedAt;
    Draw draw("farm video", Next(call.Mine(), Counter::FARM_VIDEO, 0));
    WatchFarmRewardVideoApiResponse reply;
    // The chances are chained. Sixty in a hundred give one of two items at even odds, about thirty
    // each; the other forty are split evenly between a free jewel and an item counted up from
    // 92001, about twenty each. Putting the cases in another order changes these shares.
    const Gift gift = draw.Chance(60)   ? Gift{PresentType::ITEM, draw.Chance(50) ? 91001 : 91002, 1}
                      : draw.Chance(50) ? Gift{PresentType::JEWEL_FREE, 0, 1}
                                        : Gift{PresentType::ITEM, 92001 + draw.Range(0, 3), 1};
    // These fields just show the gift; GrantLater below hands it out. Both read the same gift, so
    // the two agree.
    reply.presentType = int(gift.type);
    reply.targetId = gift.id;
    reply.amount = gift.amount;
    // The coins come on top of whatever was drawn, and the reply does not name them.
    CoreDataService::AddCoin(MasterDataManager::Setting.GetIntValue("farm_cm_reward_coin"));
    call.player->GrantLater(gift.type, gift.id, gift.amount);
    return reply;
}

static ItemsShowApiResponse ShowItems(Call& call, const ItemsShowApi&) {
    ItemsShowApiResponse reply;
    reply.coreData = call.Mine().farm->coreData;
    reply.items = call.Mine().farm->itemList->items;
    return reply;
}

static WarehouseExpandApiResponse ExpandWarehouse(Call& call, const WarehouseExpandApi&) {
    UserData::CoreData& core = *call.Mine().farm->coreData;
    // The highest id in the table is the last level, so there is nothing left to buy from there
    // on.
    if (core.warehouseId >= MasterDataManager::Warehouse.GetMaxId()) return call.Refuse(400);
    // The price stands in the row of the level that is entered: going from 4 to 5 takes the
    // requiredItemNum of row 5.
    const Master::Warehouse* next = MasterDataManager::Warehouse.FindById(core.warehouseId + 1);
    const int tool = MasterDataManager::Setting.GetIntValue("warehouse_expansion_item_id");
    if (next) call.player->Pay(0, {{tool, next->requiredItemNum}});
    call.player->Progress(QuestType::EXPAND_WAREHOUSE, 1);
    WarehouseExpandApiResponse reply;
    // The prefix form raises the level in the account and puts the new number, not the old one,
    // into the reply.
    reply.expandedWarehouseLevel = ++core.warehouseId;
    return reply;
}

// --- Buildings ---

static Rec<FacilityData> FindFacility(Call& call, int facilityId) {
    // The id comes straight from a request and may name a building that the farm does not have.
    // Complete and ShortenBuilding refuse when the result is null.
    return call.Mine().farm->facilityList->facilities.Get(facilityId);
}

// Building and shortening answer with different types that have these fields in common. A field
// that is set here must exist in each Reply it is used with.
template <class Reply>
static Reply Show(const FacilityData& facility) {
    Reply reply;
    reply.buildCompleted = facility.buildCompleted;
    reply.buildStartTime = facility.buildStartTime;
    reply.buildEndTime = facility.buildEndTime;
    reply.cropId = facility.cropId;
    reply.cropStartTime = facility.cropStartTime;
    reply.cropEndTime = facility.cropEndTime;
    reply.showcases = facility.showcases;
    reply.slotExpansionCount = facility.slotExpansionCount;
    reply.slots = facility.slots;
    return reply;
}

static ProductionFacilityCreateApiResponse Build(Call& call, const ProductionFacilityCreateApi& request) {
    const Master::Facility* row = MasterDataManager::Facility.FindById(request.facilityId);
    UserData::UserData1& farm = *call.Mine().farm;
    auto& facilities = farm.facilityList->facilities;
    if (!row) return call.Refuse(400);
    // A building that stands already is shown as it is: a repeated request is not charged, and its
    // start and end times stay as they were.
    if (facilities.Has(row->id)) return Show<ProductionFacilityCreateApiResponse>(*facilities[row->id]);

    call.player->PayJewelOrCoin(row->priceJewel, row->priceCoin);
    call.player->touched.decos.push_back(row->decoId);
    auto facility = Rec<FacilityData>::New();
    facility->buildStartTime = request.createdAt;
    // buildTime is in seconds and the moments are in milliseconds: 90 puts the end 90000 after
    // createdAt. Widening comes before the product, which would overflow 32 bits from 2147484
    // seconds on.
    facility->buildEndTime = request.createdAt + int64_t(row->buildTime) * 1000;
    facility->buildCompleted = row->buildTime == 0;
    // The list starts out empty but not null, so that Complete can push the first slots into it.
    facility->slots = List<Rec<UserData::FacilitySlotData>>::Empty();
    // A new building is entered in three places that have to agree: here under its facility id, in
    // the tiles with its position and both ids, and in the count of owned decorations.
    facilities[row->id] = facility;
    farm.farmData->tiles.push_back(
        Rec<UserData::TileData>::New(UserData::TileData{request.x, request.y, row->decoId, request.flip, row->id}));
    farm.decoList->ownDecos[row->decoId]++;
    return Show<ProductionFacilityCreateApiResponse>(*facility);
}

static SessionResponse Complete(Call& call, const ProductionFacilityCompleteApi& request) {
    const Rec<FacilityData> facility = FindFacility(call, request.facilityId);
    const Master::Facility* row = MasterDataManager::Facility.FindById(request.facilityId);
    if (!facility || !row) return call.Refuse(400);
    // A finished building returns here, so a repeated request does not hand out the initial slots
    // again.
    if (facility->buildCompleted) return {};
    facility->buildCompleted = true;
    // Type 3 takes its number of first slots from the animal setting, the other types from the
    // reserved one.
    const char* setting = row->type == 3 ? "prod_initial_animal_slot" : "prod_initial_reserved_slot";
    // The loop counts down to 1: a setting of 2 adds two empty slots, and 0 adds none.
    for (int i = MasterDataManager::Setting.GetIntValue(setting); i > 0; i--)
        facility->slots.push_back(Rec<UserData::FacilitySlotData>::New());
    return {};
}

// One body for shortening with payment and by video, as the two requests differ in type but share
// the fields used here.
template <class Request>
static ProductionFacilityShortenApiResponse ShortenBuilding(Call& call, const Request& request) {
    const Rec<FacilityData> facility = FindFacility(call, request.facilityId);
    if (!facility) return call.Refuse(400);
    // PayWait goes by the end time that still stands, so it has to come before that time is moved.
    if (call.player) call.player->PayWait(facility->buildEndTime);      // a video costs nothing
    // The smaller value keeps a late request from pushing the end further out: an end of 5000
    // stays 5000 when shortenedAt is 7000, and becomes 3000 when it is 3000.
    facility->buildEndTime = std::min(facility->buildEndTime, request.shortenedAt);
    return Show<ProductionFacilityShortenApiResponse>(*facility);
}

template <class Request>
static SessionResponse AddSlot(Call& call, const Request& request) {
    const Rec<FacilityData> facility = FindFacility(call, request.facilityId);
    const auto price = MasterDataManager::Facility.GetPriceSlot(request.facilityId, facility->slotExpansionCount);
    if (!facility || !price) return call.Refuse(400);
    // The same body serves both kinds of slot: those for animals go through Pay, those of
    // factories cost jewels.
    if (std::is_same_v<Request, ProductionAnimalExpandApi>) call.player->Pay(*price);
    else CoreDataService::UseJewel(*price);
    // The price of the next slot is looked up by this count, so it has to grow together with the
    // list.
    facility->slotExpansionCount++;
    facility->slots.push_back(Rec<UserData::FacilitySlotData>::New());
    return {};
}

// --- Boosts ---

static constexpr int FAST_KITCHEN = 92003;
// Half an hour in milliseconds, 1800000, to be added to usedAt.
static constexpr int64_t BOOST_TIME = 30 * 60 * 1000;

// The product in work and those behind it need half of what is left.
static void Hurry(FacilityData& facility, int64_t now) {
    // end carries the new finish of one product to the next, so the slots must lie in working
    // order. With now at 1000, a product in work until 5000 now ends at 3000; one queued from 5000
    // to 11000 then runs from 3000 to 6000.
    int64_t end = now;
    for (const auto& slot : facility.slots) {
        // Empty slots and products that are done by now are left as they are and do not move end.
        if (!slot->itemId || slot->endTime <= now) continue;
        const bool isQueued = slot->startTime > now;
        // A queued product has its whole time ahead, one in work just the part after now. This
        // must be measured before startTime is overwritten below.
        const int64_t left = slot->endTime - (isQueued ? slot->startTime : now);
        if (isQueued) slot->startTime = end;
        end = slot->endTime = end + left / 2;
    }
}

static SpecialItemUseApiResponse UseBoost(Call& call, const SpecialItemUseApi& request) {
    UserData::UserData1& farm = *call.Mine().farm;
    // Whichever boost is used costs one piece of its item; the buildings come into it further
    // down.
    call.player->Pay(0, {{request.itemId, 1}});
    auto status = Rec<UserData::SpecialItemStatus>::New(
        UserData::SpecialItemStatus{request.usedAt + BOOST_TIME, request.itemId, request.usedAt, true});
    // Kept by item id, so using the same boost again replaces its status: the half hour starts
    // over from usedAt and is not added to what was left.
    farm.specialItemStatusData->statusList[request.itemId] = status;
    SpecialItemUseApiResponse reply;
    reply.specialItemStatus = status;
    reply.facilities = Map<Rec<FacilityData>>::Empty();
    // The other boosts work through the stored status alone and answer with an empty map of
    // buildings.
    if (request.itemId != FAST_KITCHEN) return reply;
    for (const auto& [id, facility] : farm.facilityList->facilities) {
        const Master::Facility* row = MasterDataManager::Facility.FindById(id);
        if (!row || row->type != 4) continue;
        // Finish comes first and with the same moment, so that Hurry shortens the queue as Finish
        // leaves it.
        Workshops::Finish(*facility, request.usedAt, true);
        Hurry(*facility, request.usedAt);
        reply.facilities[id] = facility;
    }
    return reply;
}

// --- Batches ---

template <class Batch>
static SessionResponse PlayBatch(Call& call, const Batch& batch) {
    // One Player serves the whole batch, so an action builds on what those before it have changed,
    // and their order matters.
    Player player(call.Mine(), call.now);
    // The first action that cannot be played ends the loop and has the call refused; those behind
    // it are not tried.
    for (const BatchActionValue& action : batch.actions)
        if (!PlayAction(player, action)) return call.Refuse(400);
    return {};
}

// On takes a finished function, so the templates are named here once for each request type they
// serve. A new request type for one of them needs its own line.
void AddFarmCalls(Calls& calls) {
    calls.On(Expand);
    calls.On(SetPrivate);
    calls.On(Rename);
    calls.On(WatchVideo);
    calls.On(ShowItems);
    calls.On(ExpandWarehouse);
    calls.On(Build);
    calls.On(Complete);
    calls.On(ShortenBuilding<ProductionFacilityShortenApi>);
    calls.On(ShortenBuilding<ProductionFacilityShortenByVideoApi>);
    calls.On(AddSlot<ProductionAnimalExpandApi>);
    calls.On(AddSlot<ProductionFactoryExpandApi>);
    calls.On(UseBoost);
    calls.On(PlayBatch<BatchFarmUpdateApi>);
    calls.On(PlayBatch<BatchProductionUpdateApi>);
    calls.On(PlayBatch<BatchGeneralUpdateApi>);
}

}  // namespace Olvo::Server
