#include "engine/App.h"

#include <gtest/gtest.h>

#include "base/Clock.h"
#include "engine/scene/Component.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Keys.h"

namespace Olvo {

static std::string told;

static Routine TellLater(const char* what) {
    co_await NextFrame();
    told += what;
}

class Witness : public Component {
public:
    void Start() override { StartRoutine(TellLater("routine ")); }
    void Update() override { told += Keys::IsBackPressed() ? "update+back " : "update "; }
    void LateUpdate() override { told += "late "; }
    void OnPause(bool paused) override { told += paused ? "pause " : "resume "; }
    void OnDestroy() override { told += "destroy "; }
};
COMPONENT(Witness, Component);

TEST(App, AFrameAndTheCloseKeepTheirOrder) {
    App::Open({"test", 1280, 720, false, true});
    Node* node = Node::Create("node");
    node->Add<Witness>();
    Tweens::Value(node, 0, 1, 0.2f, [](float) { told += "tween "; });
    App::OnSounds.Always([] { told += "sounds "; });
    App::OnCameras.Always([] { told += "cameras "; });
    App::Frame(0.1);
    EXPECT_EQ(std::exchange(told, ""), "update late tween sounds cameras ");
    Keys::Press(Key::BACK);
    App::Frame(0.1);
    EXPECT_EQ(std::exchange(told, ""), "update+back routine late tween sounds cameras ");
    App::Frame(0.1);
    EXPECT_EQ(std::exchange(told, ""), "update late sounds cameras ");

    // Closing: the pause hooks, then frames while something is under way, then the scenes.
    int busyFor = 2;
    App::isBusy = [&] { return busyFor-- > 0; };
    App::Close();
    EXPECT_EQ(told, "pause update late sounds cameras update late sounds cameras destroy ");
}

TEST(App, ClosingGivesUpOnWhatHangs) {
    App::Open({"test", 1280, 720, false, true});
    App::isBusy = [] { return true; };
    const double before = Clock::RealTime();
    App::Close();
    EXPECT_NEAR(Clock::RealTime() - before, 10, 0.1);
}

}  // namespace Olvo
