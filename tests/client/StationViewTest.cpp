// The stations of both farms and their popups, built from records, without a server.

#include "UiTest.h"

#include "base/Clock.h"
#include "base/ScreenUtil.h"
#include "client/assets/AssetBundleManager.h"
#include "client/farm/station/FarmLocomotive.h"
#include "client/farm/station/FarmStation.h"
#include "client/farm/station/FarmStationBubble.h"
#include "client/farm/station/FarmTrain.h"
#include "client/farm/station/MyFarmTrain.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/popups/station/MyStationPopup.h"
#include "client/popups/station/MyUiTrain.h"
#include "client/popups/station/OtherStationPopup.h"
#include "client/popups/station/TrainContainerHelper.h"
#include "client/popups/station/TrainContainerMenu.h"
#include "client/popups/station/TrainStatusLayout.h"
#include "engine/draw/Picture.h"
#include "rules/Services.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/PresentType.h"
#include "rules/records/UserDocuments.h"
#include "rules/station/SocialStationService.h"
#include "rules/station/StationService.h"
#include "rules/station/TrainService.h"

namespace Olvo {

class StationViewTest : public UiTest {
protected:
    static constexpr int GOODS = 100000;
    using Station = Rec<UserData::StationData>;

    void SetUp() override {
        UiTest::SetUp();
        AssetBundleManager::SetLocalFolder(PACKED_DIR);
        AssetBundleManager::useLocalFile = true;
        AssetBundleManager::InitInTitleScene();
        ScreenUtil::Init(1280, 720, 0, 0, 1280, 720);
        StartRules();
    }

    // A working station with a train for each arrival time. Slot 1 of each asks for help.
    static Station WithTrains(std::initializer_list<int64_t> arrivalTimes) {
        const auto station = Station::New();
        station->station = Rec<UserData::StationUnlockData>::New(UserData::StationUnlockData{0, true});
        for (const int64_t arrivalTime : arrivalTimes) {
            const auto train = Rec<UserData::TrainData>::New();
            train->index = int(station->trains.size());
            train->arrivalTime = arrivalTime;
            train->rewardItem = Rec<PresentData>::New(PresentData{int(PresentType::COIN), 0, 50});
            for (int i = 0; i < 6; i++) {
                const auto slot = train->items.emplace_back(Rec<UserData::TrainItem>::New());
                slot->index = i;
                slot->itemId = GOODS;
                slot->itemCount = 2;
                slot->helpRequested = i == 1;
            }
            station->trains.push_back(train);
        }
        return station;
    }

    static void LogIn(const Station& station) {
        const auto data = Rec<UserData::UserData1>::New();
        data->coreData = Rec<UserData::CoreData>::New();
        data->coreData->userId = 7;
        data->coreData->lv = 12;
        data->itemList = Rec<UserData::ItemList>::New();
        data->itemList->items[GOODS] = 5;
        data->stationData = station;
        UserGameDataService::SetUserData1(data);
    }

    static Node& BuildStation(const char* attributes) {
        return *Copy(Template::Define("TestStation", TextOf(R"(<Use template="FarmStation" )", attributes, "/>")));
    }
    static Node& BuildVisited(const Station& station) {
        SocialStationService::SetData(8, station);
        return BuildStation(R"(class="OtherFarmStation" track="OtherFarmTrack" farmTrainPrefab="FarmTrain")");
    }

