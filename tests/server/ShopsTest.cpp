// The shops with the game's own services, against a server that plays along and has to agree.

#include "GameClient.h"
#include "rules/api/InboxMessages.h"
#include "rules/api/PurchaseMessages.h"
#include "rules/decos/DecoListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UiHandler.h"
#include "rules/shop/DailyShopListService.h"
#include "rules/shop/JewelShopService.h"
#include "rules/shop/LimitedPackJewelShopService.h"
#include "rules/shop/LimitedShopListService.h"
#include "rules/shop/PermanentPackJewelShopService.h"
#include "rules/shop/PermanentShopService.h"

namespace Olvo {

// Buys through the client's shop services, then compares both sides with ExpectServerAgrees or
// comes back and looks again. Refusals that reach the network handler are counted, and TearDown
// demands none, so a test that expects one has to take it out of the count.
class ShopsTest : public GameClientTest {
protected:
    static constexpr int64_t DAY = 24 * 3600 * 1000;

    explicit ShopsTest(std::vector<std::string> flags = {"--start", "grown"}) : GameClientTest(std::move(flags)) {}

    void SetUp() override {
        ApiConstants::NETWORK_TRACE_LOG = false;
        NetworkManagerHandler::Init({[this](const ApiResponseError&) { refusals++; }, nullptr});
        // Nobody sits at the screen: this handler pays at once, and the two below grant what was
        // drawn, so that it reaches the client's own state before the comparison with the server.
        UiHandler::ConfirmToUseJewel = [](int, const UiHandler::Items&, int, std::function<bool()> pay) { pay(); };
        UiHandler::ReceiveBox = [](int, const List<Rec<RecipeCount>>& recipes, int64_t, std::function<void()>) {
            EXPECT_FALSE(recipes.empty());
            for (const auto& recipe : recipes) Grant(int(PresentType::RECIPE), recipe->recipeId, recipe->amount);
        };
        LimitedShopListService::OnLootBoxReceived = [](const UserData::LootBoxItem& drawn, int64_t) {
            Grant(drawn.presentType, drawn.targetId, drawn.amount);
        };
        ComeBack();
    }
    void TearDown() override { EXPECT_EQ(refusals, 0); }

    static void Grant(int type, int id, int amount) {
        PresentDataService::Create(PresentType(type), id, amount, PresentDataService::ReceiveType::NORMAL).Receive(0);
    }

    static void Buy(IShopService& offer) {
        // A failure here leaves only Buy; the calling test goes on.
        ASSERT_TRUE(offer.CanBuy());
        offer.Buy({}, Clock::DeviceNow(), nullptr);
        Settle();
    }

    // Gives the server's status.
    static int Pay(const std::string& productId, const char* receiptId,
                   Rec<UserData::IAPLimitedShopData> pack = nullptr, PurchaseCaller caller = PurchaseCaller::STARTED) {
        // Stays 0 if neither callback comes, so no answer is told apart from success and refusal.
        int status = 0;
        // The product must be in the master table, as the result is dereferenced unchecked. The
        // failure callback stores the code and returns whether it was other than 0.
        JewelShopService::OnProcessPurchase(*MasterDataManager::Jewel.FindByProductId(productId), pack, {}, caller)
            ->SendDebugReceipt(
                Rec<UserData::DebugReceipt>::New(UserData::DebugReceipt{receiptId, 1}), [&] { status = 200; },
                [&](int code) { return (status = code) != 0; });
        // Both callbacks write into the local status, so they must have run before it is returned.
        Settle();
        return status;
    }

