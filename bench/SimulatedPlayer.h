#pragma once
// A player without a screen, for questions of pace: he uses the game's own services on a new account, and gets the
// server's own offers. He fills orders and does what it takes to: builds, sows, feeds and bakes what the notes ask for,
// and no more. He never spends a jewel, and never leaves the game.
//
// A player with further aims derives from him: `Wishes` for what else to make, `Deliver` for where it goes, `Answer`
// for the replies that this needs.

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "base/Json.h"
#include "base/Log.h"
#include "rules/api/OrderMessages.h"
#include "rules/api/ProductionMessages.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/AllOrderService.h"
#include "rules/player/ItemListService.h"
#include "rules/work/AnimalProductionService.h"
#include "rules/work/BuildingFacilityService.h"
#include "rules/work/FieldService.h"
#include "rules/work/ReservedProductionService.h"
#include "server/farms/Boards.h"
#include "server/farms/Farms.h"
#include "server/play/Player.h"

namespace Olvo {

class SimulatedPlayer {
public:
    // What a deed takes a person, in seconds.
    static constexpr double AT_FIELD = 0.5, AT_BUILDING = 2, AT_ORDER = 4, AT_BUILDING_SITE = 8, AT_LEVEL_UP = 15;
    static constexpr double LOOKING_AROUND = 3;

    // The tables are loaded already. One player lives at a time: the services are his.
    SimulatedPlayer(int userId, int64_t start)
        : account(NewAccount(userId, start)), player(account, start), now(start) {
        Log::SetEnabled(false);
        player.answer = [this](const char* path, const std::string& json) { return Answer(path, json); };
    }
    virtual ~SimulatedPlayer() = default;

