/*
 * Builds one screen of buttons, a scroll view and a full-size ground from a template, then plays
 * fingers on it through Pointers and reads what the handlers wrote into told. Presses and releases
 * reach the handlers at once, while motions are gathered and told on the next App::Frame. The
 * checks compare whole strings, so the order of events counts as much as their number.
 */
#include "engine/ui/Pointers.h"

#include <gtest/gtest.h>

#include "engine/App.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

namespace Olvo {

class PointersTest : public testing::Test {
protected:
    void SetUp() override {
        App::Open({"test", 1280, 720, false, true});
        // The content is 1000 high in a view of 300, so it can scroll by 700. Its top starts at
        // the view's top, y 150, which puts its middle at -350: "first" shows at 450 - 350 = 100,
        // and "hidden" at -350, below the view's lower edge at -150.
        const Template* screen = Template::Define("Screen", R"(
            <Node>
              <Camera name="eye"/>
              <Canvas name="canvas">
                <EventTrigger name="ground" anchors="fill"><Image name="back" anchors="fill"/></EventTrigger>
                <ScrollView name="scroll" at="-300 0" size="200 300">
                  <Image anchors="fill"><Add class="RectMask"/>
                    <Node name="content" anchors="fillTop" pivot="0.5 1" size="0 1000">
                      <Image name="first" at="0 450" size="180 100"><Add class="Button"/></Image>
                      <Image name="hidden" at="0 0" size="180 100"><Add class="Button"/></Image>
                    </Node>
                  </Image>
                </ScrollView>
                <Image name="plain" at="300 0" size="100 100"><Add class="Button"/><Image name="cover" at="0 200" size="100"/></Image>
              </Canvas>
            </Node>)");
        // A faulty template stops the test here with its first fault, before anything is copied
        // from it.
        ASSERT_TRUE(screen->Check().empty()) << screen->Check()[0];
        root = Copy(screen);
        for (const char* name : {"first", "hidden", "plain"}) {
            Button* button = Find(name)->Get<Button>();
            // name is captured by value. It points to a literal, so it stays valid for as long as
            // the button can call this.
            button->OnClick([this, name] { told += std::string(name) + " "; });
        }
        App::Frame(0.1);
    }

    Node* Find(const char* name) { return root->FindBelow(name); }

    // From the middle of the screen, in logical units.
    void Press(Vec2 at, int id = 0) { Pointers::Press(id, at + Vec2{640, 360}); }
    void Release(Vec2 at, int id = 0) { Pointers::Release(id, at + Vec2{640, 360}); }
    // The frame is what delivers the motion. Without it, further moves would be merged into one
    // event.
    void Drag(Vec2 to, int id = 0) {
        Pointers::Move(id, to + Vec2{640, 360});
        App::Frame(0.1);
    }
    std::string Tap(Vec2 at) {
        Press(at);
        Release(at);
        // Hands over the clicks and empties told, so each tap is judged by itself.
        return std::exchange(told, "");
    }

