#include "client/popups/kit/MoveIconLayer.h"

#include "UiTest.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/ui/UiHooks.h"
#include "rules/master/KnownItems.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

class MoveIconLayerTest : public UiTest {
protected:
    static constexpr ScreenPosition HERE{-100, 0}, THERE{100, 0};
    static constexpr int FLIGHT = 100, INTERVAL = 48;  // frames

    void SetUp() override {
        UiTest::SetUp();
        Node* screen = Copy(Template::Define("IconScreen", R"(
            <Node>
              <Node name="coinTarget" at="300 300"/>
              <Node name="xpTarget" at="-300 300"/>
              <Node name="itemTarget" at="500 300"/>
              <Node name="decoTarget" at="500 -300"/>
              <MoveIconLayer name="layer" iconTemplate="MoveIcon"/>
            </Node>)"),
                            canvas);
        layer = screen->FindChild("layer");
        CoreDataService::SetEntity(Rec<UserData::CoreData>::New());
        listening += UiHooks::OnCoinDiffUiChanged.Subscribe([this](int diff) { coins.push_back(diff); });
    }

    size_t Flying() const { return layer->Children().size(); }

    Node* layer = nullptr;
    std::vector<int> coins;  // as they reached the counter
    Subscriptions listening;
};

TEST_F(MoveIconLayerTest, PlacesStartFrameByFrameAndThoseOfOnePlaceTakeTurns) {
    CoreDataService::AddCoin(1, HERE);
    CoreDataService::AddCoin(2, HERE);
    CoreDataService::AddCoin(3, THERE);
    CoreDataService::AddCoin(4);
    CoreDataService::UseCoin(5);
    EXPECT_EQ(coins, (std::vector{4, -5})) << "what has no place is counted at once";
    Frames(1);
    EXPECT_EQ(Flying(), 1u);
    Frames(INTERVAL - 2);
    EXPECT_EQ(Flying(), 2u);
    Frames(4);
    EXPECT_EQ(Flying(), 3u);
    Frames(FLIGHT);
    EXPECT_EQ(coins, (std::vector{4, -5, 1, 3, 2}));
}

TEST_F(MoveIconLayerTest, NothingStartsUntilTheLastHoldHasGone) {
    auto hold = MoveIconLayer::Hold();
    UiPopupBase* message = Popups::TellText("A present");
    MoveIconLayer::HoldUntilClosed(message);
    CoreDataService::AddCoin(1, HERE);
    hold.reset();
    Frames(10);
    EXPECT_EQ(Flying(), 0u);
    message->Close();
    Frames(2);
    EXPECT_EQ(Flying(), 1u);
}

TEST_F(MoveIconLayerTest, ARefetchDropsWhatTheCountersHaveReadThemselves) {
    int marks = 0;
    listening += MoveIconLayer::OnDecoOrRecipeUiUnlocked.Subscribe([&] { marks++; });
    CoreDataService::AddCoin(1, HERE);  // will be flying
    CoreDataService::AddCoin(2, HERE);  // in a group
    MoveIconLayer::FacilityAndAlbumUnlocked({{KnownDecos::FIELD, 1}, {KnownDecos::BAKERY, 1}}, nullptr, HERE);
    Frames(5);
    CoreDataService::AddCoin(3, THERE);  // in the queue
    CoreDataService::OnCoreAndItemsRefreshed.Raise();
    Frames(3 * INTERVAL + FLIGHT);
    EXPECT_TRUE(coins.empty());
    EXPECT_EQ(marks, 1);
}

TEST_F(MoveIconLayerTest, AnIconWithoutItsTargetStillCounts) {
    CoreDataService::AddCoin(7, HERE);
    canvas->FindBelow("coinTarget")->Destroy();
    Frames(FLIGHT);
    CoreDataService::AddCoin(8, HERE);
    Frames(1);
    EXPECT_EQ(coins, (std::vector{7, 8}));
}

TEST_F(MoveIconLayerTest, TheExperienceOfABoxIsCountedOnce) {
    int xp = 0;
    listening += MoveIconLayer::OnXpDiffUiChanged.Subscribe([&](int diff) { xp += diff; });
    CoreDataService::AddXp(30);
    MoveIconLayer::ReceiveBoxRecipes({{KnownDecos::SUNFLOWER_RECIPE, 0}}, 30, HERE);
    Frames(FLIGHT);
    EXPECT_EQ(xp, 30);
}

TEST_F(MoveIconLayerTest, AnErrorEndsTheFlights) {
    CoreDataService::AddCoin(1, HERE);
    CoreDataService::AddCoin(2, THERE);
    Frames(1);
    MoveIconLayer::DestroyAllMoveIcon();
    Frames(FLIGHT);
    EXPECT_TRUE(coins.empty());
}

}  // namespace Olvo
