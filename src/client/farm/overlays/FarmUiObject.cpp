/*
 * Holds what the farm's overlays share: the answer to the back key, and the choice of a screen
 * edge for a bar. A subclass asks IsLow about a point and hands the answer to StandAtEdge.
 */
#include "client/farm/overlays/FarmUiObject.h"

#include "client/farm/FarmUtil.h"
#include "engine/scene/ComponentClass.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(FarmUiObject, Component);

// During the tutorial the key counts as used, though nothing closes.
bool FarmUiObject::OnBackKeyDown() { return TutorialService::IsProcessing(); }

constexpr float FROM_BOTTOM = 20, FROM_TOP = 84;  // below the numbers along the upper edge

bool FarmUiObject::IsLow(const Node& bar, Vec2 farmPoint) {
    const Node& screen = *bar.Parent();
    // The local y is counted from the screen's middle, so half the height turns it into a height
    // above the lower edge. On a screen 640 high, y = -200 gives 120; a bar 120 high reaches up to
    // 140 and would hide that point.
    const float height = FarmUtil::WorldPointToLocalPointInRectangle(screen, farmPoint).y + screen.Size().y / 2;
    return height < FROM_BOTTOM + bar.Size().y;
}

void FarmUiObject::StandAtEdge(Node& bar, bool upper) {
    const Vec2 edge{0.5f, upper ? 1.0f : 0.0f};
    bar.SetAnchors(edge, edge);
    // With the pivot on the same edge as the anchors, the bar grows towards the middle of the
    // screen whatever its height.
    bar.SetPivot(edge);
    bar.SetOffset({0, upper ? -FROM_TOP : FROM_BOTTOM});
}

}  // namespace Olvo
