/*
 * Writes small scenes and settings into a test folder, opens the engine on it and checks how
 * Scenes swaps one scene for another. Guest components write "+name" when they wake and "-name"
 * when they are destroyed into one shared string, which shows the order of the swap. Loads make
 * progress only as App::Frame is called.
 */
#include "engine/scene/Scenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "base/Routine.h"
#include "engine/App.h"
#include "engine/scene/Component.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SettingsAsset.h"
#include "tests/base/TestFolder.h"

namespace Olvo {

// Shared by the guests, the routine and the tests. It lives as long as the process, not the
// fixture, so a test empties it between steps with std::exchange.
static std::string told;

class Guest : public Component {
public:
    void Awake() override { told += "+" + GetNode().Name() + " "; }
    // An exclamation mark would show that the neighbour was already gone.
    void OnDestroy() override { told += "-" + GetNode().Name() + (neighbour ? "" : "!") + " "; }

private:
    Ref<Node> neighbour;  // still there when the hooks of a dying scene run
    // Lets a scene's XML set neighbour by the name of a node, even one that comes later in the
    // file, as b does for a.
    FIELDS(Guest, neighbour)
};
COMPONENT(Guest, Component);

class ScenesTest : public testing::Test {
protected:
    void SetUp() override {
        Write("scenes/First.xml", "<Scene><Guest name='a' neighbour='b'/><Guest name='b' neighbour='a'/></Scene>");
        Write("scenes/Second.xml", "<Scene><Guest name='c' neighbour='c'/></Scene>");
        Write("settings/Prices.xml",
              "<Prices factor='2.5'><entries key='3' text='three'/><entries key='4' text='four'/></Prices>");
        // The folder and its files must be in place before the tests load anything by name.
        ContentText::UseFolder(folder.path);
        App::Open({"test", 1280, 720, false, true});
    }

    void Write(const std::string& path, const std::string& text) {
        std::filesystem::create_directories((folder.path / path).parent_path());
        // The stream is a temporary, so the file is written and closed when this statement ends.
        std::ofstream(folder.path / path) << text;
    }

    const TestFolder folder;
};

// Takes the pointer by value: the routine keeps the load alive while it is suspended.
static Routine WaitForScene(std::shared_ptr<SceneLoad> load) {
    co_await WaitFor(load);
    told += "loaded ";
}

TEST_F(ScenesTest, OldObjectsGoBeforeNewOnesCome) {
    Scenes::Load("First");
    EXPECT_EQ(told, "");  // not before the next frame
    App::Frame(0.1);
    EXPECT_EQ(std::exchange(told, ""), "+a +b ");

    const auto load = Scenes::LoadAsync("Second");
    // Started outside the old scene's nodes, as it must still run after they are destroyed.
    Routines::Persistent().Start(WaitForScene(load));
    float progress = 0;
    for (int i = 0; i < 10 && !load->IsDone(); i++) {
        // Nothing may go or come while the load is under way. The whole swap, up to the waiting
        // routine, thus falls into the last frame.
        EXPECT_EQ(told, "");
        App::Frame(0.1);
        EXPECT_GE(load->Progress(), progress);
        progress = load->Progress();
    }
    EXPECT_EQ(progress, 1);
    EXPECT_EQ(told, "-a -b +c loaded ");
    EXPECT_EQ(Scenes::CurrentName(), "Second");
}

// One element of the list. Its attributes are named like the fields, and a field without one keeps
// its default.
struct Price {
    int32_t key = 0;
    std::string text;
    FIELDS(Price, key, text)
};
// The root element's attributes fill the plain fields, and each child named entries adds one
// record to the list.
struct Prices {
    float factor = 1;
    std::vector<Price> entries;
    FIELDS(Prices, factor, entries)
};

TEST_F(ScenesTest, SettingsAreRecordsWithLists) {
    const Prices& prices = Settings<Prices>("Prices");
    EXPECT_EQ(prices.factor, 2.5f);
    ASSERT_NE(FindEntry(prices.entries, &Price::key, 4), nullptr);
    EXPECT_EQ(FindEntry(prices.entries, &Price::key, 4)->text, "four");
    // A key that is not in the list gives null, which callers have to expect.
    EXPECT_EQ(FindEntry(prices.entries, &Price::key, 5), nullptr);
}

TEST_F(ScenesTest, AnOvertakenLoadEndsWithTheOneThatWon) {
    const auto first = Scenes::LoadAsync("First"), second = Scenes::LoadAsync("Second");
    for (int i = 0; i < 10; i++) {
        App::Frame(0.1);
        // The overtaken load must not finish sooner or later than the winner, or its waiters would
        // go on in the wrong scene.
        EXPECT_EQ(first->IsDone(), second->IsDone());
    }
    EXPECT_TRUE(first->IsDone());
    EXPECT_EQ(Scenes::CurrentName(), "Second");
}

TEST_F(ScenesTest, ASceneThatCannotBeReadIsToldAndNobodyWaitsForIt) {
    // Touches nothing but the static string, so it does no harm if it stays subscribed after the
    // test.
    Scenes::OnMissing.Always([](const std::string& name) { told += name; });
    std::filesystem::remove(folder.path / "scenes/First.xml");
    // The load is done when it is returned, with no frame in between, so a routine waiting for it
    // cannot hang.
    EXPECT_TRUE(Scenes::LoadAsync("First")->IsDone());
    EXPECT_EQ(told, "First");
}

}  // namespace Olvo
