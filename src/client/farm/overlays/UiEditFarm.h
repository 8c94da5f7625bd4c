#pragma once

#include "client/farm/overlays/FarmUiObject.h"

namespace Olvo {

class GroupAlpha;
class UiButton;

// Marks the mode in which one tap lifts a decoration.
class UiEditFarm : public FarmUiObject {
public:
    void Init() override;

private:
    Ref<UiButton> backButton;
    Ref<GroupAlpha> hint;
    FIELDS(UiEditFarm, backButton, hint)
};

}  // namespace Olvo