    Node* root = nullptr;
    std::string told;
};

TEST_F(PointersTest, TheTopmostPictureTakesTheTouchAndMasksCutIt) {
    EXPECT_EQ(Tap({-300, 100}), "first ");
    EXPECT_EQ(Tap({-300, -350}), "");  // the second button is there, but behind the mask
    EXPECT_EQ(Tap({300, 0}), "plain ");
    EXPECT_EQ(Tap({300, 200}), "plain ");  // a child's picture belongs to the nearest handler above
    // Nothing but the ground is left under this point: the button's own picture only reaches from
    // -50 to 50.
    Find("cover")->Get<Image>()->touchable = false;
    EXPECT_EQ(Tap({300, 200}), "");
    Find("plain")->Get<Button>()->SetInteractable(false);
    EXPECT_EQ(Tap({300, 0}), "");
    // Made interactable again so that the canvas alone can be the reason for the next silence.
    Find("plain")->Get<Button>()->SetInteractable(true);
    Find("canvas")->Get<Canvas>()->touchable = false;
    EXPECT_EQ(Tap({300, 0}), "");
}

TEST_F(PointersTest, AScrollViewTakesTheDragFromItsButtons) {
    Node* content = Find("content");
    Press({-300, 100});
    // Three units are too few to begin a drag, so the content stays put and the button keeps its
    // press.
    Drag({-300, 103});
    Release({-300, 103});
    EXPECT_EQ(std::exchange(told, ""), "first ");  // a trembling finger still clicks
    EXPECT_EQ(content->Offset().y, 0);

    Press({-300, 100});
    // The button looks pressed at once, before it is known whether the finger will drag.
    EXPECT_EQ(Find("first")->Get<Button>()->GetState(), Selectable::State::PRESSED);
    // These 40 units begin the drag but do not move the content. It follows from here on: 300 -
    // 140 = 160.
    Drag({-300, 140});
    Drag({-300, 300});
    EXPECT_EQ(Find("first")->Get<Button>()->GetState(), Selectable::State::NORMAL);
    EXPECT_EQ(content->Offset().y, 160);
    Drag({-300, 140});
    // y 140 is still over "first", which reaches from 50 to 150. No click comes because the scroll
    // view has taken the finger over.
    Release({-300, 140});
    EXPECT_EQ(told, "");
    EXPECT_EQ(content->Offset().y, 0);

    // Raises "hidden" from -350 to 0, the middle of the view.
    Find("scroll")->Get<ScrollView>()->SetContentPosition({0, 350});
    EXPECT_EQ(Tap({-300, 0}), "hidden ");
    for (int i = 0; i < 60; i++) App::Frame(0.02);
    EXPECT_EQ(content->Offset().y, 350);  // stays where code puts it
    // 200 beyond the last allowed offset of 700. In 1.2 s of frames it has to settle on exactly
    // 700.
    content->SetOffset({0, 900});
    for (int i = 0; i < 60; i++) App::Frame(0.02);
    EXPECT_EQ(content->Offset().y, 700);  // comes back from beyond the end
}

TEST_F(PointersTest, TheHandlerOfADragKeepsItsClick) {
    auto* ground = Find("ground")->Get<EventTrigger>();
    // Makes a handler that writes its word and the number of the finger, such as "down0 ".
    auto tell = [this](const char* what) {
        return [this, what](PointerEvent& e) { told += what + std::to_string(e.pointerId) + " "; };
    };
    ground->Add(PointerKind::Down, tell("down"));
    ground->Add(PointerKind::Up, tell("up"));
    ground->Add(PointerKind::Click, tell("click"));
    ground->Add(PointerKind::Drag, tell("drag"));
    ground->Add(PointerKind::EndDrag, tell("end"));
    Press({0, 0});
    Press({0, 100}, 1);
    // Screen units here, 20 and 60 to the right of the middle, and no frame in between.
    Pointers::Move(0, {660, 360});
    Pointers::Move(0, {700, 360});
    Drag({100, 0});  // three motions, one event
    Release({0, 100}, 1);
    Drag({300, 0});  // over a button: still the pressed node's
    // The finger was last at (300, 0), so the release first tells one more drag. It ends over the
    // ground again, which therefore gets its click, and the end of the drag comes last.
    Release({0, 50});
    EXPECT_EQ(told, "down0 down1 drag0 up1 click1 drag0 drag0 up0 click0 end0 ");

    told.clear();
    Press({0, 0});
    // The release itself carries the motion: the drag is told although no frame ran.
    Release({300, 0});  // up over another node: no click
    EXPECT_EQ(told, "down0 drag0 up0 end0 ");
}

TEST_F(PointersTest, ADestroyedOrHiddenNodeGetsNothingMore) {
    Press({300, 0});
    Find("plain")->SetActive(false);
    Release({300, 0});
    Find("plain")->SetActive(true);
    // Hiding the node dropped its press for good: it is not pressed when it comes back.
    EXPECT_EQ(Find("plain")->Get<Button>()->GetState(), Selectable::State::NORMAL);
    Press({300, 0});
    Find("plain")->Destroy();
    // Lets the destruction happen while the finger is still down, so the release has no node left
    // to go to.
    App::Frame(0.1);
    Release({300, 0});
    EXPECT_EQ(told, "");
}

TEST_F(PointersTest, TogglesOfAGroupTellEachChangeOnce) {
    Node* canvas = Find("canvas");
    const Template* tabs = Template::Define("Tabs", R"(
        <ToggleGroup><Image name="a" size="50" at="-100 0"><Add class="Toggle"/></Image>
          <Image name="b" size="50" at="100 0"><Add class="Toggle"/></Image></ToggleGroup>)");
    // Copied in last, so the toggles lie above the ground that fills the canvas.
    Node* group = Copy(tabs, canvas);
    for (const char* name : {"a", "b"})
        group->FindChild(name)->Get<Toggle>()->OnChanged.Always(
            [this, name](bool on) { told += name + std::string(on ? "+ " : "- "); });
    App::Frame(0.1);
    EXPECT_EQ(Tap({-100, 0}), "a+ ");
    // Tapping the one that is on neither turns it off nor tells anything: the group keeps it on.
    EXPECT_EQ(Tap({-100, 0}), "");
    EXPECT_EQ(Tap({100, 0}), "a- b+ ");
    // A change from code goes the same way as a tap: the old one tells that it is off before the
    // new one tells that it is on.
    group->FindChild("a")->Get<Toggle>()->SetOn(true);
    EXPECT_EQ(told, "b- a+ ");
}

}  // namespace Olvo
