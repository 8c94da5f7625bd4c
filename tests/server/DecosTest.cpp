// What the catalogue begins, played with the game's own services against the server.

#include "GameClient.h"
#include "base/Clock.h"
#include "base/Format.h"
#include "base/Json.h"
#include "rules/api/AccountMessages.h"
#include "rules/api/ProductionMessages.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/DecoPopupService.h"
#include "rules/decos/FarmService.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

class DecosTest : public GameClientTest {
protected:
    static constexpr int SWING = 4014010, CHICKEN_COOP = 1030010;

    DecosTest() : GameClientTest({"--start", "grown"}) {}

    // All that placing and storing can change.
    static std::string Holdings() {
        std::string text = JsonUtil::ToJson(*CoreDataService::GetEntity());
        for (const auto& tile : FarmService::GetTileData()) text += JsonUtil::ToJson(*tile);
        for (const auto& entry : DecoPopupService::GetSortedDecoList(CoreDataService::GetLevel(), true))
            text += Format("\n{0}: {1} stored, {2} to build, seen {3}", entry.deco->id, entry.unplacedDecoNum,
                           entry.unplacedFacilityNum, int(entry.isChecked));
        return text;
    }
};

TEST_F(DecosTest, WhatWasBoughtBuiltAndStoredIsThereAtTheNextLogin) {
    NetworkManagerHandler::Init({[](const ApiResponseError& error) { ADD_FAILURE() << error.messageKey; }, nullptr});
    LogIn();
    DecoListService::CheckDeco(SWING);
    for (const int x : {20, 22}) ASSERT_TRUE(FarmService::Add(x, 5, SWING, false));
    FarmService::Remove(20, 5);
    FarmService::Remove(22, 5);
    ASSERT_TRUE(FarmService::Add(28, 5, SWING, true));
    ASSERT_TRUE(FarmService::Add(20, 5, KnownDecos::FIELD, false));
    bool isBuilding = false;
    ASSERT_TRUE(FarmService::Add(31, 31, CHICKEN_COOP, false, [&](const auto&, const auto&) { isBuilding = true; }));
    for (int i = 0; i < 600 && !isBuilding; i++) Frame();
    ASSERT_TRUE(isBuilding);
    EXPECT_EQ(CoreDataService::GetCoin(), 4350 - 2 * 120 - 150 - 1800);
    EXPECT_EQ(DecoListService::CountDeco(SWING), 3) << "one stood there before";

    const std::string before = Holdings();
    StartClient();
    LogIn();
    EXPECT_EQ(Holdings(), before);
}

TEST_F(DecosTest, AHouseNeedsRoomAndItsTimeAndIsOpenedOnce) {
    LogIn();
    const auto statusOf = [this](const auto& api) { return Send(api)->apiResponse->httpStatus; };
    const Master::Facility& coop = *DecoPopupService::GetUnusedFacility(CHICKEN_COOP);
    Net::Api::ProductionFacilityCreateApi build;
    build.facilityId = coop.id;
    build.createdAt = Clock::DeviceNow();
    build.x = build.y = 30;
    EXPECT_EQ(statusOf(build), 400) << "a fence is in the way";
    build.x = build.y = 31;
    ASSERT_EQ(statusOf(build), 200);

    Net::Api::ProductionFacilityCompleteApi open;
    open.facilityId = coop.id;
    EXPECT_EQ(statusOf(open), 400);
    Clock::MoveDeviceClock(coop.buildTime * int64_t(1000));
    EXPECT_EQ(statusOf(open), 200);

    open.facilityId = 1030021;  // in which work goes on
    const auto slots = [&] {
        const auto farm = Send(Net::Api::ShowUserData1Api())->responseObject->userData1;
        return JsonUtil::ToJson(*farm->facilityList->facilities.Get(open.facilityId));
    };
    const std::string before = slots();
    Send(open);
    EXPECT_EQ(slots(), before);
}

}  // namespace Olvo
