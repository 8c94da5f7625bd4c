#pragma once

#include "client/farm/overlays/FarmUiObject.h"

namespace Olvo {

class UiGauge;

// Fills while a finger rests on a decoration.
class UiDecoLongTap : public FarmUiObject {
public:
    void SetValue(float value);

private:
    Ref<UiGauge> uiGauge;
    FIELDS(UiDecoLongTap, uiGauge)
};

}  // namespace Olvo
