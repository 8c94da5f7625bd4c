#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// The row of boosts that are running.
class SpecialItemIcon : public Component {
public:
    void Awake() override;
    void Update() override;

private:
    const Template* iconBase = nullptr;
    std::vector<int32_t> itemIds;  // in the order of the row
    std::vector<Ref<Node>> icons;  // one for each
    FIELDS(SpecialItemIcon, iconBase, itemIds)
};

}  // namespace Olvo
