#include "GameClient.h"
#include "rules/api/FarmMessages.h"
#include "rules/net/BatchActions.h"
#include "rules/userdata/CoreDataService.h"

namespace Olvo {

class LoginTest : public GameClientTest {};

TEST_F(LoginTest, FindsThePlayerAgainAfterBothSidesStartedAnew) {
    Teller first;
    ASSERT_TRUE(Login(first)) << first.errors;
    EXPECT_EQ(first.last, 59);
    EXPECT_GE(CoreDataService::GetLevel(), 2);
    const int userId = LocalSaveDataService::GetUserId();
    EXPECT_GE(userId, 100000000);

    server.Kill();
    server.Start();
    StartClient();
    EXPECT_EQ(CoreDataService::GetLevel(), 0);
    Teller second;
    ASSERT_TRUE(Login(second)) << second.errors;
    EXPECT_EQ(LocalSaveDataService::GetUserId(), userId);
    EXPECT_GE(CoreDataService::GetLevel(), 2);
}

TEST_F(LoginTest, AFailureShowsAndTheNextAttemptGoesOn) {
    server.Kill();
    Teller away;
    EXPECT_FALSE(Login(away));
    EXPECT_EQ(away.errors, "net_error_connection ");
    EXPECT_EQ(LocalSaveDataService::GetUserId(), 0);

    server.Start();
    Teller back;
    EXPECT_TRUE(Login(back)) << back.errors;
}

TEST_F(LoginTest, ABatchOutlivesAKilledServer) {
    Teller teller;
    ASSERT_TRUE(Login(teller)) << teller.errors;
    std::string batchError;
    NetworkManager::OnBatchError = [&batchError](const ApiResponseError& error) { batchError = error.messageKey; };
    for (int round = 0; round < 3; round++) {
        Net::Api::DecoCheckAction look;
        look.decoIds = {1010000};
        NetworkManager::BatchUpdate(look);
        NetworkManager::OnApplicationPause();       // under way
        server.Kill();
        for (int i = 0; i < 60; i++) Frame();
        server.Start();
        EXPECT_TRUE(Send(Net::Api::ItemsShowApi())->IsSuccess());
        EXPECT_EQ(batchError, "");
    }
    NetworkManager::OnBatchError.Clear();
}

}  // namespace Olvo
