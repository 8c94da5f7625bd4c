#include <gmock/gmock.h>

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

}  // namespace Olvo
