#pragma once

#include <functional>

#include "client/popups/kit/UiPopupBase.h"
#include "rules/boxes/InboxService.h"

namespace Olvo {

class Button;
class GetItemScrollList;

// What was taken out of the present box.
class GetInboxItemListPopup : public UiPopupBase {
public:
    std::function<void()> OnClose;  // however it goes

    void Init(const InboxService::GetInboxItemDetail& detail);

private:
    Ref<GetItemScrollList> itemList;
    Ref<Button> okButton;
    Ref<Node> panel, warningText, changeXpText;
    FIELDS(GetInboxItemListPopup, itemList, okButton, panel, warningText, changeXpText)
};

}  // namespace Olvo
