/*
 * Enrols a control with the tutorial layer when it is enabled, and tells whether and where the
 * arrow may stand at it; outside the tutorial the component removes itself.
 */
#include "client/tutorial/UiArrowPositionOnTutorial.h"

#include <vector>

#include "client/tutorial/TutorialLayer.h"
#include "client/ui/UiDisabledOnTutorial.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Hits.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/ScreenPoint.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(UiArrowPositionOnTutorial, Component);

void UiArrowPositionOnTutorial::OnEnable() {
    if (!TutorialService::IsProcessing()) return Destroy();
    if (TutorialLayer* layer = TutorialLayer::Instance()) layer->AddControl(*this);
}

bool UiArrowPositionOnTutorial::CanBeUsed() const {
    const auto* lock = Get<UiDisabledOnTutorial>();
    if (!IsLive() || IsDestroyed() || !lock || !lock->IsItsTurn()) return false;
    std::vector<Drawable*> hits;
    // Probes only the centre of the control. The first hit must be the control or something within
    // it, so a popup above it makes this false, and so does a centre that nothing draws.
    Hits::At(ScreenPoint::ToSurface(GetNode(), GetNode().LocalRect().Centre()), hits);
    return !hits.empty() && hits[0]->GetNode().IsWithin(&GetNode());
}

TutorialArrow::Spot UiArrowPositionOnTutorial::GetSpot() const {
    const Node& node = GetNode();
    if (arrowPosition == ArrowPosition::DEFAULT) return {node.WorldPosition(), 0, fromBelow};
    const Rect rect = node.LocalRect();
    // A control 80 high gives a distance of 40 from its centre.
    return {node.ToWorld(rect.Centre()), arrowPosition == ArrowPosition::CENTER ? 0 : rect.Size().y / 2, fromBelow};
}

}  // namespace Olvo
