#include <gmock/gmock.h>

#include "base/Clock.h"
#include "base/Log.h"
#include "client/developer/UiDebugMenu.h"
#include "engine/Drive.h"
#include "engine/draw/Text.h"
#include "tests/client/UiTest.h"

namespace Olvo {

class DebugLayerTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        layer = Copy(Template::Find("DebugLayer"));
        Frames(1);
    }

    std::string ShownLog() {
        Frames(1);
        const Node* text = Drive::Find("CatchLog/text");
        return text ? text->Get<Text>()->GetText() : "";
    }

    Node* layer = nullptr;
};

TEST_F(DebugLayerTest, TheLogShowsBugsAlwaysAndTheRestOnRequest) {
    using testing::HasSubstr, testing::Not;
    Log::Warning("a drizzle");
    Log::Error("[OVR] foreign");
    EXPECT_EQ(ShownLog(), "");
    Log::Error("a flood");
    EXPECT_THAT(ShownLog(), testing::AllOf(HasSubstr("<color=#FF5040FF>["), HasSubstr("a flood"), HasSubstr("+0x")));

    UiDebugMenu::RaiseCommand(DebugTag::DISPLAY_DEBUG_LOG);
    for (int i = 0; i < 100; i++) Log::Plain("drop ", i, ".");
    EXPECT_THAT(ShownLog(), testing::AllOf(HasSubstr("drop 99."), HasSubstr("drop 80."), Not(HasSubstr("drop 60."))));
    UiDebugMenu::RaiseCommand(DebugTag::DISPLAY_DEBUG_LOG);
    EXPECT_EQ(ShownLog(), "");
}

TEST_F(DebugLayerTest, CommandsGoWithTheirOwners) {
    layer->Destroy();
    Frames(1);
    Copy(Template::Find("DebugLayer"));
    Frames(1);
    UiDebugMenu::RaiseCommand(DebugTag::DISPLAY_FPS);
    EXPECT_TRUE(Drive::Find("UiFpsText"));
    EXPECT_FALSE(Drive::Find("UiMemoryText"));
}

TEST_F(DebugLayerTest, ReadOutsTellTheWholeOfALongFrameAndTheHeap) {
    using testing::HasSubstr, testing::Not;
    UiDebugMenu::RaiseCommand(DebugTag::DISPLAY_FPS);
    UiDebugMenu::RaiseCommand(DebugTag::DISPLAY_MEMORY);
    Frames(2);
    Clock::PassTime(0.5);
    Frames(61);
    EXPECT_THAT(Drive::Find("fps/tmpro")->Get<Text>()->GetText(), HasSubstr("fps, 516ms"));
    EXPECT_THAT(Drive::Find("memory/tmpro")->Get<Text>()->GetText(), Not(HasSubstr("Used: 0.0")));
}

}  // namespace Olvo
