/*
 * Logs a game client in to a server and follows the account through kills, restarts, lost replies
 * and a move to another device. The client's services hold their state statically, so StartClient
 * stands for closing the game and opening it again, on the save folder it names. Replies arrive
 * while Frame runs, which is why the tests turn frames until a routine ends or a count is reached.
 * Handlers that capture a test's locals are cleared before those locals go.
 */
#include "GameClient.h"
#include "rules/api/FarmMessages.h"
#include "rules/login/ModelChangeService.h"
#include "rules/net/BatchActions.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

class LoginTest : public GameClientTest {};

TEST_F(LoginTest, FindsThePlayerAgainAfterBothSidesStartedAnew) {
    Teller first;
    ASSERT_TRUE(Login(first)) << first.errors;
    EXPECT_EQ(first.last, 59);
    EXPECT_GE(CoreDataService::GetLevel(), 2);
    const int userId = LocalSaveDataService::GetUserId();
    // Player ids begin at 100000000; 0 stands for no account yet.
    EXPECT_GE(userId, 100000000);

    server.Kill();
    server.Start();
    StartClient();
    // A new client knows nothing of the farm until it has logged in, so the level checked at the
    // end comes from the server.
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
    // A login that reached nobody must not leave an id behind, or the next attempt would start
    // from an account that does not exist.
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
    // The kill may fall before or after the server has taken the batch, and either way no batch
    // error may reach the player.
    for (int round = 0; round < 3; round++) {
        Net::Api::DecoCheckAction look;
        look.decoIds = {1010000};
        NetworkManager::BatchUpdate(look);
        // Pausing sends the waiting actions at once instead of leaving them to gather.
        NetworkManager::OnApplicationPause();  // under way
        server.Kill();
        // Sixty frames without a server give the sending time to fail before the server is back.
        for (int i = 0; i < 60; i++) Frame();
        server.Start();
        EXPECT_TRUE(Send(Net::Api::ItemsShowApi())->IsSuccess());
        EXPECT_EQ(batchError, "");
    }
    NetworkManager::OnBatchError.Clear();
}

TEST_F(LoginTest, AnAccountMovesToAnotherDevice) {
    Teller teller;
    ASSERT_TRUE(Login(teller)) << teller.errors;
    const int userId = LocalSaveDataService::GetUserId();
    // Kept to show at the end that the move hands out a new one.
    const std::string oldUuid = LocalSaveDataService::GetUuid();
    Net::Api::FarmRenameApi rename;
    rename.name = "Moving farm";
    rename.lang = "EN";
    ASSERT_TRUE(Send(rename)->IsSuccess());
    std::string code;
    NetworkManagerHandler::Init({});
    ModelChangeService::RequestGetToken([&code](const std::string& token) { code = token; });
    // The code arrives through the callback during a frame; the count keeps a missing reply from
    // hanging the test.
    for (int i = 0; i < 60 && code.empty(); i++) Frame();
    ASSERT_NE(code, "");

    StartClient("phone");
    std::string told;
    ModelChangeService::OnChangeResult = [&told](bool success, const std::optional<ApiResponseError>& error) {
        // A refusal without an error is the server's plain no to the code, while an error's key
        // tells that the request itself went wrong.
        told = success ? "moved" : error ? error->messageKey : "refused";
    };
    const auto move = [&](const std::string& typed) {
        const RoutineHandle change = ModelChangeService::RequestChange(userId, typed, nullptr);
        while (change.IsRunning()) Frame();
        // Takes the result and empties it, so a move that reports nothing cannot pass with the
        // answer of the one before.
        return std::exchange(told, "");
    };
    EXPECT_EQ(move("wrong"), "refused");
    server.Trouble(R"([{"path":"api/v1/model-change/change","status":504}])");
    EXPECT_EQ(move(code), "net_error_http_504");
    // A failed attempt leaves the phone without an account, and the same code can be tried again.
    EXPECT_EQ(LocalSaveDataService::GetUserId(), 0);
    server.Trouble(R"([{"path":"api/v1/model-change/change","lost":true,"count":2}])");
    EXPECT_EQ(move(code), "net_error_connection");
    server.Trouble(R"([{"path":"api/v1/model-change/change","cut":true}])");
    // The cut reply cannot be read, but the server has carried out the move by then. The same code
    // must therefore work once more, or the player would be left with no device that can log in.
    EXPECT_EQ(move(code), "net_error_parse_error");
    EXPECT_EQ(move(code), "moved") << "it had moved already";
    ModelChangeService::OnChangeResult.Clear();

    StartClient("phone");
    // The phone was started again, so the id comes from its save.
    EXPECT_EQ(LocalSaveDataService::GetUserId(), userId);
    EXPECT_NE(LocalSaveDataService::GetUuid(), oldUuid);
    Teller phone;
    ASSERT_TRUE(Login(phone)) << phone.errors;
    EXPECT_EQ(CoreDataService::GetEntity()->name, "Moving farm");

    StartClient();
    Teller old;
    // The first device still holds the old uuid and is refused now that the account has moved.
    EXPECT_FALSE(Login(old));
    EXPECT_EQ(old.errors, "net_error_response_error ");
}

}  // namespace Olvo
