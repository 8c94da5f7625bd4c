#pragma once

#include <map>
#include <optional>
#include <vector>

#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/ScrollHelper.h"
#include "rules/player/ItemListService.h"

namespace Olvo {

class Button;
class Grid;
class ItemButton;
class NonDraggingClickHandler;
class ScrollView;
class SellItemArea;
class Toggle;
class UiGauge;
class UiText;
namespace Master {
struct Item;
}

// What is in store, to be looked at and sold; and how much room is left.
class WarehousePopup : public UiPopupBase {
public:
    struct WarehouseTab {
        Ref<Toggle> toggle;
        int32_t type = 0;  // of the items that it shows; 0: all
        FIELDS(WarehouseTab, toggle, type)
    };

    void Awake() override;

private:
    void InsertItemButton(const Master::Item& item, int count);
    void ItemCountChanged(const ItemListService::ItemCountChangedData& change);
    void TypeToggleChanged(int type);
    void Refresh();
    void OnItemClick(const ItemButton& button);
    bool HideSellItemArea();  // false: it was hidden
    void ExpandButtonClick();

    const Template* itemButtonPrefab = nullptr;
    std::vector<Ref<NonDraggingClickHandler>> background;
    Ref<ScrollView> scrollRect;
    Ref<SellItemArea> sellItemArea;
    std::vector<WarehouseTab> tabs;
    Ref<Node> emptyText;
    Ref<UiText> countTotalText;
    Ref<UiGauge> roomGauge, fullGauge;  // one of them is shown
    Ref<Button> expandButton;
    std::vector<Ref<Node>> readyExpandEffects;
    std::optional<ScrollHelper> scrollHelper;
    std::map<int, Ref<ItemButton>> itemButtonDic;  // by item id
    int filterType = 0;
    FIELDS(WarehousePopup, itemButtonPrefab, background, scrollRect, sellItemArea, tabs, emptyText, countTotalText,
           roomGauge, fullGauge, expandButton, readyExpandEffects)
};

}  // namespace Olvo
