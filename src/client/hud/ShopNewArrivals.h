#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class HudMark;

// On the shop's button: there are offers that the player hasn't seen.
class LimitedShopNewArrival : public Component {
public:
    void Awake() override;

private:
    Ref<HudMark> exclamation;
    FIELDS(LimitedShopNewArrival, exclamation)
};

// On the jewels' button: the same for the packs.
class JewelShopNewArrival : public Component {
public:
    void Awake() override;

private:
    Ref<HudMark> exclamation;
    FIELDS(JewelShopNewArrival, exclamation)
};

}  // namespace Olvo
