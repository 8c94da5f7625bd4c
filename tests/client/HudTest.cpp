// The head-up display and its popups, without a farm.

#include "UiTest.h"

#include "base/Clock.h"
#include "base/ScreenUtil.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/level/LevelUpPopup.h"
#include "client/popups/store/WarehousePopup.h"
#include "engine/Drive.h"
#include "engine/draw/Text.h"
#include "rules/Outside.h"
#include "rules/Services.h"
#include "rules/master/KnownItems.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/player/WarehouseService.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

class HudTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        ScreenUtil::Init(1280, 720, 0, 0, 1280, 720);
        StartRules();
        data->coreData = Rec<UserData::CoreData>::New();
        data->coreData->lv = 2;
        data->coreData->warehouseId = 1;
        data->itemList = Rec<UserData::ItemList>::New();
    }

    void LogIn() {
        UserGameDataService::SetUserData1(data);
        Copy(Template::Find("Hud"), canvas);
        Frames(1);
    }

    static std::string Words(std::string_view path) {
        const Node* node = Drive::Find(path);
        return node ? node->Get<Text>()->GetText() : "(hidden)";
    }

    static void LandXp(int xp) {
        CoreDataService::AddXp(xp);
        MoveIconLayer::OnXpDiffUiChanged.Raise(xp);
    }

    // What the server's answer brings about.
    void ConfirmLevel() {
        data->coreData->xp -= CoreDataService::GetNextLevel()->xp;
        Popups::Find<LevelUpPopup>()->Close();
        CoreDataService::OnLevelChanged.Raise(++data->coreData->lv);
        Frames(1);
    }

    const Rec<UserData::UserData1> data = Rec<UserData::UserData1>::New();
};

TEST_F(HudTest, ExperienceCountsWhenItLandsAndItsSurplusCarriesOver) {
    data->coreData->xp = 10;  // of 25; then 45 and 75 are needed
    LogIn();
    EXPECT_EQ(Words("xpNumText"), "15");
    EXPECT_NEAR(Drive::Find("levelButton/filled")->Size().x / Drive::Find("levelButton/fill")->Size().x, 0.4, 0.01);

    CoreDataService::AddXp(50, ScreenPosition{});
    EXPECT_EQ(Words("xpNumText"), "15");
    MoveIconLayer::OnXpDiffUiChanged.Raise(50);
    LandXp(20);
    EXPECT_EQ(Words("xpNumText"), "0");
    EXPECT_EQ(popups->GetNode().ChildCount(), 1u);

    ConfirmLevel();
    ASSERT_TRUE(Drive::Find("LevelUpPopup")) << "the surplus covers the next level too";
    EXPECT_EQ(Words("starText"), "4");
    ConfirmLevel();
    EXPECT_FALSE(Popups::Find<LevelUpPopup>());
    EXPECT_EQ(Words("levelNumText"), "4");
    EXPECT_EQ(Words("xpNumText"), "65");
}

TEST_F(HudTest, ALevelUpThatIsNotTakenComesAgain) {
    LogIn();
    LandXp(25);
    data->coreData->xp = 0;  // the numbers were fetched anew
    CoreDataService::OnCoreAndItemsRefreshed.Raise();
    Frames(50, 0.1);
    for (int page = 0; page < 3; page++) popups->OnBackKeyDown();
    Frames(2);
    EXPECT_FALSE(Popups::Find<LevelUpPopup>());
    LandXp(25);
    EXPECT_TRUE(Popups::Find<LevelUpPopup>());
}

TEST_F(HudTest, TheHighestLevelHasNoNext) {
    data->coreData->lv = MasterDataManager::Level.GetValues().back()->id;
    LogIn();
    LandXp(1000);
    EXPECT_EQ(Words("xpNumText"), "MAX");
    EXPECT_EQ(Words("xpLabel"), "(hidden)");
    EXPECT_FALSE(Popups::Find<LevelUpPopup>());
}

