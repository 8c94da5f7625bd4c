// A small farm of real decorations, without a server.

#include "UiTest.h"

#include <algorithm>
#include <limits>

#include "base/Clock.h"
#include "base/Random.h"
#include "base/ScreenUtil.h"
#include "client/assets/AssetBundleManager.h"
#include "client/assets/Effect.h"
#include "client/assets/SpriteManager.h"
#include "client/farm/CameraController.h"
#include "client/farm/ExpansionArea.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmLayers.h"
#include "client/farm/FarmManager.h"
#include "client/farm/GridCalculator.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/ProductionManager.h"
#include "client/farm/characters/Character.h"
#include "client/farm/characters/CharacterManager.h"
#include "client/farm/characters/RenderTextureCharacter.h"
#include "client/farm/decos/CropDeco.h"
#include "client/farm/decos/FacilityDeco.h"
#include "client/farm/decos/LinkStillDeco.h"
#include "client/popups/events/RequestEventCharacter.h"
#include "client/popups/work/ShowcaseArea.h"
#include "client/ui/UiTimeGauge.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Surface.h"
#include "rules/Services.h"
#include "rules/decos/FarmService.h"
#include "rules/people/SocialService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/work/BuildingFacilityService.h"

namespace Olvo {

using UserData::FacilityData;
using UserData::TileData;

constexpr int HOUSE = 1000000, FIELD = 1010000, BARN = 1030000, FLOWERS = 4002000, BENCH = 4005000, WHEAT = 100000;
constexpr int BAKERY = 1040000, BREAD = 400000;

class FarmWorldTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        Random::Seed(1);  // the neighbours do the same each time
        AssetBundleManager::SetLocalFolder(PACKED_DIR);
        AssetBundleManager::useLocalFile = true;
        AssetBundleManager::InitInTitleScene();
        ScreenUtil::Init(1280, 720, 0, 0, 1280, 720);
        StartRules();
        data->coreData = Rec<UserData::CoreData>::New();
        data->coreData->lv = 12;
        data->coreData->coin = 1000;
        data->farmData = Rec<UserData::FarmData>::New();
        data->facilityList = Rec<UserData::FacilityList>::New();
        Put(HOUSE, 12, 12);
    }

    void Put(int decoId, int x, int y, int facilityId = 0) {
        const auto tile = Rec<TileData>::New();
        tile->x = x;
        tile->y = y;
        tile->decoId = decoId;
        tile->facilityId = facilityId;
        data->farmData->tiles.push_back(tile);
    }

    Rec<FacilityData> PutField(int x, int y, int64_t start, int64_t end) {
        const auto record = Rec<FacilityData>::New();
        record->cropId = WHEAT;
        record->cropStartTime = start;
        record->cropEndTime = end;
        data->facilityList->facilities[FIELD + 1] = record;
        Put(FIELD, x, y, FIELD + 1);
        return record;
    }

    FarmDecoController& Build() {
        UserGameDataService::SetUserData1(data);
        Copy(Template::Define("TestFarmUi", "<FarmUi/>"), canvas);
        Copy(Template::Find("FarmWorld"));
        for (int i = 0; i < 600 && !(FarmManager::Instance() && FarmManager::Instance()->IsEnabled()); i++) Frames(1);
        farm = FarmManager::PlayerFarm();
        return farm->DecoContoroller();
    }

    Rec<UserData::UserData1> data = Rec<UserData::UserData1>::New();
    PlayerFarm* farm = nullptr;
};

TEST_F(FarmWorldTest, WhatTheGameDoesNotKnowIsLeftOut) {
    Put(FLOWERS, 20, 20);
    Put(999, 22, 20);
    Put(BARN, 24, 20, BARN + 1);  // without its record
    FarmDecoController& controller = Build();
    EXPECT_EQ(controller.DecoList().size(), 2u);
    EXPECT_EQ(controller.GetDecoFromGrid({20, 20})->DecoId(), FLOWERS);
    EXPECT_EQ(controller.GetDecoFromGrid({24, 20}), nullptr);
    EXPECT_EQ(controller.GetDecoFromGrid({15, 15})->DecoId(), HOUSE) << "it has 4 x 4 cells";
    EXPECT_TRUE(controller.GetExpansionAreaFromGrid({50, 50}));
    EXPECT_FALSE(controller.GetExpansionAreaFromGrid({20, 20}));
}

