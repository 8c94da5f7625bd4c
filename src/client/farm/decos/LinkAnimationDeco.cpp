/*
 * Plays a scene in which the joined character is part of the decoration's own animation, then
 * returns to idle and ends the link. Touch calls for a character; StartCharaLink starts the scene
 * once one is set.
 */
#include "client/farm/decos/LinkAnimationDeco.h"

#include "base/Log.h"
#include "client/farm/characters/Character.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(LinkAnimationDeco, AnimationDeco);

constexpr float STILL_SCENE = 8;  // seconds that a scene of a single frame lasts
constexpr const char* ANIMATION_NAMES[] = {"", "vardelo", "moltra", "gellim", "orbek", "ludwen"};  // by character

void LinkAnimationDeco::Touch() {
    AnimationDeco::Touch();
    link.Call(*this);
}

void LinkAnimationDeco::StartCharaLink(EndAction endAction, CancelAction cancelAction) {
    const int id = link.linkCharacter ? link.linkCharacter->CharacterId : 0;
    // No character counts as id 0 and is refused like an id beyond the table. Only 1 to 5 pass; id
    // 2 on a flipped decoration plays "link_l_moltra".
    if (id < 1 || id >= int(std::size(ANIMATION_NAMES))) return cancelAction();
    link.Begin(std::move(endAction), std::move(cancelAction));
    link.Run(*this, Play(TextOf("link_", Flip ? "l_" : "r_", ANIMATION_NAMES[id])));
}

Routine LinkAnimationDeco::Play(std::string name) {
    AnimationRoot* root = Root();
    const int clip = root ? root->FindClip(name) : AnimationRoot::NONE;
    // Only a clip of several frames is waited for until its end; a missing or single-frame one
    // takes the fixed time.
    if (clip != AnimationRoot::NONE && root->FrameCount(clip) > 1) {
        root->Play(clip, 1);
        bool over = false;
        Subscription end = root->OnPlayEnd.Subscribe([&over] { over = true; });
        while (!over) co_await NextFrame();
    } else {
        SetAnimation(name, 0);
        co_await Seconds(STILL_SCENE);
    }
    SetIdleAnimation();
    co_await link.End();
}

void LinkAnimationDeco::LinkCancel(bool invoke) {
    if (link.Cancel(invoke)) SetIdleAnimation();
}

}  // namespace Olvo
