#pragma once
// The game's own connection to a server of the test: its queue, its login, its stored account.

#include <gtest/gtest.h>

#include "ServerProcess.h"
#include "base/Clock.h"
#include "base/Http.h"
#include "base/Preferences.h"
#include "rules/Services.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/login/LoginService.h"
#include "rules/master/MasterFiles.h"
#include "rules/net/ApiResponseError.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/UrlListManager.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

struct Teller : LoginHandler {
    Routine DownloadAssets(List<Rec<UserData::Asset>>, int, int, std::shared_ptr<bool> isSuccess) override {
        *isSuccess = true;
        co_return;
    }
    void OnError(const ApiResponseError& error) override {
        errors += error.messageKey + " ";
        sentence = error.Text();
    }
    void OnProgress(int percent) override {
        EXPECT_GE(percent, last);
        last = percent;
    }
    std::string errors, sentence;
    int last = 0;
};

class GameClientTest : public testing::Test {
protected:
    explicit GameClientTest(std::vector<std::string> flags = {}, ServerProcess::Kind kind = ServerProcess::Kind::QUICK)
        : server(std::move(flags), kind) {
        MasterFiles::SetFolder(SOURCE_DIR "/content");
        StartRules();
        StartClient();
    }
    ~GameClientTest() override { Routines::Persistent().StopAll(); }  // a late reply would call back into this test

    // The device knows no more than what it has stored.
    void StartClient(const char* device = "save") {
        ResetServices();
        Preferences::Open(server.folder / device);
        LocalSaveDataService::Load();
        UrlListManager::SetCurrent(UrlListManager::UrlList::CreateLocalServer("127.0.0.1", server.Port()));
    }

    static void Frame() {
        while (Http::IsBusy()) Http::Wait(50);
        Clock::NextFrame(1.0 / 60);
        Routines::Update();
        NetworkManager::LateUpdate();
    }

    static bool Login(Teller& teller) {
        RoutineOwner owner;
        LoginService login(teller);
        const RoutineHandle chain = owner.Start(login.Start());
        while (chain.IsRunning()) Frame();
        return login.IsSuccess();
    }

    static void LogIn() {
        Teller teller;
        ASSERT_TRUE(Login(teller)) << teller.errors;
    }
    void ComeBack() {
        StartClient();
        LogIn();
    }

    // Until all that was sent is answered, and the replies count: they wait for the screen to be free again.
    static void Settle() {
        for (int round = 0; round < 2; round++) {  // a reply may ask for more
            const auto all = NetworkManager::WaitAllApi();
            while (all->KeepWaiting()) Frame();
            for (int i = 0; i < 40; i++) Frame();
        }
    }

    template <class Request>
    auto Send(Request request) {
        const auto api = NetworkManager::SendQueue(std::move(request));
        while (api->KeepWaiting()) Frame();
        return api;
    }

    // Coins, level, items and recipes are the same on both sides. Gives the server's copy of the farm.
    Rec<UserData::UserData1> ExpectServerAgrees();

    ServerProcess server;
};

}  // namespace Olvo
