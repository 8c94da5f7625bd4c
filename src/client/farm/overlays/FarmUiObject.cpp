#include "client/farm/overlays/FarmUiObject.h"

#include "engine/scene/ComponentClass.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(FarmUiObject, Component);

bool FarmUiObject::OnBackKeyDown() { return TutorialService::IsProcessing(); }

}  // namespace Olvo
