/*
 * Declares the popup, the data of a row and the row that draws it, tied together by the scroll
 * list.
 */
#pragma once

#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/ScrollContent.h"
#include "rules/talk/EventHistoryService.h"

namespace Olvo {

class UiEventHistoryArea;
class UiScrollList;

// All visitor events that a player took part in.
class EventHistoryPopup : public UiPopupBase {
public:
    void Init(int userId);
    // Fills the popup straight from a list, without asking the service; Init ends here as well.
    void CreateEventHistoryItem(const EventHistoryService::Histories& historyList);

private:
    const Template* scrollItemBase = nullptr;
    Ref<UiScrollList> scrollList;
    // The loading sign goes when a list arrives, empty or not.
    Ref<Node> loading, emptyText;
    FIELDS(EventHistoryPopup, scrollItemBase, scrollList, loading, emptyText)
};

struct EventHistoryScrollItemData : ScrollContent {
    Rec<UserData::EventHistory> history;
};

class EventHistoryScrollItem : public ScrollContentObj {
private:
    void ChangeContent(ScrollContent& content) override;

    Ref<UiEventHistoryArea> historyArea;
    FIELDS(EventHistoryScrollItem, historyArea)
};

}  // namespace Olvo