    double Minutes() const { return double(now - account.own->createdAt) / 60'000; }
    int Deliveries() const { return deliveries; }

    // False: not within so many minutes from the start.
    bool PlayToLevel(int level, double minutes) {
        while (CoreDataService::GetLevel() < level && Minutes() < minutes) PlayRound();
        return CoreDataService::GetLevel() >= level;
    }

    void PlayRound() {
        Collect();
        Deliver();
        LevelUp();
        Build();
        Produce();
        Spend(LOOKING_AROUND);
    }

protected:
    using Goods = std::vector<ItemCount>;

    // What he works for, the most urgent first: the orders, from the quickest to the slowest.
    virtual std::vector<Goods> Wishes() const {
        std::vector<Goods> wishes;
        for (int id = 1; id <= AllOrderService::MAX_COUNT; id++) {
            Goods goods;
            for (const auto& item : AllOrderService::GetOrderService(id)->GetIngredients()) goods.push_back(*item);
            if (!goods.empty()) wishes.push_back(goods);
        }
        std::ranges::stable_sort(wishes, {}, SecondsToMake);
        return wishes;
    }

    virtual void Deliver() {
        for (int id = 1; id <= AllOrderService::MAX_COUNT; id++) {
            const auto order = AllOrderService::GetOrderService(id);
            if (!order->IsComplete()) continue;
            order->FillOrder({});
            deliveries++;
            Spend(AT_ORDER);
        }
    }

    // The reply to a request of the services.
    virtual std::string Answer(std::string_view path, const std::string& json) {
        using namespace Net::Api;
        if (path == OrderDeliverApi::PATH.Path)
            return JsonUtil::ToJson(
                Server::Boards::NextOrder(account, JsonUtil::ToObject<OrderDeliverApi>(json)->orderId));
        if (path == ProductionFacilityCreateApi::PATH.Path) {
            const int id = JsonUtil::ToObject<ProductionFacilityCreateApi>(json)->facilityId;
            ProductionFacilityCreateApiResponse site;
            site.buildStartTime = now;
            site.buildEndTime = now + MasterDataManager::Facility.FindById(id)->buildTime * 1000;
            return JsonUtil::ToJson(site);
        }
        return "{}";
    }

    void Spend(double seconds) {
        now += int64_t(seconds * 1000);
        player.SetTime(now);
        player.sent.clear();
        AllOrderService::Update(now);
    }

    Server::Account account;
    Server::Player player;
    int64_t now;

private:
    using Counts = std::map<int, int>;  // by item

    static Server::Account NewAccount(int userId, int64_t now) {
        Server::Account account = Server::Farms::Create(userId, "EN", Server::Start::TUTORIAL, now);
        Server::Farms::FinishTutorial(account, now);
        account.offers->bonusCampaign->type = 0;
        account.offers->decoBonusData->decoBonusBase->id = 0;
        return account;
    }

    static const Master::Item& Row(int itemId) { return *MasterDataManager::Item.FindById(itemId); }
    static const Goods& Materials(int itemId) { return *MasterDataManager::Item.GetMaterials(itemId); }

    static int SecondsToMake(const Goods& goods) {
        int longest = 0;
        for (const ItemCount& item : goods)
            longest = std::max(longest, Row(item.itemId).time + SecondsToMake(Materials(item.itemId)));
        return longest;
    }

    static std::vector<int> FacilityIds() {
        std::vector<int> ids;
        for (const auto& [id, facility] : FacilityService::GetFacilities()) ids.push_back(id);
        return ids;
    }

    template <class Collector>
    void EmptyShowcase(Collector collector, size_t count) {
        if (count == 0) return;
        for (size_t i = 0; i < count; i++) collector.Add(int(i));
        collector.Complete();
        Spend(AT_BUILDING);
    }

    void Collect() {
        for (const int id : FacilityIds()) {
            const auto facility = FacilityService::GetFacility(id);
            const int type = FacilityService::GetFacilityType(id);
            if (type == FacilityService::TYPE_FIELD) {
                if (facility->cropId > 0 && facility->cropEndTime <= now && FieldService::Harvest(id)) Spend(AT_FIELD);
            } else if (!facility->buildCompleted) {
                if (facility->buildEndTime <= now) BuildingFacilityService::Complete(id);
            } else if (type == FacilityService::TYPE_ANIMAL) {
                const size_t count = AnimalProductionService::GetData(id).showcaseItems.size();
                EmptyShowcase(AnimalProductionService::CreateItemCollector(id), count);
            } else {
                const size_t count = ReservedProductionService::GetData(id).showcaseItems.size();
                const int decoId = MasterDataManager::Facility.FindById(id)->decoId;
                EmptyShowcase(ReservedProductionService::CreateItemCollector(decoId, id), count);
            }
        }
    }

    void LevelUp() {
        if (!CoreDataService::CanLevelUp()) return;
        CoreDataService::LevelUp({}, [] {});
        Server::Boards::Fill(account);
        AllOrderService::AddNewOrders(account.farm->orderList->orders);
        Spend(AT_LEVEL_UP);
    }

    // Whatever the level allows, while the seeds' money is left. Where it stands does not matter to the rules.
    void Build() {
        constexpr int SEED_MONEY = 40;
        for (const Master::Facility* row : MasterDataManager::Facility.GetValues()) {
            if (FacilityService::Contains(row->id) || row->unlockLv > CoreDataService::GetLevel()) continue;
            if (row->priceJewel > 0 || row->priceCoin + SEED_MONEY > CoreDataService::GetCoin()) continue;
            const int place = int(FarmService::GetTileData().size());
            FarmService::Add(40 + place % 12 * 5, 40 + place / 12 * 5, row->decoId, false);
            Spend(AT_BUILDING_SITE);
        }
    }

    void Produce() {
        Counts held, coming;
        for (const Master::Item* item : MasterDataManager::Item.GetValues())
            held[item->id] = ItemListService::CountItem(item->id);
        for (const auto& [id, facility] : FacilityService::GetFacilities()) {
            coming[facility->cropId]++;
            for (const auto& slot : facility->slots) coming[slot->itemId]++;
            for (const int itemId : facility->showcases) coming[itemId]++;
        }
        for (const Goods& wish : Wishes()) Provide(wish, held, coming);
    }

    // Sets aside what is held or on its way, and begins what is missing. True: all of it is held.
    bool Provide(const Goods& goods, Counts& held, Counts& coming) {
        bool isAllHeld = true;
        for (const auto& [itemId, count] : goods) {
            for (int i = 0; i < count; i++) {
                if (held[itemId]-- > 0) continue;
                isAllHeld = false;
                if (coming[itemId]-- <= 0 && Provide(Materials(itemId), held, coming)) Begin(Row(itemId));
            }
        }
        return isAllHeld;
    }

    void Begin(const Master::Item& item) {
        if (item.coinCost > CoreDataService::GetCoin()) return;
        for (const Master::Facility* row : MasterDataManager::Facility.GetByDecoId(item.decoId))
            if (FacilityService::Contains(row->id) && BeginAt(row->id, item.id)) return;
    }

    bool BeginAt(int id, int itemId) {
        const auto facility = FacilityService::GetFacility(id);
        const int type = FacilityService::GetFacilityType(id);
        if (type == FacilityService::TYPE_FIELD) {
            if (facility->cropId > 0) return false;
            FieldService::Plant(id, itemId);
            Spend(AT_FIELD);
            return true;
        }
        if (!facility->buildCompleted) return false;
        const bool isHut = type == FacilityService::TYPE_ANIMAL;
        const auto slots =
            (isHut ? AnimalProductionService::GetData(id) : ReservedProductionService::GetData(id)).slots;
        const auto free = std::ranges::find_if(slots, [](const auto& slot) { return slot->itemId == 0; });
        if (free == slots.end()) return false;
        if (isHut) AnimalProductionService::Start(id, itemId, int(free - slots.begin()));
        else ReservedProductionService::Start(id, itemId);
        Spend(AT_BUILDING);
        return true;
    }

    int deliveries = 0;
};

}  // namespace Olvo
