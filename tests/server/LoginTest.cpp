#include <gtest/gtest.h>

#include "ServerProcess.h"
#include "base/Clock.h"
#include "base/Http.h"
#include "base/Preferences.h"
#include "rules/Services.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"
#include "rules/api/FarmMessages.h"
#include "rules/net/ApiResponseError.h"
#include "rules/net/BatchActions.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/UrlListManager.h"
#include "rules/userdata/CoreDataService.h"
#include "rules/userdata/LocalSaveDataService.h"
#include "rules/userdata/LoginService.h"

namespace Olvo {

struct Teller : LoginHandler {
    Routine DownloadAssets(List<Rec<UserData::Asset>>, int, int, std::shared_ptr<bool> isSuccess) override {
        *isSuccess = true;
        co_return;
    }
    void OnError(const ApiResponseError& error) override { errors += error.messageKey + " "; }
    void OnProgress(int percent) override {
        EXPECT_GE(percent, last);
        last = percent;
    }
    std::string errors;
    int last = 0;
};

static bool Login(Teller& teller) {
    RoutineOwner owner;
    LoginService login(teller);
    const RoutineHandle chain = owner.Start(login.Start());
    while (chain.IsRunning()) {
        Clock::NextFrame(1.0 / 60);
        Http::Update();
        while (Http::IsBusy()) Http::Wait(50);
        Routines::Update();
        NetworkManager::LateUpdate();
    }
    return login.IsSuccess();
}

class LoginTest : public testing::Test {
protected:
    LoginTest() {
        MasterFiles::SetFolder(SOURCE_DIR "/content");
        StartRules();
        StartClient();
    }

    // The device knows no more than what it has stored.
    void StartClient() {
        ResetServices();
        Preferences::Open(server.folder / "save");
        LocalSaveDataService::Load();
        UrlListManager::SetCurrent(UrlListManager::UrlList::CreateLocalServer("127.0.0.1", server.Port()));
    }

    ServerProcess server;
};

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
    const auto frame = [] {
        while (Http::IsBusy()) Http::Wait(50);
        Clock::NextFrame(1.0 / 60);
        Routines::Update();
        NetworkManager::LateUpdate();
    };
    for (int round = 0; round < 3; round++) {
        Net::Api::DecoCheckAction look;
        look.decoIds = {1010000};
        NetworkManager::BatchUpdate(look);
        NetworkManager::OnApplicationPause();       // under way
        server.Kill();
        for (int i = 0; i < 60; i++) frame();
        server.Start();
        const auto after = NetworkManager::SendQueue(Net::Api::ItemsShowApi());
        while (after->KeepWaiting()) frame();
        EXPECT_TRUE(after->IsSuccess());
        EXPECT_EQ(batchError, "");
    }
    NetworkManager::OnBatchError.Clear();
}

}  // namespace Olvo
