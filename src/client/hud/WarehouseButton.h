#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/player/ItemListService.h"

namespace Olvo {

class HudMark;
class UiTextCountTotal;

// How full the warehouse is, as far as the flying items have landed.
class WarehouseButton : public Component {
public:
    void Awake() override;

private:
    void Refresh();
    void ItemsUiChanged(const std::vector<ItemListService::ItemCountChangedData>& changes);
    void ShowCount();

    Ref<UiTextCountTotal> countTotalText;
    Ref<HudMark> exclamation;  // it can be enlarged
    int itemCount = 0;
    FIELDS(WarehouseButton, countTotalText, exclamation)
};

}  // namespace Olvo
