/*
 * Moves nodes with tweens whose time is passed by hand to Tweens::Update, so each position can be
 * worked out exactly. It covers the start value, loops, sequences, the order of the callbacks and
 * what happens when the node is destroyed midway.
 */
#include "engine/scene/Tween.h"

#include <gtest/gtest.h>

#include <string>

#include "engine/scene/Loop.h"
#include "engine/scene/Node.h"

namespace Olvo {

// Rounded to hundredths, so that sums of floats can be compared with ==.
static float X(Node* node) { return std::round(node->Position().x * 100) / 100; }

TEST(Tween, MovesFromWhereItIsAndTells) {
    Node* node = Node::Create("moved");
    std::string told;
    TweenRef tween = Tweens::Position(node, {10, 0}, 1)->SetEase(Ease::Linear)->SetLoops(2, LoopKind::BACK_AND_FORTH);
    tween->OnComplete([&] { told += "done "; })->OnKill([&] { told += "killed "; });
    // Set after the tween was made but before its first update. The start is read only then, so it
    // runs from 2 to 10 and is at 6 halfway.
    node->SetPosition({2, 0});
    Tweens::Update(0.5f);
    EXPECT_EQ(X(node), 6);
    // At 1.5 s it has gone there and half the way back.
    Tweens::Update(1);
    EXPECT_EQ(X(node), 6);
    EXPECT_TRUE(tween->KeepWaiting());
    // 2.5 s is past the end of both loops, so it rests at its start.
    Tweens::Update(1);
    EXPECT_EQ(X(node), 2);
    EXPECT_EQ(told, "done killed ");

    tween = Tweens::Position(node, {20, 0}, 1);
    tween->OnComplete([&] { told = "completed"; });
    tween->Complete();
    EXPECT_EQ(X(node), 20);
    EXPECT_EQ(told, "completed");
}

TEST(Tween, SequencesRunInOrderBothWays) {
    Node* node = Node::Create("moved");
    std::string told;
    TweenRef all = Tweens::Sequence(node);
    // One round lasts 3 s: x to 10 with y beside it during the first, a pause during the second,
    // the call at 2 s, then x back to 0.
    all->Append(Tweens::PositionX(node, 10, 1)->SetEase(Ease::Linear))
        ->Join(Tweens::PositionY(node, 5, 0.5f))
        ->AppendInterval(1)
        ->AppendCall([&] { told += "call "; })
        ->Append(Tweens::PositionX(node, 0, 1)->SetEase(Ease::Linear))
        ->SetLoops(2);
    Tweens::Update(0.5f);
    EXPECT_EQ(node->Position(), (Vec2{5, 5}));
    Tweens::Update(1);
    EXPECT_EQ(X(node), 10);
    EXPECT_EQ(told, "");
    Tweens::Update(1);
    EXPECT_EQ(X(node), 5);
    EXPECT_EQ(told, "call ");
    // 3.5 s in all, half a second into the second round.
    Tweens::Update(1);
    EXPECT_EQ(X(node), 5);
    // Steps far over the end at 6 s. The second call lies within that step and must not be lost.
    Tweens::Update(5);
    EXPECT_EQ(X(node), 0);
    EXPECT_EQ(told, "call call ");
    EXPECT_FALSE(all->IsRunning());
}

TEST(Tween, DiesWithWhatItMoves) {
    Node* node = Node::Create("gone");
    bool completed = false, killed = false;
    Tweens::Scale(node, 2, 1)->OnComplete([&] { completed = true; })->OnKill([&] { killed = true; });
    Tweens::Update(0.1f);
    node->Destroy();
    // Destroy only marks the node; this is what removes it.
    Loop::DestroyMarked();
    // Longer than the tween, which would have completed had its node lived.
    Tweens::Update(5);
    EXPECT_FALSE(completed);
    EXPECT_TRUE(killed);
}

}  // namespace Olvo
