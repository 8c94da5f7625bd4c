#include <gtest/gtest.h>

#include "base/Clock.h"
#include "client/farm/TouchManager.h"
#include "engine/scene/Loop.h"

namespace Olvo {

using Type = TouchManager::EventType;
using Category = TouchManager::Category;

class TouchTest : public testing::Test {
protected:
    void SetUp() override {
        Clock::Simulate(0);
        touches = Node::Create("surface")->Add<TouchManager>();
        touches->Init();
        Listen(Category::PLAYER_FARM, 2, "");
    }

    void Listen(Category category, int maxTapCount, const std::string& mark) {
        static const char* const NAMES[] = {"down", "", "up", "click", "START", "", "END", "cancel", "drag", "", ""};
        for (size_t type = 0; type < size_t(Type::COUNT); type++) {
            if (!*NAMES[type]) continue;
            touches->AddActionData(Type(type), {category,
                                                [this, type, mark](PointerEvent& event) {
                                                    told += mark + NAMES[type] + std::to_string(event.pointerId) + " ";
                                                },
                                                maxTapCount});
        }
    }

    void Do(PointerKind kind, int finger) {
        fingers[finger + 1].pointerId = finger;
        touches->OnPointer(kind, fingers[finger + 1]);
    }

    void Hold(double seconds) {
        for (double end = Clock::GameTime() + seconds; Clock::GameTime() < end - 0.001;) {
            Clock::NextFrame(0.05);
            Loop::StartAndUpdate();
        }
    }

    std::string Told() { return std::exchange(told, ""); }

    TouchManager* touches = nullptr;
    PointerEvent fingers[4];  // the mouse first
    std::string told;
};

TEST_F(TouchTest, ALongTapBeginsAndEndsWhileTheFingerRests) {
    Do(PointerKind::Down, 0);
    Hold(0.45);
    EXPECT_EQ(Told(), "down0 ");
    Hold(0.55);
    EXPECT_EQ(Told(), "START0 ");
    EXPECT_NEAR(touches->GetLongTapValue(), 0.5f, 0.06f);
    Hold(1);
    EXPECT_EQ(Told(), "END0 ");
    Hold(2);
    Do(PointerKind::Up, 0);
    EXPECT_EQ(Told(), "up0 cancel0 ") << "one press makes one long tap";
}

TEST_F(TouchTest, ASecondFingerOrADragEndsIt) {
    Do(PointerKind::Down, 0);
    Hold(0.7);
    Do(PointerKind::Down, 1);
    EXPECT_EQ(Told(), "down0 START0 down1 cancel1 ");
    Do(PointerKind::Up, 0);
    Hold(2);
    EXPECT_EQ(Told(), "up0 cancel0 ");
    EXPECT_EQ(touches->GetPointerEventDataList().front()->pointerId, 1);
    Do(PointerKind::Up, 1);
    Told();
    Do(PointerKind::Down, -1);
    Hold(0.3);
    Do(PointerKind::BeginDrag, -1);
    Hold(2);
    EXPECT_EQ(Told(), "down-1 drag-1 cancel-1 ");
}

TEST_F(TouchTest, CategoriesAreSwitchedAndRemoved) {
    Listen(Category::PLAYER_CAMERA, 1, "camera:");
    touches->SetEnabled(Category::PLAYER_FARM, false);
    Do(PointerKind::Click, 0);
    Do(PointerKind::Click, 1);
    EXPECT_EQ(Told(), "camera:click0 ") << "it wants one finger only";
    touches->SetEnabled(Category::PLAYER_FARM, true);
    touches->RemoveCategories({Category::PLAYER_CAMERA});
    Do(PointerKind::Click, 0);
    EXPECT_EQ(Told(), "click0 ");
}

TEST_F(TouchTest, FingersAreLiftedWhenTheGameComesBack) {
    Do(PointerKind::Down, 0);
    Do(PointerKind::Down, 1);
    Told();
    touches->OnPause(true);
    touches->OnPause(false);
    EXPECT_EQ(Told(), "up0 cancel0 up1 cancel1 ");
    EXPECT_EQ(touches->GetTouchCount(), 0);
}

}  // namespace Olvo
