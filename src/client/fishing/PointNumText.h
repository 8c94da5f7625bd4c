#pragma once

#include "client/ui/UiText.h"

namespace Olvo {

// Pairs caught, of all.
class PointNumText : public UiText {
public:
    void Init(int newStagePoint);
    void Increment();

private:
    void Show();

    int stagePoint = 0, point = 0;
};

}  // namespace Olvo
