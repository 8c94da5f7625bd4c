#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiText;

// The next shelf of the daily shop, which a later level opens.
class ShopLockedSlot : public Component {
public:
    void Init(int unlockLv);

private:
    Ref<UiText> text;
    FIELDS(ShopLockedSlot, text)
};

}  // namespace Olvo
