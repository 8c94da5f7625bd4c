#include <algorithm>

#include "GameClient.h"
#include "rules/api/AccountMessages.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/SellItemService.h"
#include "rules/player/WarehouseService.h"
#include "rules/work/AnimalProductionService.h"
#include "rules/work/FacilityService.h"
#include "rules/work/FieldService.h"
#include "rules/work/ReservedProductionService.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

static constexpr int WHEAT = 100000, MILK = 300000, BREAD = 400000, SUNFLOWER = 4002000;
static constexpr int BARN = 1030001, BAKERY = 1040001;

// A player's day with the game's own services. What the server has made of it must be the same in the evening.
class DayTest : public GameClientTest {
protected:
    DayTest() : GameClientTest({"--start", "grown"}) {}

    void SetUp() override {
        ApiConstants::NETWORK_TRACE_LOG = false;
        NetworkManagerHandler::Init(
            {[](const ApiResponseError& error) { ADD_FAILURE() << error.messageKey; }, nullptr});
        LogIn();
    }

    void Wait(int seconds) {
        Settle();
        Clock::MoveDeviceClock(seconds * 1000);
    }
    int FindField(bool ripe) {
        for (const auto& [id, facility] : FacilityService::GetFacilities()) {
            const bool isRipe = facility->cropId > 0 && facility->cropEndTime <= Clock::DeviceNow();
            if (FacilityService::GetFacilityType(id) == FacilityService::TYPE_FIELD && isRipe == ripe) return id;
        }
        return 0;
    }
};

TEST_F(DayTest, BothSidesHoldTheSameFarmInTheEvening) {
    const int field = FindField(true);
    ASSERT_TRUE(FieldService::Harvest(field));
    ASSERT_TRUE(FieldService::Plant(field, WHEAT));
    ASSERT_TRUE(FieldService::ShortenGrowth(FindField(false)));
    Wait(61);
    ASSERT_TRUE(FieldService::Harvest(field));

    auto pail = AnimalProductionService::CreateItemCollector(BARN);
    ASSERT_TRUE(pail.Add(0));
    pail.Complete();
    const auto pens = AnimalProductionService::GetData(BARN).slots;
    const int empty = pens[0]->itemId == 0 ? 0 : 1;
    ASSERT_TRUE(AnimalProductionService::Start(BARN, MILK, empty));

    SpecialItemService::UseSpecialItem(92003);
    Settle();
    ReservedProductionService::Shorten(BAKERY);
    ReservedProductionService::Start(BAKERY, BREAD);
    Wait(600);
    ReservedProductionService::GetData(BAKERY);
    auto basket = ReservedProductionService::CreateItemCollector(1040000, BAKERY);
    ASSERT_TRUE(basket.Add(0));
    ASSERT_TRUE(basket.Add(1));
    basket.Complete();
    ReservedProductionService::AddSlot(BAKERY);

    const auto sunflower = [](const auto& tile) { return tile->decoId == SUNFLOWER; };
    const auto& tiles = FarmService::GetTileData();
    const auto old = *std::find_if(tiles.begin(), tiles.end(), sunflower);
    FarmService::Remove(old->x, old->y);
    ASSERT_TRUE(FarmService::Add(old->x, old->y, SUNFLOWER, true));
    FarmService::Move(old->x, old->y, old->x, old->y, false);
    SellItemService(*MasterDataManager::Item.FindById(WHEAT)).SellItem(2);
    ASSERT_TRUE(FarmService::Expansion(1020005, nullptr, nullptr, nullptr));
    WarehouseService::ExpandCapacity(nullptr, nullptr);
    Settle();

    const auto reply = Send(Net::Api::ShowUserData1Api())->responseObject;
    ASSERT_TRUE(reply);
    const UserData::UserData1& there = *reply->userData1;
    EXPECT_EQ(JsonUtil::ToJson(*CoreDataService::GetEntity()), JsonUtil::ToJson(*there.coreData));
    for (const auto& [id, facility] : FacilityService::GetFacilities())
        EXPECT_EQ(JsonUtil::ToJson(*facility), JsonUtil::ToJson(*there.facilityList->facilities.Get(id))) << id;
    for (const Master::Item* item : MasterDataManager::Item.GetValues())
        EXPECT_EQ(ItemListService::CountItem(item->id), there.itemList->items.Get(item->id)) << item->id;
    ASSERT_EQ(FarmService::GetTileData().size(), there.farmData->tiles.size());
    for (size_t i = 0; i < there.farmData->tiles.size(); i++)
        EXPECT_EQ(JsonUtil::ToJson(*FarmService::GetTileData()[i]), JsonUtil::ToJson(*there.farmData->tiles[i]));
    EXPECT_TRUE(std::find(there.farmData->expansion.begin(), there.farmData->expansion.end(), 1020005) !=
                there.farmData->expansion.end());
}

}  // namespace Olvo
