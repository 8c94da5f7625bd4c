#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class ScrollIndicatorList;
class UiGauge;
class UiItemCount;
class UiItemIcon;
class UiItemInfo;
class UiScrollList;
class UiTimeGauge;
namespace SnapScroll {
class SnapScrollView;
}

// The widgets of the game at work, to look at and to copy from.
class KitPopup : public UiPopupBase {
public:
    void Init(PopupManager& popupManager) override;

private:
    Ref<UiScrollList> list;
    Ref<SnapScroll::SnapScrollView> pages;
    Ref<ScrollIndicatorList> dots;
    Ref<UiTimeGauge> timer;
    Ref<UiGauge> progress;
    std::vector<Ref<UiItemIcon>> slots;
    Ref<UiItemInfo> itemInfo;
    std::vector<Ref<UiItemCount>> prices;
    FIELDS(KitPopup, list, pages, dots, timer, progress, slots, itemInfo, prices)
};

}  // namespace Olvo
