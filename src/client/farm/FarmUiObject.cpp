/*
 * Answers the back key for small farm windows: true just while the tutorial runs.
 */
#include "client/farm/FarmUiObject.h"

#include "engine/scene/ComponentClass.h"
#include "rules/production/TutorialService.h"

namespace Olvo {

COMPONENT(FarmUiObject, Component);

bool FarmUiObject::OnBackKeyDown() { return TutorialService::IsProcessing(); }

}  // namespace Olvo