TEST_F(HudTest, TheBackKeyTurnsThePagesAndTakesTheLevelAndTheReviewFollowsTheTalk) {
    data->coreData->lv = 9;
    LogIn();
    TutorialService::Init(1);  // requests are answered at once
    int asked = 0;
    Outside::ShowReviewCheckPopup = [&asked](auto) { asked++; };
    LandXp(330);
    EXPECT_TRUE(popups->OnBackKeyDown());
    Frames(50, 0.1);
    for (int page = 0; page < 3; page++) {
        EXPECT_EQ(CoreDataService::GetLevel(), 9);
        EXPECT_EQ(bool(Drive::Find("okButton")), page == 2);
        popups->OnBackKeyDown();
    }
    Frames(2);
    EXPECT_EQ(Words("levelNumText"), "10");
    ASSERT_TRUE(Drive::Find("CharaTalkPopup"));
    EXPECT_EQ(asked, 0);
    Popups::Find<UiPopupBase>()->Close();
    Frames(3);
    EXPECT_EQ(asked, 1);
}

TEST_F(HudTest, TheWarehouseCountsWhatHasLandedAndIsStored) {
    LogIn();
    const int hammer = WarehouseService::GetExpansionItemId();
    ItemListService::AddItem(hammer, 1, ScreenPosition{});
    EXPECT_EQ(Words("countTotalText"), "0/125");
    EXPECT_FALSE(Drive::Find("warehouseButton/exclamation"));
    MoveIconLayer::OnItemsUiChanged.Raise({{KnownItems::TRAIN_COUPON, 5, 5}, {hammer, 1, 1}});
    EXPECT_EQ(Words("countTotalText"), "1/125");
    EXPECT_TRUE(Drive::Find("warehouseButton/exclamation"));

    ItemListService::AddItem(KnownItems::WHEAT, 7, ScreenPosition{});
    CoreDataService::OnCoreAndItemsRefreshed.Raise();
    EXPECT_EQ(Words("countTotalText"), "8/125");
}

TEST_F(HudTest, BoostsAreShownWhileTheyRun) {
    data->specialItemStatusData = Rec<UserData::SpecialItemStatusData>::New();
    for (const auto& [itemId, seconds] : {std::pair{KnownItems::XP_BOOST, 600}, {KnownItems::CROP_BOOST, 60}}) {
        const auto status = data->specialItemStatusData->statusList[itemId] = Rec<UserData::SpecialItemStatus>::New();
        status->startTime = Clock::DeviceNow() - 1;
        status->endTime = status->startTime + seconds * 1000;
    }
    LogIn();
    ASSERT_TRUE(Drive::Find("boost92001") && Drive::Find("boost92004"));
    EXPECT_LT(Drive::Find("boost92001")->Position().x, Drive::Find("boost92004")->Position().x);
    EXPECT_FALSE(Drive::Find("boost92002"));
    Clock::MoveDeviceClock(61'000);
    Frames(1);
    EXPECT_FALSE(Drive::Find("boost92001"));
    EXPECT_TRUE(Drive::Find("boost92004"));
}

TEST_F(HudTest, ClearedQuestsAreNamedOneAfterTheOther) {
    Copy(Template::Find("QuestBanner"), canvas);
    for (const char* name : {"first", "second"}) AllQuestService::OnCleared.Raise(name);
    for (const char* shown : {"first", "second", "(hidden)"}) {
        Frames(30, 0.1);
        EXPECT_EQ(Words("banner/nameText"), shown);
        Frames(7, 0.1);
    }
}

TEST_F(HudTest, TheShelvesKeepTheirOrderAndTheBalloonLeansByWhatIsVisible) {
    data->itemList->items[KnownItems::WHEAT] = 1;
    data->itemList->items[KnownItems::SPADE] = 1;
    LogIn();
    Popups::Show<WarehousePopup>();
    Frames(30);
    ItemListService::AddItem(KnownItems::MILK, 5);
    EXPECT_EQ(Drive::Find("ItemButton[1]")->Name(), "item300000");

    const auto leanAtMilk = [this] {
        Tap(*Drive::Find("item300000"));
        return Drive::Find("backgroundImage")->Position().x;
    };
    EXPECT_EQ(leanAtMilk(), 0);
    EXPECT_EQ(Words("numberText"), "x2");
    Tap(*Drive::Find("productTab"));
    EXPECT_GT(leanAtMilk(), 100);

    ItemListService::UseItems({{KnownItems::MILK, 5}});
    EXPECT_TRUE(Drive::Find("emptyText"));
}

}  // namespace Olvo
