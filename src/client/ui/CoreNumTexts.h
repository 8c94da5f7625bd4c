#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

// The player's coins and jewels on the head-up display, beside a StatusNumText. They change when a flying one lands,
// not when the total does.
class CoinNumText : public Component {
public:
    void Awake() override;
};

class JewelNumText : public Component {
public:
    void Awake() override;
};

}  // namespace Olvo
