#include "client/ui/ScreenAreas.h"

#include "base/ScreenUtil.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiSafeArea, Component);
COMPONENT(UiCanvasArea, Component);

static Routine FillSafeArea(Node* node) {
    while (!ScreenUtil::IsMeasured()) co_await NextFrame();
    const IntRect& safe = ScreenUtil::SAFE_RECT;
    node->SetAnchors({0.5f, 1}, {0.5f, 1});
    node->SetPivot({0.5f, 1});
    node->SetSize({float(safe.width), float(safe.height)});
    node->SetOffset({0, -float(safe.y)});
}

static Routine FillScreen(Node* node) {
    while (!ScreenUtil::IsMeasured()) co_await NextFrame();
    node->SetSize({float(ScreenUtil::WIDTH), float(ScreenUtil::HEIGHT)});
}

void UiSafeArea::Awake() { StartRoutine(FillSafeArea(&GetNode())); }
void UiCanvasArea::Awake() { StartRoutine(FillScreen(&GetNode())); }

}  // namespace Olvo
