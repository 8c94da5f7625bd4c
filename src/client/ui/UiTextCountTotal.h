#pragma once

#include "client/ui/UiText.h"

namespace Olvo {

class UiGauge;

// "2/3", and a gauge beside it.
class UiTextCountTotal : public UiText {
public:
    void SetCountTotal(int count, int newTotal);
    void SetCount(int count);

private:
    bool changeColorWhenNotEnough = false;
    OptRef<UiGauge> gauge;
    int total = 0;
    FIELDS(UiTextCountTotal, changeColorWhenNotEnough, gauge)
};

}  // namespace Olvo
