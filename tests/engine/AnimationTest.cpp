#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "base/Clock.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/Loop.h"
#include "tests/base/TestFolder.h"

namespace Olvo {

static void UseFile(const std::string& name, const char* text) {
    static const TestFolder folder;
    std::filesystem::create_directories(folder.path / "animations");
    std::ofstream(folder.path / "animations" / (name + ".xml")) << text;
    ContentText::UseFolder(folder.path);
}

static void Frame(float seconds) {
    Clock::NextFrame(seconds);
    Loop::StartAndUpdate();
    Loop::DestroyMarked();
}

TEST(Animation, MovesPartsFromTheirRest) {
    UseFile("figure", R"(<Animation fps="10">
        <Clip name="idle_l" frames="10">
          <Part name="head"><Key at="0"/><Key at="5" y="4" alpha="0.5" ease="Linear"/><Key at="10"/></Part>
          <Part name="tail"><Key at="0" turn="9"/></Part>
        </Clip>
        <Clip name="idle_r" like="idle_l" mirrored="true"/>
        <Clip name="wave" frames="5" times="2"><Swing name="arm" turn="10" period="4"/></Clip>
        <Clip name="nod" frames="10"><Part name="head"><Key at="0" y="2"/></Part></Clip>
      </Animation>)");
    EXPECT_EQ(AnimationSet::CheckAll(), std::vector<std::string>());
    Node* figure = Node::Create("figure");
    Node* head = Node::Create("head", figure);
    head->SetPosition({1, 20});
    Node* arm = Node::Create("arm", figure);
    Picture* face = head->Add<Picture>();
    auto* player = figure->Add<AnimationRoot>();
    player->SetAnimation("figure");

    player->Play(player->FindClipEnding("_r"));
    EXPECT_EQ(figure->Scale(), (Vec2{-1, 1}));
    Frame(0.25f);
    EXPECT_NEAR(head->Position().y, 22, 0.01);
    EXPECT_NEAR(face->color.a, 0.75f, 0.01);
    Frame(1);
    EXPECT_NEAR(head->Position().y, 22, 0.01);
    player->Play("nod");
    EXPECT_EQ(face->color.a, 1);
    player->Play("idle_l", AnimationRoot::OWN_TIMES);
    Frame(0.25f);

    std::string told;
    Subscription end = player->OnPlayEnd.Subscribe([&] {
        told += "end ";
        player->Play("idle_l");
    });
    player->Play("wave");
    EXPECT_EQ(head->Position(), (Vec2{1, 20}));
    EXPECT_EQ(face->color.a, 1);
    Frame(0.1f);
    EXPECT_NEAR(arm->Turn(), 10, 0.01);
    Frame(0.5f);
    EXPECT_EQ(told, "");
    Frame(0.5f);
    EXPECT_EQ(told, "end ");
    EXPECT_EQ(player->Current(), player->FindClip("idle_l"));
    EXPECT_EQ(arm->Turn(), 0);
    EXPECT_FALSE(player->Play("dance"));
}

TEST(Animation, FaultsAreToldAndPlayNothing) {
    UseFile("damaged", R"(<Animation><Clip name="a"><Part name="x"><Key at="0" z="1"/></Part></Clip></Animation>)");
    EXPECT_EQ(AnimationSet::CheckAll(), std::vector<std::string>{"damaged: a: Key knows no z"});
    auto* player = Node::Create("figure")->Add<AnimationRoot>();
    player->SetAnimation("damaged");
    player->Play(0);
    Frame(1);
    EXPECT_FALSE(player->IsPlaying());
}

}  // namespace Olvo
