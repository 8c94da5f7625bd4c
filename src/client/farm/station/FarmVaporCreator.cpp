/*
 * Makes the steam of an engine from its position along the track. Init sets where the first puff
 * is due and starts the wisps, then SetPositionX is called as the train moves and releases a puff
 * each time nextX is reached. LetOffSteam ends a run with three puffs from the cylinder.
 */
#include "client/farm/station/FarmVaporCreator.h"

#include <algorithm>

#include "client/farm/station/MyFarmTrain.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(FarmVaporCreator, Component);

static constexpr float CREATE_INTERVAL = 200;
static constexpr float DEPART_EASE_X = 100;  // so far the puffs of a departure come closer together

static TweenRef FadeAway(Picture& puff, float seconds) {
    return Tweens::Fade(&puff, 0, seconds)->SetEase(Ease::OutCubic);
}

void FarmVaporCreator::Init(Node& track) {
    trackTransform = &track;
    nextX = back ? 0 : MyFarmTrain::MOVE_POSITION.x;
    // On departure each new puff is drawn behind the one before, on arrival in front of it.
    orderNo = back ? 20 : 100;
    wisps->Play(back ? "chuff_out" : "chuff_in");
}

void FarmVaporCreator::SetPositionX(float x) {
    // Departures run towards larger x, arrivals towards smaller.
    if (back ? x < nextX : x > nextX) return;
    const float early = std::max(0.0f, 1 - x / DEPART_EASE_X);
    // Counted from the x reached, so a long step gives one puff, not several. Departing at x 10,
    // early is 0.9 and the next puff is due at 10 + 200 * 0.19 = 48; from x 100 on the gap is the
    // full 200.
    nextX = back ? x + CREATE_INTERVAL * (1 - early * early) : x - CREATE_INTERVAL;
    CreateVapor();
}

// It rises with the engine for a moment, then belongs to the track.
void FarmVaporCreator::CreateVapor() {
    Picture* puff = CopyAs<Picture>(vapor, chimney);
    if (!puff) return;
    puff->SetSortingOrder(back ? orderNo-- : orderNo++);
    Node* node = &puff->GetNode();
    Tweens::Sequence(node)
        ->Append(Tweens::Scale(node, 0.9f, 0.1f))
        ->Join(Tweens::Position(node, {back ? -10.0f : 10.0f, 60}, 0.1f))
        ->OnComplete([node, puff, track = trackTransform] {
            node->SetParent(track, true);
            Tweens::Scale(node, 1.2f, 0.3f);
            FadeAway(*puff, 1)->OnComplete([node] { node->Destroy(); });
        });
}

void FarmVaporCreator::Simmer() { wisps->Play("simmer"); }

void FarmVaporCreator::LetOffSteam() {
    Simmer();
    for (const Vec2 to : {Vec2{-62, -14}, Vec2{6, -30}, Vec2{74, -4}}) {
        Picture* puff = CopyAs<Picture>(vapor, cylinder);
        if (!puff) return;
        puff->SetSortingOrder(orderNo++);
        Node* node = &puff->GetNode();
        Tweens::Position(node, to, 1.2f)->SetEase(Ease::OutCubic);
        Tweens::Scale(node, 0.8f, 1.2f)->SetEase(Ease::OutCubic);
        // The node goes with the fade, which ends at 0.3 + 1.2 = 1.5 seconds, after the move and
        // the scaling are done.
        FadeAway(*puff, 1.2f)->SetDelay(0.3f)->OnComplete([node] { node->Destroy(); });
    }
}

}  // namespace Olvo
