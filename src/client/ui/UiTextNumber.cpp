#include "client/ui/UiTextNumber.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTextNumber, UiText);

}  // namespace Olvo
