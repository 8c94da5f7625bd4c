/*
 * Registers the unseen touch area of the farm as a Drawable.
 */
#include "client/farm/FarmTouchSurface.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(FarmTouchSurface, Drawable);

}  // namespace Olvo
