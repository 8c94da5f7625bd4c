/*
 * Floats a text over a farm point and removes it without help from its maker. Init starts the
 * fade, while Update moves the text by its own clock; both wait one second first, so rising and
 * fading go together.
 */
#include "client/farm/overlays/UiFarmMessage.h"

#include <algorithm>

#include "base/Clock.h"
#include "client/farm/FarmUtil.h"
#include "client/ui/UiUtil.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/draw/SortingGroup.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(UiFarmMessage, Component);

constexpr float MESSAGE_LIFT = 100, MOVE_POSITION_Y = 20;

void UiFarmMessage::Init(const std::string& message, Vec2 worldPosition) {
    text->SetText(message);
    farmPosition = worldPosition;
    Place();
    // Gone after two seconds: one of waiting, one of fading.
    Tweens::Fade(GetNode().Add<GroupAlpha>(), 0, 1)->SetDelay(1)->OnComplete([this] { GetNode().Destroy(); });
}

void UiFarmMessage::Update() {
    t += Clock::DeltaTime();
    Place();
}

void UiFarmMessage::Place() {
    // Worked out anew in each frame, so the text stays with its farm point when the camera moves.
    const Vec2 at = FarmUtil::WorldPointToLocalPointInRectangle(*GetNode().Parent(), farmPosition);
    // While t is below 0 the text rests at 100; at t = 0.5 it is at 110, and at the end near 120.
    GetNode().SetOffset(at + Vec2{0, MESSAGE_LIFT + std::max(0.0f, t) * MOVE_POSITION_Y});
    UiUtil::MoveIntoSafeArea(GetNode(), false);
}

}  // namespace Olvo
