// Interstitials, the offerwall and the push bridge on a phone, whose services the test plays.

#include "engine/device/Offerwall.h"

#include "UiTest.h"
#include "base/DeviceUtil.h"
#include "client/shop/OfferwallManager.h"
#include "client/ui/BlockLayer.h"
#include "engine/device/PushMessages.h"
#include "rules/Outside.h"

namespace Olvo {

class OfferwallTest : public UiTest {
protected:
    using Type = OfferwallManager::PlacementType;

    struct Adverts : Offerwall {
        bool IsConnected() const override { return true; }
        void SetUserId(const std::string&) override { OnUserIdSet.Raise(); }
        void Request(const std::string&) override {}
        bool HasContent(const std::string&) const override { return hasContent; }
        bool IsReady(const std::string&) const override { return true; }
        void Show(const std::string& placement) override { told += placement + " "; }
        void SetPushToken(const std::string& token) override { told += token + " "; }
        void PassMessage(const std::map<std::string, std::string>& data) override { told += data.at("key"); }
        void TrackPurchase(const std::string&, const std::string&, double, const std::string&) override {}
        void TrackSignedPurchase(const std::string&, const std::string&, const std::string&) override {}
        static inline std::string told;
        static inline bool hasContent = true;
    };
    struct Push : PushMessages {
        void RegisterOnStart() override {}
        void Check(std::function<void(int)> onChecked) override { onChecked(AVAILABLE); }
    };

    void SetUp() override {
        UiTest::SetUp();
        DeviceUtil::Device().platform = DeviceUtil::ANDROID;
        Offerwall::Use(std::make_unique<Adverts>());
        PushMessages::Use(std::make_unique<Push>());
        Outside::ActiveBlocker = BlockLayer::ActiveBlocker;
        Outside::HideBlocker = BlockLayer::HideBlocker;
        Copy(Template::Find("PhoneAdverts"));
        OfferwallManager::SetUserId();
        Frames(2);
    }

    int calls = 0;
    std::function<void()> count = [this] { calls++; };
};

TEST_F(OfferwallTest, AnInterstitialShowsOnceAndCallsBackOnce) {
    OfferwallManager::ShowPlacement(Type::F1, count);
    EXPECT_EQ(std::exchange(calls, 0), 1) << "our settings switch them off";

    MasterDataManager::Setting.SetRows(
        {{"tapjoy_interstitial_enabled", 0, "true"}, {"tapjoy_interstitial_farm", 0, "farm"}});
    Outside::OnServerSet.Raise();
    OfferwallManager::ShowPlacement(Type::F1, count);
    EXPECT_TRUE(BlockLayer::IsBlocking());
    EXPECT_EQ(calls, 0);
    for (int i = 0; i < 2; i++) Offerwall::Get().OnDismissed.Raise("farm");
    EXPECT_FALSE(BlockLayer::IsBlocking());
    EXPECT_EQ(calls, 1);
    OfferwallManager::ShowPlacement(Type::F1, count);
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(Adverts::told, "farm ");
}

TEST_F(OfferwallTest, AnOfferwallThatDoesNotComeLeavesNoCover) {
    OfferwallManager::ShowOfferwall(count);
    Offerwall::Get().OnRequestFailed.Raise("none", "an interstitial's");
    EXPECT_TRUE(BlockLayer::IsBlocking());
    Offerwall::Get().OnRequestFailed.Raise("Offerwall", "offline");
    OfferwallManager::ShowOfferwall(count);
    Adverts::hasContent = false;
    Offerwall::Get().OnRequested.Raise("Offerwall");
    EXPECT_EQ(calls, 2);
    EXPECT_FALSE(BlockLayer::IsBlocking());

    Adverts::hasContent = true;
    OfferwallManager::ShowOfferwall(count);
    Offerwall::Get().OnReady.Raise("Offerwall");
    Offerwall::Get().OnDismissed.Raise("Offerwall");
    EXPECT_EQ(Adverts::told, "Offerwall ");
    EXPECT_EQ(calls, 2);
    EXPECT_FALSE(BlockLayer::IsBlocking());
}

TEST_F(OfferwallTest, PushTokensAndMessagesArePassedOn) {
    PushMessages::Get().OnToken.Raise("token");
    PushMessages::Get().OnMessage.Raise("sender", {{"key", "value"}});
    EXPECT_EQ(Adverts::told, "token value");
}

}  // namespace Olvo
