#include "UiTest.h"
#include "base/Json.h"
#include "client/popups/boxes/OpenBoxPopup.h"
#include "client/popups/boxes/OpenLootBoxPopup.h"
#include "client/popups/boxes/WaitForGetPresentBox.h"
#include "client/popups/boxes/WaitForGetProfileIconAnim.h"
#include "client/popups/kit/Popups.h"
#include "client/sound/SeType.h"
#include "engine/draw/Text.h"
#include "rules/collections/CostumeListService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

class BoxOpeningTest : public UiTest {
protected:
    static constexpr int DAISY = 4001, SUNFLOWER = 4002;
    static constexpr int SHOW = 200;  // frames in which any act is over

    void SetUp() override {
        UiTest::SetUp();
        UserGameDataService::SetUserData1(JsonUtil::ToObject<UserData::UserData1>(
            R"({"coreData":{"lv":20},"recipeList":{"ownRecipes":{"4002":99}},"costumeList":{}})"));
        PlaySe = [this](SeType sound) { sounds.push_back(sound); };
    }

    void OpenBox(int boxId, const std::vector<RecipeCount>& contents) {
        List<Rec<RecipeCount>> recipes;
        for (const RecipeCount& recipe : contents) recipes.push_back(Rec<RecipeCount>::New(recipe));
        popup = &Popups::Show<OpenBoxPopup>(boxId, recipes, 1, [this] { closed++; })->GetNode();
    }
    void TapAndWatch(int frames = SHOW) {
        Tap(*popup);
        Frames(frames);
    }
    bool Shows(const char* name) const { return popup->FindBelow(name)->IsActive(); }
    std::string Words(const char* name) const { return popup->FindBelow(name)->Get<Text>()->GetText(); }

    Ref<Node> popup;
    std::vector<SeType> sounds;
    int closed = 0;
};

TEST_F(BoxOpeningTest, NothingIsGrantedOrSkippedBeforeTheLastTap) {
    OpenBox(1, {{DAISY, 5}, {SUNFLOWER, 1}});
    Frames(20);
    TapAndWatch();  // the box was still falling
    popups->OnBackKeyDown();
    EXPECT_TRUE(sounds.empty());
    TapAndWatch(44);
    EXPECT_EQ(sounds, std::vector{SeType::COMMON_OK});
    Frames(6);
    EXPECT_EQ(sounds.back(), SeType::OPEN_BOX);
    Frames(80);
    TapAndWatch();  // the recipe was still arriving
    EXPECT_EQ(sounds.back(), SeType::ARRIVAL_RECIPE_N_R);
    EXPECT_TRUE(Shows("newRoot") && Shows("countText") && !Shows("decoArea"));

    // Five pieces complete both of its decorations. A tap between their windows swallows none.
    TapAndWatch(1);
    EXPECT_EQ(Words("recipeCountTotal"), "5/1");
    Tap(*popup->FindBelow("button"));
    TapAndWatch(30);
    EXPECT_TRUE(Shows("decoArea"));
    EXPECT_EQ(Words("recipeCountTotal"), "5/5");
    Tap(*popup->FindBelow("button"));
    Frames(SHOW);

    EXPECT_FALSE(Shows("newRoot") || Shows("countText"));
    EXPECT_EQ(Words("recipeCountTotal"), "99/---");
    EXPECT_EQ(RecipeListService::CountRecipe(DAISY) + closed, 0);
    TapAndWatch(2);
    EXPECT_FALSE(popup);
    EXPECT_EQ(std::tuple(closed, RecipeListService::CountRecipe(DAISY), CoreDataService::GetXp()), std::tuple(1, 5, 2));
}

TEST_F(BoxOpeningTest, WhatIsMissingIsSkippedAndTheRestArrives) {
    OpenBox(1, {});
    EXPECT_EQ(closed, 1);
    Frames(1);
    EXPECT_FALSE(popup);

    OpenBox(77, {{9999, 1}});  // neither has a row or a picture
    Frames(SHOW);
    TapAndWatch(2);
    EXPECT_EQ(closed, 2);
    EXPECT_FALSE(popup);
}

TEST_F(BoxOpeningTest, ALootBoxGrantsItsCostumeAndPaysForASecondOne) {
    for (const int xp : {0, 50}) {
        popup = &Popups::Show<OpenLootBoxPopup>(UserData::LootBoxItem{int(PresentType::COSTUME), 201, 1}, 1)->GetNode();
        Frames(SHOW);
        TapAndWatch();
        EXPECT_EQ(sounds.back(), SeType::ARRIVAL_COSTUME);
        EXPECT_EQ(CostumeListService::HasCostume(201), xp > 0);
        TapAndWatch(2);  // its name can't be read yet
        ASSERT_TRUE(popup);
        Frames(30);
        TapAndWatch(2);
        EXPECT_TRUE(!popup && CostumeListService::HasCostume(201));
        EXPECT_EQ(CoreDataService::GetXp(), xp);
    }
}

TEST_F(BoxOpeningTest, TheWaitForABoxLastsAsLongAsItsOpening) {
    EXPECT_FALSE(WaitForGetPresentBox(1, {}, 1).KeepWaiting()) << "outside the main scene";
    std::function<void()> close;
    UiHandler::ReceiveBox = [&](int, const auto&, int64_t, std::function<void()> onClosed) { close = onClosed; };
    const WaitForGetPresentBox opening(1, {}, 1);
    EXPECT_TRUE(opening.KeepWaiting());
    close();
    EXPECT_FALSE(opening.KeepWaiting());
}

TEST_F(BoxOpeningTest, AProfileIconIsToldInTheMainScene) {
    EXPECT_FALSE(WaitForGetProfileIconAnim(1).KeepWaiting());
    popups->GetNode().Add<MainPopupManager>();
    const WaitForGetProfileIconAnim told(1);
    EXPECT_TRUE(told.KeepWaiting());
    EXPECT_EQ(Popups::Find<UiTextButtonPopup>()->text->GetText(), "Profile icon");
    popups->OnBackKeyDown();
    Frames(1);
    EXPECT_FALSE(told.KeepWaiting());
}

}  // namespace Olvo
