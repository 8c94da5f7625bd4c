// Buying with money: the test plays the server, and the test store or a phone's.

#include <algorithm>

#include "../rules/Sent.h"
#include "UiTest.h"
#include "base/DeviceUtil.h"
#include "client/shop/IAPManager.h"
#include "client/ui/BlockLayer.h"
#include "engine/device/PhoneCalls.h"
#include "engine/device/TestStore.h"
#include "rules/Services.h"
#include "rules/api/PurchaseMessages.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/shop/JewelShopService.h"

namespace Olvo {

class PurchaseTest : public UiTest {
protected:
    static constexpr const char* TEN = "olvo.jewel.010";

    void SetUp() override {
        ApiHandler::SetInstance(std::make_unique<Sent>());
        UiTest::SetUp();
        StartRules();
        auto farm = Rec<UserData::UserData1>::New();
        farm->coreData = Rec<UserData::CoreData>::New();
        farm->coreData->lv = 5;
        UserGameDataService::SetUserData1(farm);
        AttributionManager::OnSendEvent = [this](const std::string&, const AttributionManager::Values& values) {
            for (const auto& [key, value] : values)
                if (key == "af_revenue") revenue += value;
        };
        LogIn();
    }

    static void StartStore() { JewelShopService::Init(true, &IAPManager::Initiator()); }
    void LogIn() {
        StartStore();
        Frames(2);
    }
    void Start() {
        IAPManager::Initiator().InitiatePurchase(TEN, nullptr, {}, [this] { succeeded++; });
    }
    void Buy() {
        Start();
        Frames(40);
    }
    static long Confirmations() { return std::ranges::count(PhoneCalls::All(), std::string("store confirm ") + TEN); }

    int succeeded = 0;
    std::string revenue;
};

TEST_F(PurchaseTest, ItIsConfirmedOnlyWhenTheServerHasBookedIt) {
    EXPECT_EQ(IAPManager::Initiator().GetLocalizedPriceString("olvo.jewel.300"), "¥3,600");
    Start();
    EXPECT_TRUE(BlockLayer::IsBlocking());
    Frames(40);
    EXPECT_FALSE(BlockLayer::IsBlocking());
    EXPECT_EQ(CoreDataService::GetJewel(), 10);
    EXPECT_EQ(Sent::Path(), "api/v1/iap/jewel/debug");
    EXPECT_EQ(Confirmations(), 0);
    Sent::Answer();
    EXPECT_EQ(Confirmations(), 1);
    EXPECT_EQ(succeeded, 1);
    EXPECT_EQ(revenue, "120.00");
}

TEST_F(PurchaseTest, WhatTheStoreDoesNotSellCostsAndBringsNothing) {
    for (TestStore::Answer answer : {TestStore::Answer::REFUSE, TestStore::Answer::CANCEL, TestStore::Answer::LATE}) {
        TestStore::nextAnswer = answer;
        Buy();
        EXPECT_FALSE(BlockLayer::IsBlocking());
        EXPECT_FALSE(IAPManager::ExistsPendingPurchases());
    }
    Frames(11, 1);
    EXPECT_TRUE(IAPManager::Initiator().IsPending(TEN)) << "the late one";
    EXPECT_EQ(Sent::calls.size(), 0u);
    EXPECT_EQ(CoreDataService::GetJewel(), 0);
}

TEST_F(PurchaseTest, AfterAKillItComesAgainAndTheServerKnowsIt) {
    int conflicts = 0;
    const Subscription counting = IAPManager::OnApiConflicted.Subscribe([&] { conflicts++; });
    Buy();
    const Str receipt = JsonUtil::ToObject<Net::Api::IAPJewelDebugApi>(Sent::Json())->debugReceipt->iapId;
    EXPECT_FALSE(Sent::Refuse(500));
    AppStore::Use(nullptr);
    LogIn();

    ASSERT_TRUE(IAPManager::RetryPending({}, [this] { succeeded++; }));
    EXPECT_FALSE(IAPManager::RetryPending({}, nullptr));
    const auto again = JsonUtil::ToObject<Net::Api::IAPJewelDebugApi>(Sent::Json());
    EXPECT_EQ(again->debugReceipt->iapId, receipt);
    EXPECT_EQ(again->caller, 2);
    EXPECT_TRUE(Sent::Refuse(409));
    EXPECT_EQ(std::tuple(conflicts, succeeded, revenue), std::tuple(1, 0, ""));
    LogIn();
    EXPECT_FALSE(IAPManager::ExistsPendingPurchases());
}

TEST_F(PurchaseTest, ALoginInBetweenLosesNothing) {
    Start();
    StartStore();
    EXPECT_FALSE(BlockLayer::IsBlocking());
    Start();
    EXPECT_FALSE(BlockLayer::IsBlocking()) << "the store is not ready";
    EXPECT_EQ(IAPManager::Initiator().GetLocalizedPriceString(TEN), std::nullopt);
    Frames(40);
    ASSERT_TRUE(IAPManager::RetryPending({}, nullptr));

    StartStore();
    Sent::Answer();
    EXPECT_EQ(Confirmations(), 0);
    Frames(2);
    EXPECT_EQ(Confirmations(), 1);
    EXPECT_FALSE(IAPManager::ExistsPendingPurchases());
}

TEST_F(PurchaseTest, PhonesSendTheirOwnReceipts) {
    const auto deliver = [](const char* productId, const std::string& payload) {
        const std::string envelope = JsonUtil::ToJson(UserData::IAPReceipt{"store", "other", payload});
        AppStore::Get().OnPurchased.Raise({productId, "", 1.5, "EUR", "T1", envelope});
    };
    const auto signedOrder = [](const char* order) {
        return JsonUtil::ToJson(UserData::IAPAndroidPayload{order, "details", "signature"});
    };
    DeviceUtil::Device().platform = DeviceUtil::ANDROID;
    Start();
    deliver(TEN, "{broken");
    EXPECT_FALSE(BlockLayer::IsBlocking());
    deliver(TEN, signedOrder(R"({"purchaseState":2})"));
    deliver("unknown", signedOrder("{}"));
    EXPECT_EQ(Sent::calls.size(), 0u);

    const char* order = R"({"more": [1], "purchaseState":0})";
    Start();
    deliver(TEN, signedOrder(order));
    EXPECT_EQ(JsonUtil::ToJson(*JsonUtil::ToObject<Net::Api::IAPJewelAndroidApi>(Sent::Json())->androidReceipt),
              JsonUtil::ToJson(UserData::AndroidReceipt{TEN, order, "T1", "signature"}));
    Sent::Answer();
    EXPECT_EQ(PhoneCalls::All().back(), "offerwall purchase details");

    DeviceUtil::Device().platform = DeviceUtil::IPHONE;
    deliver(TEN, "data");
    EXPECT_EQ(Sent::Path(), "api/v1/iap/receipt");
    EXPECT_NE(Sent::Json().find(R"("receiptData":"data","transactionId":"T1","transactionReceipt":null)"),
              std::string::npos);
}

}  // namespace Olvo