TEST_F(FarmWorldTest, TapsGoToWhatIsInFrontAndSweepsToTheCell) {
    Put(HOUSE, 20, 20);
    PutField(18, 18, 1, 2);
    FarmDecoController& controller = Build();
    farm->CameraCtrl()->SetCameraPosition({20, 20});
    const auto over = [](Cell cell) {
        return FarmManager::FarmCamera()->ToSurface(GridCalculator::GridPositonToWorldPosition(cell) - Vec2{0, 30});
    };
    const Vec2 roof = over({19, 19});
    EXPECT_EQ(controller.GetTouchObject(roof), controller.GetDecoFromGrid({20, 20}));
    EXPECT_EQ(controller.GetSweptObject(roof), controller.GetDecoFromGrid({19, 19}));
    EXPECT_EQ(controller.GetTouchObject(over({26, 20})), nullptr);
}

TEST_F(FarmWorldTest, ACrownOverTheGrassBelongsToItsBlock) {
    FarmDecoController& controller = Build();
    const Cell grass{29, 29};
    farm->CameraCtrl()->SetCameraPosition(grass);
    ASSERT_FALSE(controller.GetExpansionAreaFromGrid(grass));
    const Vec2 crown = GridCalculator::GridPositonToWorldPosition(grass) - Vec2{0, 20};
    EXPECT_EQ(controller.GetTouchObject(FarmManager::FarmCamera()->ToSurface(crown)),
              controller.GetExpansionAreaFromGrid({30, 30}));
}

TEST_F(FarmWorldTest, LandForSaleIsFencedWhereItMeetsTheFarm) {
    FarmDecoController& controller = Build();
    const auto fence = [&](Cell cell) {
        return controller.GetExpansionAreaFromGrid(cell)->GetNode().FindBelow("ExpansionFence");
    };
    EXPECT_TRUE(fence({30, 20}));
    EXPECT_FALSE(fence({35, 20}));
    EXPECT_FALSE(fence({30, 30})) << "only their corners meet";
}

TEST_F(FarmWorldTest, NeighboursWalkOnOpenGroundOnly) {
    for (int i = 10; i < 30; i += 3) Put(FLOWERS, i, 20);
    Build();
    std::vector<Cell> seen;
    for (int second = 0; second < 60; second++) {
        Frames(10, 0.1);
        for (int id = 1; id <= 5; id++) {
            const Character* neighbour = farm->CharacterMgr()->GetCharacter(id);
            ASSERT_TRUE(neighbour);
            ASSERT_TRUE(GridCalculator::IsEnterTile(neighbour->GridPosition, *farm)) << ToText(neighbour->GridPosition);
            if (id == 1) seen.push_back(neighbour->GridPosition);
        }
    }
    EXPECT_NE(std::count(seen.begin(), seen.end(), seen[0]), long(seen.size())) << "nobody stands still for a minute";
}

TEST_F(FarmWorldTest, ADecorationInTheHand) {
    Put(FLOWERS, 20, 20);
    Put(FLOWERS, 23, 20);
    FarmDecoController& controller = Build();
    DecoObject* deco = controller.GetDecoFromGrid({20, 20});
    bool possible = true;
    const Subscription changes = controller.OnPossibleChanged.Subscribe([&](bool now) { possible = now; });

    controller.MoveDeco = deco;
    controller.StartDecoMove(false, nullptr);
    deco->SetTempGridPos({23, 20});
    controller.ConfirmDecoPosition();  // by another finger, before the button knows
    EXPECT_EQ(controller.MoveDeco.Get(), deco);
    Frames(2);
    EXPECT_FALSE(possible) << "something stands there";
    deco->PlayTouchAnimation();
    Frames(3);
    controller.FlipMoveDeco();
    controller.CancelDecoMove();
    EXPECT_EQ(deco->GetTempGridPos(), (Cell{20, 20}));
    EXPECT_FALSE(deco->IsFlip());
    EXPECT_EQ(deco->GetNode().Scale(), (Vec2{1, 1}));
    EXPECT_EQ(controller.GetDecoFromGrid({20, 20}), deco);

    controller.MoveDeco = deco;
    controller.StartDecoMove(false, nullptr);
    deco->SetTempGridPos({22, 20});
    Frames(2);
    EXPECT_TRUE(possible) << "side by side they don't touch";
    controller.FlipMoveDeco();
    controller.ConfirmDecoPosition();
    const TileData& tile = *FarmService::GetTileData()[1];
    EXPECT_EQ(tile.x, 22);
    EXPECT_TRUE(tile.flip);
    EXPECT_EQ(controller.Mode(), FarmDecoController::FarmEventMode::NORMAL);
    EXPECT_EQ(controller.GetDecoFromGrid({20, 20}), nullptr);
}

