#include "client/ui/UiUtil.h"

#include "base/ScreenUtil.h"

namespace Olvo {

void UiUtil::MoveUpOrDownPosition(Node& smallPopup, const Node& button, float margin, bool skipMoveX) {
    const Vec2 place = button.WorldPosition();
    const float distance = button.Size().y / 2 + smallPopup.Size().y / 2 + margin;
    smallPopup.SetWorldPosition({place.x, place.y > 0 ? place.y - distance : place.y + distance});
    MoveIntoSafeArea(smallPopup, skipMoveX);
}

static Rect SafeArea() {
    const IntRect& safe = ScreenUtil::SAFE_RECT;
    const float top = float(ScreenUtil::HEIGHT) / 2 - float(safe.y);
    return {{-float(safe.width) / 2, top - float(safe.height)}, {float(safe.width) / 2, top}};
}

static float MoveInto(float low, float high, float from, float to) {
    if (low < from) return from - low;
    return high > to ? to - high : 0;
}

void UiUtil::MoveIntoSafeArea(Node& node, bool skipMoveX) {
    const Rect area = SafeArea(), own = node.World().ApplyRect(node.LocalRect());
    const float x = skipMoveX ? 0 : MoveInto(own.min.x, own.max.x, area.min.x, area.max.x);
    node.SetWorldPosition(node.WorldPosition() + Vec2{x, MoveInto(own.min.y, own.max.y, area.min.y, area.max.y)});
}

}  // namespace Olvo
