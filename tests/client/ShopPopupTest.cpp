// The shop's popup with lists that our server would never send, and with offers that end at the worst moment.

#include "UiTest.h"

#include <algorithm>

#include "../rules/Sent.h"
#include "base/Clock.h"
#include "base/DeviceUtil.h"
#include "client/popups/kit/InsufficientItemPopup.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/shop/ShopPopup.h"
#include "engine/Drive.h"
#include "engine/device/VideoAds.h"
#include "engine/draw/Text.h"
#include "rules/Services.h"
#include "rules/master/KnownItems.h"
#include "rules/player/RewardVideosService.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/shop/DailyShopListService.h"
#include "rules/shop/LimitedShopListService.h"

namespace Olvo {

class ShopPopupTest : public UiTest {
protected:
    static constexpr int64_t MINUTE = 60'000;

    void SetUp() override {
        UiTest::SetUp();
        StartRules();
        ApiHandler::SetInstance(std::make_unique<Sent>());
        const auto farm = Rec<UserData::UserData1>::New();
        farm->coreData = core;
        core->lv = 1;
        core->warehouseId = 1;
        core->coin = 100;
        core->jewelFree = 10;
        UserGameDataService::SetUserData1(farm);
        UiHandler::ConfirmToUseJewel = [](int coin, const UiHandler::Items& items, int jewel,
                                          std::function<bool()> pay) {
            Popups::Show<InsufficientItemPopup>(coin, items, jewel, pay);
        };
    }

    // One offer, for a minute.
    void OpenWithLimited(int itemId, int coins) {
        const auto offer = Rec<UserData::LimitedShopItem>::New();
        offer->presentType = int(PresentType::ITEM);
        offer->targetId = itemId;
        offer->amount = 1;
        offer->priceType = LimitedShopService::PRICE_IN_COINS;
        offer->price = coins;
        offer->endTime = Clock::DeviceNow() + MINUTE;
        const auto list = Rec<UserData::LimitedShopList>::New();
        list->shopSeen = list->lootBoxSeen = true;
        list->limitedShopList = {offer};
        LimitedShopListService::SetEntity(list);
        OpenShop();
        Press("limitedTab");
    }

    void OpenShop() {
        Popups::Show<ShopPopup>();
        Frames(20);
    }

    void Press(const char* name) {
        const Node* node = Drive::Find(name);
        ASSERT_TRUE(node) << name;
        Tap(*node);
        Frames(20);
    }

    void ExpectToldOnceAndNothingPaid() {
        Frames(3);
        const Node* text = Drive::Find("TextPopup/text");
        ASSERT_TRUE(text);
        EXPECT_EQ(text->Get<Text>()->GetText(), MasterDataManager::Localize.GetText("popup_shop_offer_gone"));
        EXPECT_EQ(popups->GetNode().ChildCount(), 2u) << "the shop and the message";
        EXPECT_EQ(core->coin, 100);
        EXPECT_EQ(core->jewelFree, 10);
    }

    const Rec<UserData::CoreData> core = Rec<UserData::CoreData>::New();
};

TEST_F(ShopPopupTest, ALockedGoodIsNotSoldAndTheLastOfferLeavesTheEmptyText) {
    const auto& items = MasterDataManager::Item.GetValues();
    OpenWithLimited(std::ranges::max(items, {}, &Master::Item::unlockLv)->id, 10);
    EXPECT_TRUE(Drive::Find("limitedPage/unlockLvText"));
    Press("limitedPage/ShopButton");
    EXPECT_FALSE(Drive::Find("TextBuyButtonPopup"));
    EXPECT_FALSE(Drive::Find("emptyText"));

    Clock::MoveDeviceClock(MINUTE);
    Frames(2);
    EXPECT_TRUE(Drive::Find("emptyText"));
    EXPECT_FALSE(Drive::Find("TextPopup"));
}

TEST_F(ShopPopupTest, TheQuestionAboutMissingCoinsGoesWithItsOffer) {
    OpenWithLimited(KnownItems::SPADE, 150);
    Press("limitedPage/ShopButton");
    Press("TextBuyButtonPopup/button");
    ASSERT_TRUE(Popups::Find<InsufficientItemPopup>());
    Clock::MoveDeviceClock(MINUTE);
    ExpectToldOnceAndNothingPaid();
    EXPECT_TRUE(Sent::calls.empty());
}

TEST_F(ShopPopupTest, AYesInTheVeryFrameOfTheEndBuysNothing) {
    OpenWithLimited(KnownItems::SPADE, 10);
    Press("limitedPage/ShopButton");
    const Node& button = *Drive::Find("TextBuyButtonPopup/button");
    const Vec2 at = ScreenPoint::ToSurface(button, button.LocalRect().Centre());
    Pointers::Press(0, at);
    Frames(1);
    Clock::MoveDeviceClock(MINUTE);
    Pointers::Release(0, at);
    ExpectToldOnceAndNothingPaid();
    EXPECT_TRUE(Sent::calls.empty());
}

TEST_F(ShopPopupTest, AVideoThatOutlastsTheDayEndsWithAWord) {
    struct EndlessAds : VideoAds {
        bool IsAvailable() const override { return true; }
        void Show(const std::string&) override {}
    };
    DeviceUtil::Device().platform = DeviceUtil::ANDROID;
    VideoAds::Use(std::make_unique<EndlessAds>());
    RewardVideosService::SetEntity({.enabled = true});
    const auto gift = Rec<UserData::DailyShopItem>::New();
    gift->slotId = gift->amount = 1;
    gift->presentType = int(PresentType::COIN);
    gift->rewardVideo = true;
    const auto list = Rec<UserData::DailyShopList>::New();
    list->dailyShopItems = {gift};
    list->dailyShopEndTime = Clock::DeviceNow() + MINUTE;
    DailyShopListService::SetEntity(list);
    OpenShop();
    Press("dailyPage/ShopButton");
    VideoAds::Get().OnOpened.Raise();
    Clock::MoveDeviceClock(MINUTE);
    Frames(3);
    VideoAds::Get().OnRewarded.Raise("DailyShop");
    VideoAds::Get().OnClosed.Raise();
    ExpectToldOnceAndNothingPaid();
}

}  // namespace Olvo
