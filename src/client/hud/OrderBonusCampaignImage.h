#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

// Its node is shown while orders pay more than usual.
class OrderBonusCampaignImage : public Component {
public:
    void Awake() override;

private:
    void Refresh();
};

}  // namespace Olvo
