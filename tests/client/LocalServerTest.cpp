#include "client/app/LocalServer.h"

#include <gtest/gtest.h>

#include <csignal>

#include "base/Files.h"
#include "base/Http.h"
#include "base/TextOf.h"
#include "client/app/PlayOptions.h"
#include "rules/net/ApiConstants.h"
#include "tests/base/TestFolder.h"

namespace Olvo {

class LocalServerTest : public testing::Test {
protected:
    void SetUp() override {
        options.packed = std::filesystem::absolute(PACKED_DIR);
        options.data = folder.path;
        options.isFresh = true;
    }

    static int Ask(int port) {
        const auto transfer =
            Http::Send({Http::Method::GET, TextOf("http://127.0.0.1:", port, "/archives/1/manifest.ab")});
        while (!transfer->IsDone()) Http::Wait(50);
        return transfer->Status();
    }

    TestFolder folder;
    PlayOptions options;
    LocalServer server;
};

TEST_F(LocalServerTest, AvoidsATakenPortUnlessItIsToBeShared) {
    Loopback::Doors stranger = Loopback::Doors::Open(0);
    options.port = Loopback::PortOf(stranger.api);
    options.serverOnly = true;
    EXPECT_FALSE(server.Start(options));
    options.serverOnly = false;
    ASSERT_TRUE(server.Start(options));
    EXPECT_NE(server.Port(), options.port);
    EXPECT_EQ(Ask(server.Port()), 200);
    stranger.Close();
}

TEST_F(LocalServerTest, NobodyDelaysThePlayersOwn) {
    ApiConstants::CAN_SET_SLEEP = false;  // as in a build without the developer's tools
    ASSERT_TRUE(server.Start(options));
    Http::Request request{Http::Method::POST, TextOf("http://127.0.0.1:", server.Port(), "/api/v1/any?sleep=100")};
    request.headers = {{ApiConstants::HeaderName::CLIENT, "true"}};
    const auto transfer = Http::Send(request);
    while (!transfer->IsDone()) Http::Wait(50);
    EXPECT_EQ(transfer->Status(), 404);
}

TEST_F(LocalServerTest, ComesBackAfterACrashAndNeverLetsGoOfItsPort) {
    ASSERT_TRUE(server.Start(options));
    const int port = server.Port();
    const pid_t first = server.Process();
    server.Kill();
    while (server.Process() == first) std::this_thread::yield();
    EXPECT_EQ(Ask(port), 200);
    server.Stop();
    EXPECT_EQ(Ask(port), 0);
    EXPECT_FALSE(Loopback::Doors::Open(port).IsOpen());
    ASSERT_TRUE(server.Start(options));
    EXPECT_EQ(Ask(port), 200);
}

TEST_F(LocalServerTest, StaysForTheLastWorkWhenEverybodyIsToldToEnd) {
    ASSERT_TRUE(server.Start(options));
    const pid_t process = server.Process();
    EXPECT_NE(getpgid(process), getpgrp());
    for (const int signal : {SIGTERM, SIGHUP, SIGINT}) {
        kill(process, signal);
        EXPECT_EQ(Ask(server.Port()), 200);
    }
    EXPECT_EQ(server.Process(), process);
    server.Stop();
    EXPECT_FALSE(Files::Exists(folder.path / "server/accounts.db-wal")) << "it has closed its store";
}

TEST_F(LocalServerTest, OneThatHangsIsNotLeftBehind) {
    pid_t process = 0;
    {
        LocalServer hanging;
        ASSERT_TRUE(hanging.Start(options));
        process = hanging.Process();
        kill(process, SIGSTOP);
    }
    EXPECT_EQ(kill(process, 0), -1);
}

}  // namespace Olvo
