// What the farm's hub says when something is refused or fails.

#include "UiTest.h"

#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/popups/land/ConfirmFarmCMPopup.h"
#include "client/popups/level/LevelUpPopup.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiHooks.h"
#include "engine/Drive.h"
#include "engine/draw/Text.h"
#include "rules/Services.h"
#include "rules/master/KnownItems.h"
#include "rules/net/ApiResponseError.h"
#include "rules/player/PresentDataService.h"
#include "rules/player/RewardVideosService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

class HubTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        StartRules();
        const auto data = Rec<UserData::UserData1>::New();
        data->coreData = Rec<UserData::CoreData>::New();
        data->coreData->lv = 5;
        data->coreData->warehouseId = 1;
        data->itemList = Rec<UserData::ItemList>::New();
        UserGameDataService::SetUserData1(data);
        RewardVideosService::SetEntity({.enabled = true});
        popups->GetNode().Add<MainPopupManager>();
    }

    std::string ReadAndClose() {
        auto* message = Popups::Find<UiTextButtonPopup>();
        if (!message) return "(silence)";
        const std::string words = message->GetNode().FindBelow("text")->Get<Text>()->GetText();
        message->Close();
        Frames(1);
        return words;
    }
};

TEST_F(HubTest, ACapIsToldInTheWordsOfWhereItWasMet) {
    using enum PresentDataService::ReceiveType;
    const auto& texts = MasterDataManager::Localize;
    for (const auto& [where, key] :
         {std::pair{NORMAL, "common_upper_limit_error_receive"}, {FROM_SHOP, "common_upper_limit_error_shop"}}) {
        EXPECT_FALSE(
            PresentDataService::Create(PresentType::ITEM, KnownItems::TRAIN_COUPON, 1'000'000, where).CanReceive());
        EXPECT_EQ(ReadAndClose(), texts.GetText(key, texts.GetItemName(KnownItems::TRAIN_COUPON)));
    }
}

TEST_F(HubTest, AnErrorTakesTheCoverAwayAndNoLevelUpHidesIt) {
    BlockLayer::ActiveChangeFarmBlocker("Sunny Hill", "en");
    Popups::Show<LevelUpPopup>();
    Frames(30);
    ASSERT_TRUE(Drive::Find("ChangeFarmBlocker"));
    MainPopupManager::ShowNetworkError({"net_error_parse_error", nullptr});
    Popups::Show<LevelUpPopup>();  // a star that was still on its way
    Frames(60);
    EXPECT_FALSE(Drive::Find("ChangeFarmBlocker"));
    EXPECT_TRUE(Drive::Find("TextPopup"));
    EXPECT_FALSE(Drive::Find("LevelUpPopup[1]"));
}

TEST_F(HubTest, AnAdvertWithoutAReplyShowsItsCoinsAloneAndLetsThemFly) {
    Copy(Template::Define("IconsOfTheAdvert", R"(<MoveIconLayer iconTemplate="MoveIcon"/>)"), canvas);
    int landed = 0;
    const Subscription counter = UiHooks::OnCoinDiffUiChanged.Subscribe([&landed](int diff) { landed += diff; });
    TutorialService::Init(1);  // nothing is sent, nothing comes back
    Popups::Show<ConfirmFarmCMPopup>();
    Frames(30);
    Tap(*Drive::Find("ConfirmFarmCMPopup/button"));
    Frames(30);
    ASSERT_TRUE(Drive::Find("coinCountText"));
    EXPECT_FALSE(Drive::Find("itemImage"));
    EXPECT_EQ(landed, 0);
    popups->OnBackKeyDown();
    Frames(3);
    EXPECT_EQ(landed, MasterDataManager::Setting.GetIntValue("farm_cm_reward_coin"));
}

}  // namespace Olvo
