// The catalogue and its kin, on the game's own tables and without a farm.

#include "UiTest.h"

#include "base/Clock.h"
#include "base/ScreenUtil.h"
#include "client/assets/AssetBundleManager.h"
#include "client/popups/decos/CraftableDecoPopup.h"
#include "client/popups/decos/DecoBonusPopup.h"
#include "client/popups/decos/DecoButton.h"
#include "client/popups/decos/DecoPopup.h"
#include "client/popups/decos/RecipeDecoPopup.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiColors.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Text.h"
#include "engine/ui/Toggle.h"
#include "rules/Services.h"
#include "rules/decos/DecoListService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/DecoBonusService.h"

namespace Olvo {

class CatalogueTest : public UiTest {
protected:
    static constexpr int DAISY = 4001000, DAISY_BED = 4001010, SUNFLOWER = 4002000, BENCH = 4005000, RARE = 4900001;
    static constexpr int FIELD = 1010000, BAKERY = 1040000, MILK_SHOP = 1040020;

    void SetUp() override {
        UiTest::SetUp();
        AssetBundleManager::SetLocalFolder(PACKED_DIR);
        AssetBundleManager::useLocalFile = true;
        AssetBundleManager::InitInTitleScene();
        ScreenUtil::Init(1280, 720, 0, 0, 1280, 720);
        StartRules();
        data->coreData = Rec<UserData::CoreData>::New();
        data->coreData->lv = 4;
        data->coreData->coin = 25;
        data->facilityList = Rec<UserData::FacilityList>::New();
        data->decoList = Rec<UserData::DecoList>::New();
        data->recipeList = Rec<UserData::RecipeList>::New();
        data->recipeList->ownRecipes[4001] = 2;
        data->recipeList->ownRecipes[4002] = 5;
    }

    void OpenCatalogue() {
        UserGameDataService::SetUserData1(data);
        catalogue = Popups::Show<DecoPopup>([this](const PlacingDeco& placing) { handedOver.push_back(placing); });
        Frames(30);
    }

    Node& Named(const std::string& name) const { return *root->FindBelow(name); }
    Node& Card(int decoId) const { return Named("deco_" + std::to_string(decoId)); }
    void Filter(const std::string& page, int type) { Tap(*Named(page).FindBelow("category_" + std::to_string(type))); }

    // All that can be read in a branch.
    static std::string Words(const Node& node) {
        std::string words;
        for (const Text* text : node.AllBelow<Text>())
            if (!text->GetText().empty()) words += (words.empty() ? "" : "|") + text->GetText();
        return words;
    }