    void Run(float seconds) {
        for (int i = 0; i < int(seconds * 20); i++) {
            StationService::Update(Clock::DeviceNow());
            Frames(1, 0.05);
        }
    }
};

TEST_F(StationViewTest, AVisitorHelpsWithTheSlotThatAsks) {
    LogIn(WithTrains({0}));
    Node& station = BuildVisited(WithTrains({0, 1, NEVER}));
    EXPECT_EQ(station.AllBelow<FarmTrain>().size(), 2u);
    EXPECT_EQ(station.AllBelow<FarmStationBubble>().size(), 1u);
    station.Get<FarmStation>()->Touch();
    Run(0.5f);
    ASSERT_TRUE(Popups::Find<OtherStationPopup>());
    Node& popup = Popups::Find<OtherStationPopup>()->GetNode();
    const auto containers = popup.AllBelow<UiTrainContainer>();
    ASSERT_EQ(containers.size(), 12u);
    for (const int closed : {0, 7}) {
        Tap(containers[size_t(closed)]->GetNode());
        EXPECT_FALSE(popup.GetBelow<TrainContainerMenu>());
    }
    Tap(containers[1]->GetNode());
    Run(0.5f);
    Tap(*popup.FindBelow("loadButton"));
    EXPECT_EQ(ItemListService::CountItem(GOODS), 3);
    EXPECT_TRUE(containers[1]->GetNode().GetBelow<TrainContainerHelper>());
    EXPECT_FALSE(popup.GetBelow<TrainContainerMenu>());
    EXPECT_FALSE(station.GetBelow<FarmStationBubble>());

    CoreDataService::OnLoadTrainItemConflicted.Raise();
    EXPECT_FALSE(Popups::Find<OtherStationPopup>());
}

TEST_F(StationViewTest, BothStationsHaveToWorkForAVisitor) {
    LogIn(nullptr);
    BuildVisited(nullptr).Get<FarmStation>()->Touch();
    EXPECT_FALSE(Popups::Find<UiPopupBase>());
    BuildVisited(WithTrains({0})).Get<FarmStation>()->Touch();
    EXPECT_TRUE(Popups::Find<UiTextButtonPopup>());
    EXPECT_FALSE(Popups::Find<OtherStationPopup>());
}

TEST_F(StationViewTest, ADepartureThatIsCutShortBecomesAnArrival) {
    LogIn(WithTrains({0}));
    Node& station = BuildStation(R"(class="MyFarmStation" farmTrainPrefab="MyFarmTrain")");
    const Ref<MyFarmTrain> view = station.GetBelow<MyFarmTrain>();
    const size_t pictures = station.AllBelow<Picture>(true).size();
    TrainService& train = *StationService::GetTrainService(0);
    train.SetTrainItemData(WithTrains({NEVER})->trains[0]);
    Run(3);
    EXPECT_NEAR(view->GetNode().Position().x, 4496 * 9 / 49.0, 30);
    train.SetArriving(Clock::DeviceNow());
    Run(9);
    ASSERT_TRUE(view);
    EXPECT_EQ(view->GetNode().Position().x, 0);
    EXPECT_EQ(station.AllBelow<FarmStationBubble>().size(), 1u);
    EXPECT_EQ(station.AllBelow<Picture>(true).size(), pictures + 2) << "the bubble has come, all steam is gone";
}

TEST_F(StationViewTest, ThePopupShowsATrainLeavingOnlyJustAfterItLeft) {
    for (const int64_t ago : {int64_t(3000), int64_t(4001), (int64_t(1) << 32) + 1000}) {
        const Station station = WithTrains({Clock::DeviceNow() + 600'000});
        station->trains[0]->departureTime = Clock::DeviceNow() - ago;
        LogIn(station);
        Node& popup = Popups::Show<MyStationPopup>()->GetNode();
        EXPECT_EQ(popup.GetBelow<MyUiTrain>() != nullptr, ago == 3000) << ago;
        EXPECT_EQ(popup.GetBelow<WaitingForArraivalLayout>() != nullptr, ago != 3000) << ago;
        Run(1.2f);
        EXPECT_FALSE(popup.GetBelow<MyUiTrain>());
        EXPECT_TRUE(popup.GetBelow<WaitingForArraivalLayout>());
        popup.Destroy();
        Frames(1);
    }
}

TEST_F(StationViewTest, TheRodGoesRoundWithTheDistance) {
    Node& train = *Copy(Template::Find("FarmTrain"));
    const auto rodAt = [&](const char* engine, float x) {
        train.FindChild(engine)->Get<FarmLocomotive>()->SetPositionX(x);
        return train.FindChild(engine)->FindBelow("bar")->Position();
    };
    EXPECT_GT(rodAt("frontLocomotive", 0).x, 0);
    EXPECT_LT(rodAt("frontLocomotive", 100).y, 0) << "clockwise on the way to the right";
    EXPECT_EQ(rodAt("frontLocomotive", 200).x, -rodAt("frontLocomotive", 0).x);
    EXPECT_EQ(rodAt("backLocomotive", 0).x, rodAt("frontLocomotive", 200).x);
    EXPECT_EQ(rodAt("frontLocomotive", -400).x, rodAt("frontLocomotive", 400).x);
}

}  // namespace Olvo
