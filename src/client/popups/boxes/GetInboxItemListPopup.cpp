/*
 * Shows presents in a panel cut to their number, with two optional notices. Init sets everything
 * up from one detail record. Whatever destroys the popup, its button or something else, ends in
 * OnClose.
 */
#include "client/popups/boxes/GetInboxItemListPopup.h"

#include <algorithm>

#include "client/popups/boxes/GetItemScrollList.h"
#include "client/popups/kit/PopupSample.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/master/KnownItems.h"
#include "rules/records/PresentType.h"

namespace Olvo {

COMPONENT(GetInboxItemListPopup, UiPopupBase);

POPUP_SAMPLE(GetInboxItemListPopup) {
    InboxService::GetInboxItemDetail detail;
    detail.errorKey = "popup_inbox_warning_max_type2_item";
    detail.isChangeXp = true;
    detail.presentDataList = {{int(PresentType::JEWEL_FREE), 0, 10},
                              {int(PresentType::COIN), 0, 1500},
                              {int(PresentType::ITEM), KnownItems::SPADE, 2},
                              {int(PresentType::XP), 0, 30}};
    Popups::Show<GetInboxItemListPopup>(detail);
}

void GetInboxItemListPopup::Init(const InboxService::GetInboxItemDetail& detail) {
    constexpr int ROWS_AT_FULL_HEIGHT = 3, ROW_HEIGHT = 98;
    // One present leaves 2 of 3 rows unused and takes 196 off the height; four give -1, raised to
    // 0, so the panel keeps its full height. Without the cast to int the unsigned subtraction
    // would wrap.
    const int unusedRows = std::max(ROWS_AT_FULL_HEIGHT - int(detail.presentDataList.size()), 0);
    panel->SetSizeDelta(panel->Size() - Vec2{0, float(unusedRows * ROW_HEIGHT)});
    itemList->Init(detail.presentDataList);
    warningText->SetActive(!detail.errorKey.empty());
    changeXpText->SetActive(detail.isChangeXp);
    okButton->OnClick([this] { Close(); });
    OnDestroying.Always([this](UiPopupBase&) {
        // Read when the popup goes, so OnClose may be set after Init.
        if (OnClose) OnClose();
    });
}

}  // namespace Olvo
