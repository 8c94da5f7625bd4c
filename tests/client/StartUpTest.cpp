// What a bug does to the running game, and what does it no harm.

#include "client/app/StartUp.h"

#include <gtest/gtest.h>

#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <thread>

#include "base/Clock.h"
#include "base/Preferences.h"
#include "base/Routine.h"

namespace Olvo {

class StartUpTest : public testing::Test {
protected:
    void SetUp() override {
        std::string fresh = std::filesystem::temp_directory_path() / "olvo-startup-XXXXXX";
        ASSERT_TRUE(mkdtemp(fresh.data()));
        folder = fresh;
        Preferences::Open(folder);
        Clock::Simulate(0);
    }
    void TearDown() override { std::filesystem::remove_all(folder); }

    static void Run(double seconds) {
        for (double passed = 0; passed < seconds; passed += 0.1) {
            Clock::NextFrame(0.1);
            Routines::Update();
        }
    }

    std::string Reason() const {
        std::string line;
        std::ifstream file(folder / "crash.txt");
        std::getline(file, line);
        return line;
    }

    std::filesystem::path folder;
};

TEST_F(StartUpTest, ABugEndsTheProcessASecondLaterAndLeavesItsReason) {
    Log::OnMessage.Always(StartUp::HandleLog);
    Log::Warning("the server is away");
    Run(3);
    EXPECT_EQ(Reason(), "");

    Log::Error("no ground below the house");
    Run(0.8);
    EXPECT_EQ(Reason(), "no ground below the house");
    EXPECT_EXIT(Run(1), testing::KilledBySignal(SIGABRT), "");
}

TEST_F(StartUpTest, WhatNobodyCatchesIsWrittenDown) {
    StartUp::Init("TestScene");
    const auto fail = [] { throw std::runtime_error("no room in the barn"); };
    EXPECT_EXIT(std::thread(fail).join(), testing::KilledBySignal(SIGABRT), "no room in the barn");
    EXPECT_EQ(Reason(), "no room in the barn");
}

}  // namespace Olvo
