// What a bug does to the running game, and what does it no harm.

#include "client/app/StartUp.h"

#include <gtest/gtest.h>

#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <thread>
#include <utility>
#include <vector>

#include "base/Clock.h"
#include "base/Preferences.h"
#include "client/app/PlayOptions.h"
#include "engine/App.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

namespace Olvo {

class EverThrowing : public Component {
public:
    void Update() override { throw std::runtime_error("again and again"); }
};
COMPONENT(EverThrowing, Component);

class StartUpTest : public testing::Test {
protected:
    void SetUp() override {
        std::string fresh = std::filesystem::temp_directory_path() / "olvo-startup-XXXXXX";
        ASSERT_TRUE(mkdtemp(fresh.data()));
        folder = fresh;
        Preferences::Open(folder);
        App::Open({"test", 1280, 720, false, true});
    }
    void TearDown() override { std::filesystem::remove_all(folder); }

    static void Run(double seconds) {
        for (double passed = 0; passed < seconds; passed += 0.1) App::Frame(0.1);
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

TEST_F(StartUpTest, ABugInEveryFrameEndsTheProcessToo) {
    Log::OnMessage.Always(StartUp::HandleLog);
    App::OnBeforeFrame.Always([] {
        if (Clock::GameTime() > 3) App::Quit();
    });
    Copy(Template::Define("Thrower", "<EverThrowing/>"));
    EXPECT_EXIT(App::Run(), testing::KilledBySignal(SIGABRT), "");
    EXPECT_EQ(Reason(), "again and again");
}

TEST(PlayOptionsTest, WhatIsNotUnderstoodIsTold) {
    const std::pair<std::vector<const char*>, const char*> cases[] = {
        {{"--help"}, ""},
        {{"--log", "--bogus"}, "there is no flag --bogus"},
        {{"--lang", "en", "--drive"}, "--drive needs a value"},
        {{"--data", ""}, "--data needs a value"},
        {{"--lang", "fr"}, "--lang can't be fr"},
    };
    for (const auto& [given, expected] : cases) {
        std::vector<char*> words = {nullptr};
        for (const char* word : given) words.push_back(const_cast<char*>(word));
        std::string trouble;
        EXPECT_FALSE(PlayOptions().Read(int(words.size()), words.data(), trouble));
        EXPECT_EQ(trouble, expected);
    }
}

TEST_F(StartUpTest, ADamagedArchiveIsTold) {
    PlayOptions options;
    options.data = options.packed = folder;
    options.drive = "without a window";
    std::filesystem::copy(PACKED_DIR "/internal.ab", folder);
    std::filesystem::resize_file(folder / "internal.ab", 100);
    Log::SetEnabled(false);
    EXPECT_EXIT(std::_Exit(StartUp::Open(options) ? 0 : 1), testing::ExitedWithCode(1), "damaged");
}

}  // namespace Olvo
