#include "client/popups/settings/MenuButtons.h"

#include "client/ui/BlockLayer.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/player/ReviewService.h"

namespace Olvo {

COMPONENT(GoToTitleButton, Component);
COMPONENT(ReviewButton, Component);

void GoToTitleButton::Awake() { Get<Button>()->OnClick(BlockLayer::LoadTitleScene); }

void ReviewButton::Awake() { Get<Button>()->OnClick(ReviewService::OfferReview); }

}  // namespace Olvo