TEST_F(FarmWorldTest, AFieldFollowsItsRecord) {
    const int64_t now = Clock::DeviceNow();
    const Rec<FacilityData> record = PutField(20, 20, now, now + 600'000);
    FarmDecoController& controller = Build();
    CropDeco* field = controller.GetCropList().at(0);
    const auto shown = [&] { return field->GetNode().FindBelow("cropObject")->Get<Picture>()->GetSprite(); };
    EXPECT_EQ(shown(), SpriteManager::GetCropSprite(WHEAT, 1));
    Clock::MoveDeviceClock(301'000);
    Frames(1);
    EXPECT_EQ(shown(), SpriteManager::GetCropSprite(WHEAT, 2));
    EXPECT_FALSE(field->CanHarvest());
    record->cropStartTime = std::numeric_limits<int64_t>::min();  // as another player's record may say
    record->cropEndTime = std::numeric_limits<int64_t>::max();
    Frames(1);
    EXPECT_EQ(shown(), SpriteManager::GetCropSprite(WHEAT, 2));
    record->cropStartTime = record->cropEndTime = Clock::DeviceNow();  // no time at all
    Frames(1);
    EXPECT_EQ(shown(), SpriteManager::GetCropSprite(WHEAT, 3));
    EXPECT_TRUE(field->CanHarvest());
    EXPECT_TRUE(field->Harvest());
    EXPECT_FALSE(field->GetNode().FindBelow("cropObject")->IsActiveSelf());
    EXPECT_TRUE(field->CanPlant());
}

// From the building site to the first bread.
TEST_F(FarmWorldTest, AHouseIsBuiltOpenedAndWorks) {
    const int64_t now = Clock::DeviceNow();
    const auto record = Rec<FacilityData>::New();
    record->buildStartTime = now;
    record->buildEndTime = now + 60'000;
    data->facilityList->facilities[BAKERY + 1] = record;
    Put(BAKERY, 20, 20, BAKERY + 1);
    FarmDecoController& controller = Build();
    auto* house = dynamic_cast<FacilityDeco*>(controller.GetFacilityDeco(BAKERY));
    const auto isShown = [&](const char* part) { return house->GetNode().FindBelow(part)->IsActive(); };
    EXPECT_TRUE(isShown("buildSpriteObj") && !isShown("house"));
    EXPECT_TRUE(canvas->GetBelow<UiTimeGauge>());

    Clock::MoveDeviceClock(61'000);
    Frames(2);
    EXPECT_EQ(house->GetCurrentBuildState(), FacilityDeco::BuildState::COMPLETED);
    EXPECT_TRUE(isShown("buildSpriteObj") && isShown("balloon"));
    EXPECT_FALSE(canvas->GetBelow<UiTimeGauge>());

    record->buildCompleted = true;
    const auto slot = Rec<UserData::FacilitySlotData>::New();
    slot->itemId = BREAD;
    slot->startTime = Clock::DeviceNow();
    slot->endTime = slot->startTime + 120'000;
    record->slots = {slot};
    farm->ProductionMgr().AddFacilityDeco(*house);
    Frames(1);
    EXPECT_EQ(house->GetCurrentBuildState(), FacilityDeco::BuildState::PRODUCTION);
    EXPECT_TRUE(!isShown("buildSpriteObj") && isShown("house") && !isShown("itemArea"));

    std::vector<int> finished;
    const Subscription done = farm->ProductionMgr().OnCompletedProduction.Subscribe(
        [&](FacilityDeco&, const std::vector<int>& items) { finished = items; });
    Clock::MoveDeviceClock(121'000);
    Frames(2);
    EXPECT_EQ(finished, std::vector<int>{BREAD});
    EXPECT_EQ(house->GetCurrentBuildState(), FacilityDeco::BuildState::IDLE);
    EXPECT_TRUE(isShown("itemArea"));
    house->RemoveCompleteItem(BREAD);
    EXPECT_FALSE(isShown("itemArea"));
}

// Two pieces in stock: the second is in the hand as soon as the first stands.
TEST_F(FarmWorldTest, StoredPiecesAreOfferedOneAfterAnother) {
    data->decoList = Rec<UserData::DecoList>::New();
    data->decoList->ownDecos[FLOWERS] = 2;
    FarmDecoController& controller = Build();
    PlacingDeco placing{MasterDataManager::Deco.FindById(FLOWERS), 2, nullptr};
    farm->FarmPlacingDeco(placing);
    for (size_t placed = 1; placed <= 2; placed++) {
        ASSERT_TRUE(controller.MoveDeco);
        EXPECT_FALSE(controller.MoveDeco->IsSetParentTile());
        controller.ConfirmDecoPosition();
        EXPECT_EQ(FarmService::CountFarmDeco(FLOWERS), int(placed));
    }
    EXPECT_FALSE(controller.MoveDeco);
    EXPECT_EQ(controller.DecoList().size(), 3u);
}

TEST_F(FarmWorldTest, ANewSeriesForgetsTheLineOfTheLast) {
    FarmDecoController& controller = Build();
    const Cell middle = GridCalculator::WorldPositionToGridPosition(farm->CameraCtrl()->CameraFollowPos(), true);
    const auto placeAt = [&](Cell cell) {
        controller.PlacingDecoObject({MasterDataManager::Deco.FindById(FLOWERS), 0, nullptr}, cell);
        controller.ConfirmDecoPosition();
        const Cell next = controller.MoveDeco->GetTempGridPos();
        controller.CancelDecoMove();
        return next;
    };
    EXPECT_EQ(placeAt({middle.x + 5, middle.y}), (Cell{middle.x + 4, middle.y}));
    EXPECT_EQ(placeAt({middle.x + 5, middle.y + 1}), (Cell{middle.x + 4, middle.y + 1})) << "towards the middle";

    controller.SetMode(FarmDecoController::FarmEventMode::EDIT_FARM);
    controller.CancelDecoMove();
    EXPECT_EQ(controller.Mode(), FarmDecoController::FarmEventMode::EDIT_FARM) << "there was nothing to cancel";
}

// Whoever places one after another taps the same spot.
TEST_F(FarmWorldTest, TheButtonsStayWhereTheyAreFromOneCopyToTheNext) {
    FarmDecoController& controller = Build();
    const Cell middle = GridCalculator::WorldPositionToGridPosition(farm->CameraCtrl()->CameraFollowPos(), true);
    const PlacingDeco flowers{MasterDataManager::Deco.FindById(FLOWERS), 0, nullptr};
    const Cell low = middle + Cell{5, 5};
    controller.PlacingDecoObject(flowers, low);
    const auto tick = [&] {
        Frames(2);
        return canvas->FindBelow("confirmButton")->WorldPosition();
    };
    const Vec2 first = tick();
    EXPECT_GT(first.y, 0) << "the piece is low on the screen";
    for (int copy = 0; copy < 7; copy++) {
        controller.ConfirmDecoPosition();
        EXPECT_EQ(tick(), first) << copy;
    }
    controller.MoveDeco->SetTempGridPos(middle - Cell{4, 4});
    EXPECT_LT(tick().y, 0) << "they would cover it";
    controller.MoveDeco->SetTempGridPos(low);
    EXPECT_GT(tick().y, 0);
    controller.PlacingDecoObject(flowers, middle);
    EXPECT_LT(tick().y, 0) << "a new series begins at the lower edge";
}

// Keeps the last request until the test answers it.
class SlowServer : public ApiHandler::INetworkHandler {
public:
    static inline std::shared_ptr<ApiHandler::Call> waiting;
    void SendQueue(std::shared_ptr<ApiHandler::Call> call) override { waiting = std::move(call); }
    void BatchUpdate(BatchUpdateType, BatchActionValue) override {}

    static void Answer(std::string_view reply) {
        const std::shared_ptr<ApiHandler::Call> call = std::exchange(waiting, nullptr);
        std::string why;
        ASSERT_TRUE(call && call->ReadReply(reply, &why)) << why;
        call->Succeed();
    }
};

TEST_F(FarmWorldTest, AHouseThatWasPaidForStandsAlsoWhenItsMoveWasEnded) {
    FarmDecoController& controller = Build();
    ApiHandler::SetInstance(std::make_unique<SlowServer>());
    const Master::Facility* row = MasterDataManager::Facility.FindById(BAKERY + 1);
    controller.PlacingDecoObject({MasterDataManager::Deco.FindById(BAKERY), 0, row}, {20, 20});
    controller.ConfirmDecoPosition();
    farm->FarmReset();
    Frames(2);
    SlowServer::Answer("{}");
    auto* house = dynamic_cast<FacilityDeco*>(controller.GetDecoFromGrid({20, 20}));
    ASSERT_TRUE(house);
    EXPECT_EQ(house->GetCurrentBuildState(), FacilityDeco::BuildState::BUILDING);
    EXPECT_EQ(controller.DecoList().size(), FarmService::GetTileData().size());

    BuildingFacilityService::ShortenByVideo(row->id, Clock::DeviceNow());
    SlowServer::Answer(R"({"buildCompleted":true})");
    Frames(1);
    EXPECT_FALSE(farm->ProductionMgr().GetProductionData(row->id).slots.empty()) << "it works without a tap";
}

TEST_F(FarmWorldTest, ANeighbourSitsDownForAWhile) {
    Put(BENCH, 20, 20);
    FarmDecoController& controller = Build();
    DecoObject* bench = controller.GetDecoFromGrid({20, 20});
    const auto& seat = *dynamic_cast<LinkStillDeco*>(bench);
    bench->Touch();
    EXPECT_FALSE(seat.IsIdle());
    Frames(120);
    const Vec2 place = bench->GetNode().FindBelow("characterLocator")->WorldPosition();
    int sitting = 0;
    for (const int id : bench->GetDecoData().linkChara)
        if (const Character* one = farm->CharacterMgr()->GetCharacter(id))
            sitting += one->GetNode().WorldPosition() == place;
    EXPECT_EQ(sitting, 1);
    for (int i = 0; i < 120 && !seat.IsIdle(); i++) Frames(1, 0.1);  // soon after, the next one may come by itself
    EXPECT_TRUE(seat.IsIdle());
}

TEST_F(FarmWorldTest, ADeveloperChoosesWhoTakesTheSeat) {
    Build();
    const CharacterManager& characters = *farm->CharacterMgr();
    for (int id = 1; id <= 5; id++) {
        CharacterManager::debugLinkCharId = id;
        EXPECT_NE(characters.GetCharacter(id), nullptr);
        EXPECT_EQ(characters.GetIdleLinkCharacter(BENCH), characters.GetCharacter(id));
    }
    CharacterManager::debugLinkCharId = 0;
}

TEST_F(FarmWorldTest, WhoLeavesTheFarmGivesUpTheSeat) {
    Put(BENCH, 20, 20);
    DecoObject* bench = Build().GetDecoFromGrid({20, 20});
    bench->Touch();
    Frames(60);
    ASSERT_FALSE(dynamic_cast<LinkStillDeco*>(bench)->IsIdle());
    for (const int id : bench->GetDecoData().linkChara) farm->CharacterMgr()->RemoveCharacter(id);
    EXPECT_TRUE(dynamic_cast<LinkStillDeco*>(bench)->IsIdle());
    Frames(120, 0.1);  // past the end of the sitting
}

TEST_F(FarmWorldTest, AVisitAndTheWayHome) {
    FarmDecoController& home = Build();
    const auto visited = Rec<UserData::SocialFarmData>::New();
    visited->farmData = Rec<UserData::FarmData>::New();
    const auto tile = Rec<TileData>::New();
    tile->x = tile->y = 25;
    tile->decoId = FLOWERS;
    visited->farmData->tiles = {tile};
    SocialService::SetCurrentFarmData(visited);
    FarmManager& manager = *FarmManager::Instance();
    for (int round = 0; round < 2; round++) {  // from one neighbour to the next
        manager.ShowOtherFarm();
        Frames(60);
        BaseFarm* shown = FarmManager::GetFarm();
        ASSERT_TRUE(shown && shown != farm);
        EXPECT_EQ(shown->DecoContoroller().DecoList().size(), 1u);
        EXPECT_TRUE(shown->CharacterMgr()->GetCharacter(1));
        EXPECT_FALSE(FarmManager::FarmCamera() == farm->GetNode().FindBelow("FarmCameraTag")->Get<Camera>());
    }
    EXPECT_EQ(home.DecoList().size(), 1u);
    manager.BackMyFarm();
    Frames(2);
    EXPECT_EQ(FarmManager::GetFarm(), farm);
    EXPECT_EQ(FarmManager::OtherFarm(), nullptr);
    EXPECT_TRUE(FarmManager::FarmCamera()->IsLive());
    EXPECT_EQ(home.GetDecoFromGrid({12, 12})->DecoId(), HOUSE);

    manager.ShowOtherFarm();  // nothing was loaded since: the land alone
    Frames(10);
    EXPECT_TRUE(FarmManager::GetFarm()->DecoContoroller().DecoList().empty());
    EXPECT_TRUE(FarmManager::FarmCamera()->IsLive());
}

TEST_F(FarmWorldTest, DuringAVisitEachFarmKeepsToItself) {
    const int64_t now = Clock::DeviceNow();
    const auto visited = Rec<UserData::SocialFarmData>::New();
    PutField(20, 20, now - 2000, now - 1000);
    Put(BARN, 24, 20, BARN + 1);
    data->facilityList->facilities[BARN + 1] = Rec<FacilityData>::New();  // not opened yet
    visited->farmData = Rec<UserData::FarmData>::New(*data->farmData);
    visited->facilityList = Rec<UserData::FacilityList>::New(*data->facilityList);
    data->facilityList->facilities[FIELD + 1] = Rec<FacilityData>::New();
    (data->facilityList->facilities[BARN + 1] = Rec<FacilityData>::New())->buildCompleted = true;
    FarmDecoController& home = Build();
    const auto showsCrop = [](FarmDecoController& on) {
        return on.GetDecoFromGrid({20, 20})->GetNode().FindBelow("cropObject")->IsActive();
    };
    const auto barnOf = [](FarmDecoController& on) {
        return dynamic_cast<FacilityDeco&>(*on.GetDecoFromGrid({24, 20})).GetCurrentBuildState();
    };

    SocialService::SetCurrentFarmData(visited);
    FarmManager::Instance()->ShowOtherFarm();
    for (int i = 0; i < 120; i++) {
        Frames(1);
        for (const auto* figure : FarmManager::OtherFarm()->GetNode().AllBelow<RenderTextureCharacter>(true))
            ASSERT_EQ(figure->GetNode().Layer(), LayerName::OtherRenderTextureCharacters);
    }
    FarmDecoController& there = FarmManager::OtherFarm()->DecoContoroller();
    EXPECT_TRUE(FarmManager::OtherFarm()->CharacterMgr()->GetCharacter(1));
    EXPECT_TRUE(showsCrop(there));
    EXPECT_EQ(barnOf(there), FacilityDeco::BuildState::COMPLETED);
    EXPECT_FALSE(showsCrop(home));
    EXPECT_EQ(barnOf(home), FacilityDeco::BuildState::IDLE);
}

TEST_F(FarmWorldTest, TwoFingersZoomAndOnePans) {
    Build();
    const Camera& camera = *FarmManager::FarmCamera();
    const auto touch = [this](int finger, Vec2 at) {
        if (Pointers::IsDown(finger)) Pointers::Move(finger, at);
        else Pointers::Press(finger, at);
        Frames(1);
    };
    const Vec2 before = camera.GetNode().WorldPosition();
    touch(0, {400, 360});
    touch(0, {430, 360});
    touch(0, {500, 360});
    EXPECT_NEAR(camera.GetNode().WorldPosition().x, before.x - 100, 1) << "the land goes with the finger";
    touch(1, {700, 360});
    touch(1, {730, 360});
    touch(1, {760, 360});
    EXPECT_LT(camera.halfHeight, 340);
    Pointers::Release(1, {760, 360});
    Pointers::Release(0, {500, 360});
    Frames(200);
    const Vec2 rest = camera.GetNode().WorldPosition();
    Frames(60);
    EXPECT_EQ(camera.GetNode().WorldPosition(), rest);
}

TEST_F(FarmWorldTest, TheCameraNeverLeavesTheLand) {
    Build();
    const Camera& camera = *FarmManager::FarmCamera();
    const Node& land = *farm->GetNode().FindBelow("room");
    const Rect room = land.World().ApplyRect(land.LocalRect());
    for (const float notches : {0.0f, -100.0f, 100.0f}) {
        Pointers::Wheel({640, 360}, notches);
        Frames(90);
        for (const Vec2 far : {Vec2{-9e4f, 9e4f}, Vec2{9e4f, 9e4f}, Vec2{9e4f, -9e4f}, Vec2{-9e4f, -9e4f}}) {
            farm->CameraCtrl()->SetCameraFollowPos(far);
            Frames(1);
            const Rect view = camera.View();
            EXPECT_TRUE(view.min.x >= room.min.x - 1 && view.max.x <= room.max.x + 1 && view.min.y >= room.min.y - 1 &&
                        view.max.y <= room.max.y + 1);
        }
    }
    EXPECT_NEAR(camera.halfHeight, 360 / 1.33f, 0.1f);
}

TEST_F(FarmWorldTest, ANarrowerWindowShowsAsMuchToEachSide) {
    Build();
    const Camera& camera = *FarmManager::FarmCamera();
    const float width = camera.View().Size().x;
    auto seenIn = [&](Vec2 size) {
        Surface::Resize(int(size.x), int(size.y));
        ScreenUtil::Init(int(size.x), int(size.y), 0, 0, size.x, size.y);
        Frames(2);
        return camera.View().Size().x;
    };
    EXPECT_NEAR(seenIn({960, 720}), width, 2);
    EXPECT_LT(seenIn({400, 1280}), width) << "the land is not high enough";
    EXPECT_NEAR(seenIn({1280, 720}), width, 2) << "which is forgotten afterwards";
}

TEST_F(FarmWorldTest, WhatEndsJustBeforeAHouseIsReadAnewIsReportedOnce) {
    const auto record = Rec<FacilityData>::New();
    record->buildCompleted = true;
    record->slots = {
        Rec<UserData::FacilitySlotData>::New(UserData::FacilitySlotData{BREAD, 0, Clock::DeviceNow() + 60'000})};
    data->facilityList->facilities[BAKERY + 1] = record;
    Put(BAKERY, 20, 20, BAKERY + 1);
    auto* house = dynamic_cast<FacilityDeco*>(Build().GetFacilityDeco(BAKERY));
    std::vector<int> finished;
    const Subscription done =
        farm->ProductionMgr().OnCompletedProduction.Subscribe([&](FacilityDeco&, const std::vector<int>& items) {
            finished.insert(finished.end(), items.begin(), items.end());
        });
    Clock::MoveDeviceClock(61'000);
    farm->ProductionMgr().InitReservedFacility(*house);
    Frames(2);
    EXPECT_EQ(finished, std::vector<int>{BREAD});
    EXPECT_TRUE(house->GetNode().FindBelow("itemArea")->IsActive());
}

TEST_F(FarmWorldTest, ACancelledMoveEndsTheScrollingAtTheEdge) {
    Put(FLOWERS, 20, 20);
    FarmDecoController& controller = Build();
    controller.MoveDeco = controller.GetDecoFromGrid({20, 20});
    controller.StartDecoMove(false, nullptr);
    farm->CameraCtrl()->SetIsCameraScroll(true);
    controller.Reset();
    EXPECT_FALSE(farm->CameraCtrl()->IsCameraScroll());
}

TEST_F(FarmWorldTest, AGlideEndsWhenTheFarmTakesTheFinger) {
    Build();
    Pointers::Press(0, {400, 360});
    for (float x = 420; x <= 520; x += 20) {
        Frames(1);
        Pointers::Move(0, {x, 360});
    }
    Pointers::Release(0, {520, 360});
    Frames(1);
    const Vec2 released = farm->CameraCtrl()->CameraFollowPos();
    Frames(1);
    const Vec2 pressed = farm->CameraCtrl()->CameraFollowPos();
    ASSERT_NE(pressed, released);
    farm->SetIsCameraMove(false);
    Frames(20);
    EXPECT_EQ(farm->CameraCtrl()->CameraFollowPos(), pressed);
}

TEST_F(FarmWorldTest, FiguresAndSparklesCanBeHalted) {
    Build();
    const auto moves = [this](const Node& figure) {
        const auto& player = *figure.GetBelow<AnimationRoot>();
        const float before = player.Frame();
        Frames(2);
        return player.Frame() != before;
    };
    auto& figure = *farm->CharacterMgr()->GetCharacter(1)->TextureCharacter;
    EXPECT_TRUE(moves(figure.GetNode()));
    figure.ChangeAnimationSpeed(0);
    EXPECT_FALSE(moves(figure.GetNode()));

    auto& wishing = *CopyAs<RequestEventCharacter>(Template::Find("WishingNeighbour"), canvas);
    wishing.Init(AssetBundleManager::GetCharacterCloseUpPrefab(1), nullptr);
    wishing.MoveStart();
    EXPECT_TRUE(moves(wishing.GetNode()));
    wishing.ChangeAnimationSpeed(0);
    EXPECT_FALSE(moves(wishing.GetNode()));

    auto& place = *Copy(Template::Find("Showcase"), canvas)->GetBelow<ShowcaseArea>();
    place.SetEffectActive(false);
    place.SetItem(BREAD, 0);
    EXPECT_FALSE(place.GetNode().GetBelow<Effect>());
    place.SetEffectActive(true);
    EXPECT_TRUE(place.GetNode().GetBelow<Effect>());
}

TEST_F(FarmWorldTest, ANeighbourWatersAgainAfterAReset) {
    PutField(20, 20, Clock::DeviceNow(), NEVER);
    auto* field = dynamic_cast<CropDeco*>(Build().GetDecoFromGrid({20, 20}));
    Character& neighbour = *farm->CharacterMgr()->GetCharacter(1);
    for (int round = 0; round < 2; round++) {
        neighbour.AddWateringCrop(field);
        EXPECT_EQ(neighbour.State, Character::CharaState::LINK_CROP_DECO);
        Frames(20);
        neighbour.ResetCharacter();
    }
}

TEST_F(FarmWorldTest, ACostumeThatCannotWaterKeepsNobodyWaiting) {
    constexpr int COSTUME = 101;
    Template::Define(TextOf("costume_prefab_", COSTUME), R"(<Node class="RenderCharacterRoot">
        <Node name="animationRoot" class="AnimationRoot" animation="windmill"/></Node>)");
    PutField(20, 20, Clock::DeviceNow(), NEVER);
    auto* field = dynamic_cast<CropDeco*>(Build().GetDecoFromGrid({20, 20}));
    Character& neighbour = *farm->CharacterMgr()->GetCharacter(1);
    neighbour.AddWateringCrop(field);
    ASSERT_EQ(neighbour.State, Character::CharaState::LINK_CROP_DECO);
    neighbour.TextureCharacter->ChangeCostume(COSTUME);
    ASSERT_FALSE(neighbour.CanWatering());
    Frames(30, 0.1);
    EXPECT_NE(neighbour.State, Character::CharaState::LINK_CROP_DECO);
}

TEST_F(FarmWorldTest, AMoveLeavesAloneWhoSatOnASeatBefore) {
    Put(BENCH, 24, 24);
    PutField(20, 20, Clock::DeviceNow(), NEVER);
    FarmDecoController& controller = Build();
    DecoObject* bench = controller.GetDecoFromGrid({24, 24});
    Character &before = *farm->CharacterMgr()->GetCharacter(1), &next = *farm->CharacterMgr()->GetCharacter(2);
    before.StartLinklDeco(bench);
    Frames(60);
    before.AddWateringCrop(dynamic_cast<CropDeco*>(controller.GetDecoFromGrid({20, 20})));
    next.StartLinklDeco(bench);
    Frames(5);  // it has claimed the seat, and is still on its way
    controller.MoveDeco = bench;
    controller.StartDecoMove(false, nullptr);
    EXPECT_TRUE(dynamic_cast<LinkStillDeco*>(bench)->IsIdle());
    EXPECT_EQ(before.State, Character::CharaState::LINK_CROP_DECO);
    Frames(60);
    EXPECT_TRUE(next.CanLink()) << "it strolls on";
}

}  // namespace Olvo
