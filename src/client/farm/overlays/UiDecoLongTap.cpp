/*
 * Hands the value it is given straight on to its gauge.
 */
#include "client/farm/overlays/UiDecoLongTap.h"

#include "client/ui/UiGauge.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiDecoLongTap, FarmUiObject);

void UiDecoLongTap::SetValue(float value) { uiGauge->SetValue(value); }

}  // namespace Olvo
