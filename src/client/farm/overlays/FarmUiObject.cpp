#include "client/farm/overlays/FarmUiObject.h"

#include "client/farm/FarmUtil.h"
#include "engine/scene/ComponentClass.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(FarmUiObject, Component);

bool FarmUiObject::OnBackKeyDown() { return TutorialService::IsProcessing(); }

void FarmUiObject::KeepInSight(Node& bar, Vec2 farmPoint) {
    constexpr float FROM_BOTTOM = 20, FROM_TOP = 84;  // below the numbers along the upper edge
    const Node& screen = *bar.Parent();
    const float height = FarmUtil::WorldPointToLocalPointInRectangle(screen, farmPoint).y + screen.Size().y / 2;
    const bool isLow = height < FROM_BOTTOM + bar.Size().y;
    const Vec2 edge{0.5f, isLow ? 1.0f : 0.0f};
    bar.SetAnchors(edge, edge);
    bar.SetPivot(edge);
    bar.SetOffset({0, isLow ? -FROM_TOP : FROM_BOTTOM});
}

}  // namespace Olvo
