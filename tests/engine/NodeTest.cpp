#include "engine/scene/Node.h"

#include <gtest/gtest.h>

#include "base/Clock.h"
#include "engine/scene/Component.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Scene.h"

namespace Olvo {

static std::string told;

class Teller : public Component {
public:
    void Awake() override { Tell("awake"); }
    void OnEnable() override { Tell("on"); }
    void Start() override { Tell("start"); }
    void Update() override { Tell("update"); }
    void OnDisable() override { Tell("off"); }
    void OnDestroy() override { Tell(GetNode().Parent() ? "destroy-child" : "destroy"); }

private:
    void Tell(const char* what) { told += GetNode().Name() + "." + what + " "; }
};

class Plain : public Component {};

COMPONENT(Teller, Component);
COMPONENT(Plain, Component);

static std::string Frame() {
    Clock::NextFrame(0.1);
    Loop::StartAndUpdate();
    Loop::LateUpdate();
    Loop::DestroyMarked();
    return std::exchange(told, "");
}

static std::string Told() { return std::exchange(told, ""); }

TEST(Node, LifeRunsInOrder) {
    Node* a = Node::Create("a");
    Node* b = Node::Create("b", a);
    b->SetActive(false);
    Teller* teller = b->Add<Teller>();
    a->Add<Teller>();
    EXPECT_EQ(Told(), "a.awake a.on ");
    EXPECT_EQ(Frame(), "a.start a.update ");
    b->SetActive(true);
    EXPECT_EQ(Told(), "b.awake b.on ");
    EXPECT_EQ(Frame(), "b.start a.update b.update ");
    a->SetActive(false);
    EXPECT_EQ(Told(), "a.off b.off ");
    a->SetActive(true);
    teller->SetEnabled(false);
    EXPECT_EQ(Frame(), "a.on b.on b.off a.update ");

    Ref<Node> handle = b;
    Ref<Teller> component = teller;
    b->Destroy();
    EXPECT_TRUE(b->IsDestroyed());
    EXPECT_EQ(a->ChildCount(), 1u);
    EXPECT_EQ(handle.Get(), b);
    EXPECT_EQ(Frame(), "a.update b.destroy-child ");
    EXPECT_EQ(handle.Get(), nullptr);
    EXPECT_EQ(component.Get(), nullptr);
    EXPECT_EQ(a->ChildCount(), 0u);
}

TEST(Node, GoesWithTheBranchThatItWasMovedInto) {
    Node* doomed = Node::Create("doomed");
    doomed->Destroy();
    const Ref<Node> late = Node::Create("late");
    late->SetParent(doomed);
    EXPECT_TRUE(late->IsDestroyed());
    Loop::DestroyMarked();
    EXPECT_EQ(late.Get(), nullptr);
}

TEST(Node, SceneUnloadsWithHooksAndRefusesNewNodes) {
    Scene scene("Farm");
    Scene::SetCurrent(&scene);
    Node* kept = Node::Create("kept");
    kept->KeepAcrossScenes();
    Node::Create("a")->Add<Teller>();
    Told();
    scene.Unload();
    EXPECT_EQ(Told(), "a.off a.destroy ");
    EXPECT_EQ(Node::Create("late"), nullptr);
    EXPECT_EQ(kept->GetScene(), &Scene::Kept());
    Scene::SetCurrent(nullptr);
}

TEST(Node, PlacesFollowParentsAnchorsAndPivots) {
    Node* panel = Node::Create("panel");
    panel->SetSize({200, 100});
    panel->SetOffset({10, 20});
    Node* child = Node::Create("child", panel);
    child->SetAnchors({0, 0}, {1, 0.5f});
    child->SetSizeDelta({-20, 0});
    child->SetPivot({0, 0});
    EXPECT_EQ(child->Size(), (Vec2{180, 50}));
    EXPECT_EQ(child->WorldPosition(), (Vec2{-90, -30}));
    panel->SetSize({400, 100});
    EXPECT_EQ(child->Size(), (Vec2{380, 50}));
    EXPECT_EQ(child->WorldPosition(), (Vec2{-190, -30}));
    panel->SetScale({-2, 2});
    EXPECT_EQ(child->WorldPosition(), (Vec2{410, -80}));
    EXPECT_EQ(child->ToLocal({410, -80}), (Vec2{}));

    Node* other = Node::Create("other");
    child->SetParent(other, true);
    EXPECT_EQ(child->WorldPosition(), (Vec2{410, -80}));
}

TEST(Node, ChildrenKeepTheirOrder) {
    Node* root = Node::Create("root");
    for (const char* name : {"a", "b", "c", "d"}) Node::Create(name, root)->Add<Plain>();
    root->Child(3)->MoveToFirst();
    root->Child(1)->MoveToLast();
    root->Child(2)->MoveTo(1);
    std::string order;
    for (const Plain* plain : root->AllBelow<Plain>())
        order += plain->GetNode().Name() + std::to_string(plain->GetNode().SiblingIndex());
    EXPECT_EQ(order, "d0c1b2a3");
}

}  // namespace Olvo
