#include "engine/device/AppStore.h"

#include <gtest/gtest.h>

#include "base/Clock.h"
#include "base/Routine.h"

namespace Olvo {

TEST(AppStore, AnUnconfirmedPurchaseComesAgain) {
    std::vector<StoreProduct> delivered;
    auto runFor = [](int frames) {
        for (int i = 0; i < frames; i++) {
            Clock::NextFrame(0.1);
            Routines::Update();
        }
    };
    auto open = [&] {
        AppStore::Use(nullptr);  // the game was started again
        AppStore::Get().OnPurchased.Always([&](const StoreProduct& purchase) { delivered.push_back(purchase); });
        AppStore::Get().Init({"jewels_10", "jewels_50"});
        EXPECT_EQ(AppStore::Get().Find("jewels_10"), nullptr);
        runFor(2);
    };
    open();
    EXPECT_NE(AppStore::Get().Find("jewels_10"), nullptr);
    AppStore::Get().Purchase("jewels_10");
    EXPECT_TRUE(delivered.empty());
    runFor(10);
    ASSERT_EQ(delivered.size(), 1u);

    open();
    ASSERT_EQ(delivered.size(), 2u);
    EXPECT_EQ(delivered[1].transactionId, delivered[0].transactionId);
    AppStore::Get().Confirm(delivered[1]);
    open();
    EXPECT_EQ(delivered.size(), 2u);
}

}  // namespace Olvo
