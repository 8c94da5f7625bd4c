#include "client/popups/station/UiLocomotive.h"

#include <cmath>
#include <numbers>

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiLocomotive, Component);

void UiLocomotive::Awake() { jointDistance = std::hypot(joint->Position().x, joint->Position().y); }

// An engine that is turned round is mirrored, and with it the sense of every angle within.
float UiLocomotive::SetRotation(Node& wheel, float x) const {
    const float degrees = x * -360 / (wheel.Size().x * std::numbers::pi_v<float>);
    wheel.SetTurn(GetNode().Scale().x < 0 ? -degrees : degrees);
    return wheel.Turn();
}

void UiLocomotive::SetPositionX(float x) {
    SetRotation(*frontWheel, x);
    SetRotation(*middleWheel, x);
    const float angle = SetRotation(*rearWheel, x) * std::numbers::pi_v<float> / 180;
    joint->SetPosition(Vec2{std::cos(angle), std::sin(angle)} * jointDistance);
}

}  // namespace Olvo