    int refusals = 0;
};

TEST_F(ShopsTest, AllThatIsOfferedCanBeBought) {
    // Jewels come first, to pay for what follows.
    ASSERT_EQ(Pay("olvo.jewel.300", "a"), 200);
    for (const auto& offer : DailyShopListService::GetDailyShopServices())
        if (!offer->IsSlotLocked()) Buy(*offer);
    for (const auto& offer : PermanentShopService::GetPermanentShopServices()) Buy(*offer);
    for (const auto& offer : LimitedShopListService::GetLimitedShopServices()) Buy(*offer);
    const auto boxes = LimitedShopListService::GetLootBoxLimitedShopServices();
    Buy(*boxes.at(0));
    // Draws once for each thing in the box. If something came twice, another would still be
    // missing after the last draw and the box would not count as bought up.
    for (size_t i = 0; i < boxes.at(1)->GetLootBoxItems().size(); i++) Buy(*boxes[1]);
    EXPECT_TRUE(boxes[1]->IsPurchased()) << "no costume comes twice";
    ExpectServerAgrees();

    // Coming back shows whether the purchases were kept; the offers are fetched anew below.
    ComeBack();
    // Bought and locked must be opposites: every open slot was bought above, every locked one
    // passed over.
    for (const auto& offer : DailyShopListService::GetDailyShopServices())
        EXPECT_NE(offer->IsPurchased(), offer->IsSlotLocked());
    for (const auto& offer : LimitedShopListService::GetLimitedShopServices()) {
        const ShopServiceItem& good = offer->GetShopItem();
        // Only a one-time offer stays marked as bought; the others can be bought again.
        EXPECT_EQ(offer->IsPurchased(), offer->IsOneTime());
        // Reads as "if it is a deco, the player has at least one"; other goods pass unchecked.
        EXPECT_TRUE(good.presentType != PresentType::DECO || DecoListService::CountDeco(good.targetId) > 0);
    }
}

TEST_F(ShopsTest, TheGoodsSentAheadAreSoldOnTheNextDay) {
    // One millisecond past the end of today's goods, and without coming back, so the client must
    // sell from what it already has for the next day.
    Clock::MoveDeviceClock(DailyShopListService::GetEndTime() - Clock::DeviceNow() + 1);
    const auto offer = DailyShopListService::GetDailyShopServices().at(1);
    Buy(*offer);
    ExpectServerAgrees();
    ComeBack();
    // After coming back, the same slot must hold the same offer, now marked as bought.
    EXPECT_EQ(DailyShopListService::GetDailyShopServices().at(1)->GetId(), offer->GetId());
    EXPECT_TRUE(DailyShopListService::GetDailyShopServices().at(1)->IsPurchased());
}

TEST_F(ShopsTest, OnlyTheShelfsGoodsAreSold) {
    // Made by hand for an item that is not on the shelf. The client lets it through, and the
    // refusal comes from the server.
    Buy(*PermanentShopService::CreatePermanentByItem(KnownItems::BREAD));
    // Sets the count back to 0 as it reads it, or TearDown would fail over the refusal wanted
    // here.
    EXPECT_EQ(std::exchange(refusals, 0), 1);
}

TEST_F(ShopsTest, AReceiptIsBookedOnce) {
    const auto pack = LimitedPackJewelShopService::GetShopList().at(0);
    EXPECT_EQ(Pay("olvo.pack.welcome", "a"), 200);
    EXPECT_TRUE(PermanentPackJewelShopService::IsRecentPurchased("olvo.pack.welcome"));
    // Another receipt, so this is a purchase of its own and not a repeat of the first.
    EXPECT_EQ(Pay(pack.jewel->productId, "b", pack.limitedShopData), 200);
    EXPECT_TRUE(pack.limitedShopData->purchased);
    ExpectServerAgrees();

    const int jewels = CoreDataService::GetJewel();
    // The same receipt once more, as after a lost reply: 409 says that it is already booked. The
    // jewels are compared after coming back, to see that nothing was added a second time.
    EXPECT_EQ(Pay("olvo.pack.welcome", "a", nullptr, PurchaseCaller::RETRY), 409);
    ComeBack();
    EXPECT_EQ(CoreDataService::GetJewel(), jewels);
    EXPECT_TRUE(PermanentPackJewelShopService::IsPurchased("olvo.pack.welcome"));
    EXPECT_TRUE(LimitedPackJewelShopService::GetShopList().at(0).limitedShopData->purchased);
}

TEST_F(ShopsTest, APackThatIsCompletedAfterItsWeekComesAsPresents) {
    const auto pack = LimitedPackJewelShopService::GetShopList().at(0);
    const std::string productId = pack.jewel->productId;
    Clock::MoveDeviceClock(7 * DAY);
    ComeBack();
    // Makes sure that the week has really changed; otherwise the purchase below would be an
    // ordinary one.
    ASSERT_NE(LimitedPackJewelShopService::GetShopList().at(0).jewel->productId, productId);

    Net::Api::InboxShowApi show;
    show.count = 50;
    // Asks the server anew at each call, so it can be used before and after the purchase.
    const auto presents = [&] { return Send(show)->responseObject->inboxData->details.size(); };
    const size_t before = presents();
    int delivered = 0;
    const Subscription listening =
        LimitedPackJewelShopService::OnRetrySucceeded.Subscribe([&](int id) { delivered = id; });
    // No pack is handed over, since the shop no longer offers it. The product id alone has to lead
    // to the old pack, whose id the event then reports.
    EXPECT_EQ(Pay(productId, "a", nullptr, PurchaseCaller::RETRY), 200);
    EXPECT_EQ(delivered, pack.limitedShopData->id);
    // One present for each item in the pack.
    EXPECT_EQ(presents(), before + pack.limitedShopData->items.size());
    ExpectServerAgrees();
}

class ShopsWithoutTestStoreTest : public ShopsTest {
protected:
    // Replaces the whole default list, so the grown farm is not asked for either.
    ShopsWithoutTestStoreTest() : ShopsTest({"--no-test-store"}) {}
};

TEST_F(ShopsWithoutTestStoreTest, ItsReceiptsAreRefused) {
    EXPECT_FALSE(JewelShopService::IsEnabled());
    // Pays although the shop is off, because the server has to refuse by itself. The 400 comes
    // through Pay's own callback and must not count in refusals.
    EXPECT_EQ(Pay("olvo.jewel.010", "a"), 400);
}

}  // namespace Olvo
