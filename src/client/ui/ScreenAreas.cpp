#include "client/ui/ScreenAreas.h"

#include <algorithm>
#include <cmath>

#include "base/Clock.h"
#include "base/ScreenUtil.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiSafeArea, Component);
COMPONENT(UiCanvasArea, Component);
COMPONENT(UiLandscape, Component);

// Now, or as soon as the screen is known; and again when it changes.
template <class Fit>
static Subscription OnScreen(Fit fit) {
    if (ScreenUtil::IsMeasured()) fit();
    return ScreenUtil::OnMeasured.Subscribe(fit);
}

void UiSafeArea::Awake() {
    subscriptions += OnScreen([this] { Fit(); });
}
void UiCanvasArea::Awake() {
    subscriptions += OnScreen([this] { Fit(); });
}
void UiLandscape::Awake() {
    subscriptions += OnScreen([this] { Fit(); });
}

void UiSafeArea::Fit() {
    const IntRect& safe = ScreenUtil::SAFE_RECT;
    Node& node = GetNode();
    node.SetAnchors({0.5f, 1}, {0.5f, 1});
    node.SetPivot({0.5f, 1});
    node.SetSize({float(safe.width), float(safe.height)});
    node.SetOffset({0, -float(safe.y)});
}

void UiCanvasArea::Fit() { GetNode().SetSize({float(ScreenUtil::WIDTH), float(ScreenUtil::HEIGHT)}); }

void UiLandscape::Fit() {
    constexpr float LARGEST = 1.55f;  // the friends still fit side by side
    const float screen = float(ScreenUtil::HEIGHT), height = stage->Size().y;
    const float scale = std::clamp(screen / height, 1.0f, LARGEST);
    stage->SetScale(scale);
    stage->SetOffset({0, std::min(0.0f, (height * scale - screen) / 2)});
    front->SetScale(scale);
}

void UiLandscape::FallInStep() {
    constexpr double FPS = 30;
    auto* player = stage->Get<AnimationRoot>();
    const int clip = player->Current();
    player->Play(clip, 0, float(std::fmod(Clock::GameTime() * FPS, player->FrameCount(clip))));
}

}  // namespace Olvo
