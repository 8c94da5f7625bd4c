// What the catalogue begins, played with the game's own services against the server.

#include "GameClient.h"
#include "base/Format.h"
#include "base/Json.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/DecoPopupService.h"
#include "rules/decos/FarmService.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterRecords.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

class DecosTest : public GameClientTest {
protected:
    static constexpr int SWING = 4014010, CHICKEN_COOP = 1030010;

    DecosTest() : GameClientTest({"--start", "grown"}) {}

    void LogIn() {
        Teller teller;
        ASSERT_TRUE(Login(teller)) << teller.errors;
    }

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
    for (const int x : {10, 13}) ASSERT_TRUE(FarmService::Add(x, 7, SWING, false));
    FarmService::Remove(10, 7);
    FarmService::Remove(13, 7);
    ASSERT_TRUE(FarmService::Add(16, 7, SWING, true));
    ASSERT_TRUE(FarmService::Add(10, 7, KnownDecos::FIELD, false));
    bool isBuilding = false;
    ASSERT_TRUE(FarmService::Add(6, 24, CHICKEN_COOP, false, [&](const auto&, const auto&) { isBuilding = true; }));
    for (int i = 0; i < 600 && !isBuilding; i++) Frame();
    ASSERT_TRUE(isBuilding);
    EXPECT_EQ(CoreDataService::GetCoin(), 4350 - 2 * 120 - 150 - 1800);
    EXPECT_EQ(DecoListService::CountDeco(SWING), 3) << "one stood there before";

    const std::string before = Holdings();
    StartClient();
    LogIn();
    EXPECT_EQ(Holdings(), before);
}

}  // namespace Olvo