    Rec<UserData::UserData1> data = Rec<UserData::UserData1>::New();
    Ref<DecoPopup> catalogue;
    std::vector<PlacingDeco> handedOver;
};

TEST_F(CatalogueTest, EachEntryTellsWhatItTakesAndOnlyAnAvailableOneIsHandedOver) {
    data->decoList->ownDecos[RARE] = 3;
    data->facilityList->facilities[BAKERY + 1] = Rec<UserData::FacilityData>::New();
    OpenCatalogue();
    const struct {
        int decoId;
        const char* words;
    } cases[] = {{BAKERY, "On the farm"}, {MILK_SHOP, "From level 5"}, {DAISY_BED, "2/5"}, {BENCH, "0/1"}};
    for (const auto& one : cases) {
        EXPECT_EQ(Words(Card(one.decoId)), one.words);
        Card(one.decoId).Get<UiButton>()->Click();
        EXPECT_FALSE(Named("placeButton").IsActive()) << one.decoId;
        Named("placeButton").Get<UiButton>()->Click();
    }
    EXPECT_TRUE(handedOver.empty());
    EXPECT_EQ(Words(Named("decoDetailArea")), "？？？|" + MasterDataManager::Localize.GetRecipeName(4005) + "|0/1");
    EXPECT_EQ(Words(Card(FIELD)), "x10|Free");
    EXPECT_EQ(Words(Card(DAISY)), "30");
    EXPECT_EQ(Card(DAISY).FindBelow("number")->Get<Text>()->color, Constants::NOT_ENOUGH_COLOR);

    Filter("craftTabContent", CatalogueEntry::FILTER_TYPE_UNPLACED);
    EXPECT_FALSE(Named("decoDetailArea").IsActive());
    EXPECT_EQ(root->AllBelow<DecoButton>().size(), 1u);
    Tap(Card(RARE));
    Tap(Named("placeButton"));
    ASSERT_EQ(handedOver.size(), 1u);
    EXPECT_EQ(handedOver[0].deco->id, RARE);
    EXPECT_EQ(handedOver[0].unusedNum, 3);
    EXPECT_FALSE(catalogue);
}

TEST_F(CatalogueTest, MarksFiltersAndTheBubbleFollowTheTaps) {
    OpenCatalogue();
    const Node& empty = *Named("craftTabContent").FindBelow("emptyText");
    EXPECT_FALSE(empty.IsActive());
    Filter("craftTabContent", CatalogueEntry::FILTER_TYPE_UNPLACED);
    EXPECT_TRUE(empty.IsActive()) << "fields that wait to be placed are not in storage";
    Filter("craftTabContent", 1);
    EXPECT_FALSE(empty.IsActive() || Card(FIELD).IsActive());

    EXPECT_TRUE(Card(DAISY).FindBelow("exclamation")->IsActive());
    EXPECT_FALSE(Card(DAISY_BED).FindBelow("exclamation")->IsActive()) << "it can't be made yet";
    Tap(Card(DAISY));
    EXPECT_FALSE(Card(DAISY).FindBelow("exclamation")->IsActive());
    EXPECT_TRUE(DecoListService::IsCheckedDeco(DAISY));
    EXPECT_TRUE(Named("decoDetailArea").IsActive());
    Tap(Named("categoryText"));
    EXPECT_FALSE(Named("decoDetailArea").IsActive());

    Tap(Named("recipeTab"));
    Filter("recipeTabContent", CatalogueEntry::FILTER_TYPE_UNPLACED);
    EXPECT_FALSE(Named("recipe_4003").IsActive());
    EXPECT_TRUE(Words(Named("recipe_4001")).ends_with("2/5"));
    EXPECT_TRUE(Words(Named("recipe_4002")).ends_with("5/---"));
    Tap(Named("recipe_4001"));
    EXPECT_TRUE(Words(Popups::Find<RecipeDecoPopup>()->GetNode()).find("5|？？？") != std::string::npos);
}

TEST_F(CatalogueTest, TheTutorialLeavesOnlyItsOwnEntryOpen) {
    data->coreData->lv = 1;
    OpenCatalogue();
    ASSERT_TRUE(TutorialService::IsProcessing());
    const auto isOpen = [this](int decoId) { return Card(decoId).Get<UiButton>()->IsInteractable(); };
    EXPECT_FALSE(isOpen(SUNFLOWER) || Named("recipeTab").Get<Toggle>()->IsInteractable());
    TutorialService::SetCustomSpecifiedId(TutorialStep::PLACE_DECORATION);
    EXPECT_TRUE(isOpen(SUNFLOWER));
    EXPECT_FALSE(isOpen(DAISY) || isOpen(BAKERY));
    Tap(Card(SUNFLOWER));
    Tap(Named("categoryText"));
    Tap(Named("placeButton"));
    EXPECT_EQ(handedOver.size(), 1u);
}

TEST_F(CatalogueTest, OfDoubledGroundsTheFirstCountsAndAMissingOneIsGrey) {
    const Sprite *grey = Sprites::Find("card_off"), *green = Sprites::Find("card_1");
    const std::vector<RaritySprites> all{{1, green}, {-1, grey}, {1, grey}};
    EXPECT_EQ(RaritySprites::Find(all, 1).smallSprite, green);
    EXPECT_EQ(RaritySprites::Find(all, 7).smallSprite, grey);
}

TEST_F(CatalogueTest, AnUnknownRecipeClosesItsPopup) {
    Popups::Show<RecipeDecoPopup>(999);
    Frames(1);
    EXPECT_FALSE(Popups::Find<RecipeDecoPopup>());
}

TEST_F(CatalogueTest, NewCraftableDecorationsAreShownOneAfterAnother) {
    UserGameDataService::SetUserData1(data);
    MainPopupManager::ShowCraftableDecoPopup(4002, 5, 5);
    for (const int decoId : {SUNFLOWER, SUNFLOWER + 10}) {
        Frames(30);
        const std::vector<CraftableDecoPopup*> shown = root->AllBelow<CraftableDecoPopup>();
        ASSERT_EQ(shown.size(), 1u);
        EXPECT_TRUE(Words(shown[0]->GetNode()).ends_with(MasterDataManager::Localize.GetDecoName(decoId) + "|OK"));
        Tap(*shown[0]->GetNode().FindBelow("button"));
    }
    EXPECT_FALSE(Popups::Find<CraftableDecoPopup>());
}

TEST_F(CatalogueTest, TheBonusShowsWhatIsOwnedAndEndsWithItsTime) {
    data->decoList->ownDecos[BENCH] = 1;
    OpenCatalogue();
    EXPECT_FALSE(Named("bonusButton").IsActive());
    Node& without = Popups::Show<DecoBonusPopup>()->GetNode();
    EXPECT_EQ(Words(*without.FindBelow("bonusText")), "0%");
    EXPECT_EQ(Words(*without.FindBelow("decoBonusItemList")), "");
    const std::string noTime = Words(*without.FindBelow("timeText"));
    EXPECT_TRUE(noTime.starts_with("0"));
    without.Destroy();

    const auto bonus = Rec<UserData::DecoBonusData>::New();
    bonus->decoBonusBase = Rec<UserData::DecoBonusBase>::New();
    bonus->decoBonusBase->id = 1;
    bonus->decoBonusBase->endTime = Clock::DeviceNow() + 60'000;
    for (const UserData::DecoBonusItem item : {UserData::DecoBonusItem{DAISY, 10}, {BENCH, 5}})
        bonus->items.push_back(Rec<UserData::DecoBonusItem>::New(item));
    DecoBonusService::UpdateData(bonus);
    Frames(30);
    Tap(Named("bonusButton"));
    EXPECT_EQ(Words(Named("bonusText")), "5%");
    const Node& rows = *Named("decoBonusItemList").FindBelow("content");
    EXPECT_FALSE(rows.Child(0)->FindBelow("checkSprite")->IsActive());
    EXPECT_TRUE(rows.Child(1)->FindBelow("checkSprite")->IsActive());
    EXPECT_NE(Words(Named("timeText")), noTime);
    Clock::MoveDeviceClock(90'000);
    Frames(1);
    EXPECT_EQ(Words(Named("timeText")), noTime);
    EXPECT_FALSE(Named("bonusButton").IsActive());
}

}  // namespace Olvo
