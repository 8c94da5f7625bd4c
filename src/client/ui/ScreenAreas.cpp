#include "client/ui/ScreenAreas.h"

#include <algorithm>

#include "base/ScreenUtil.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiSafeArea, Component);
COMPONENT(UiCanvasArea, Component);
COMPONENT(UiWidePicture, Component);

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
void UiWidePicture::Awake() {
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

void UiWidePicture::Fit() {
    const auto* picture = Get<Picture>();
    const float width = picture ? picture->GetSize().x : 0;
    if (width > 0) GetNode().SetScale({std::max(1.0f, float(ScreenUtil::WIDTH) / width), 1});
}

}  // namespace Olvo
