#pragma once

#include "client/ui/UiText.h"

namespace Olvo {

// The mark that asks for a tap: a second there, a second gone, from the moment it is switched on.
class TapMark : public UiText {
public:
    void OnEnable() override;
    void Update() override;

private:
    double shownAt = 0;
};

}  // namespace Olvo
