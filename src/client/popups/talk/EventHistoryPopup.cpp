/*
 * Lists a player's past visitor events, one row for each. Init takes the history from
 * EventHistoryService, at once if it is there or else through a callback; both ways end in
 * CreateEventHistoryItem, which swaps the loading sign for the rows or the empty text. An
 * EventHistoryScrollItem draws its row's data with a UiEventHistoryArea.
 */
#include "client/popups/talk/EventHistoryPopup.h"

#include <algorithm>

#include "base/DateTimeUtil.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/talk/UiEventHistoryArea.h"
#include "client/ui/UiScrollList.h"
#include "engine/scene/ComponentClass.h"
#include "rules/login/LocalSaveDataService.h"

namespace Olvo {

COMPONENT(EventHistoryPopup, UiPopupBase);
COMPONENT(EventHistoryScrollItem, ScrollContentObj);

POPUP_SAMPLE(EventHistoryPopup) {
    constexpr int64_t WEEK = 7 * 24 * 3600 * 1000;
    EventHistoryService::Histories list;
    for (int rank : {1, 12, 3, 2, 1480, 0}) {
        const int weeks = int(list.size()) + 1;
        // The third value is the rank capped at 4: 1480 gives 4, while 3 and 0 stay as they are.
        // Each entry starts a week before the last.
        list.push_back(Rec<UserData::EventHistory>::New(UserData::EventHistory{
            weeks, DateTimeUtil::DeviceUnixTime() - weeks * WEEK, std::min(rank, 4), 1 + weeks % 2, rank}));
    }
    if (auto* popup = Popups::Show<EventHistoryPopup>()) popup->CreateEventHistoryItem(list);
}

void EventHistoryPopup::Init(int userId) {
    // The answer may come after the popup has closed, so the reference is tested before use.
    const auto show = [self = Ref<EventHistoryPopup>(this)](const EventHistoryService::Histories& list) {
        if (self) self->CreateEventHistoryItem(list);
    };
    if (userId == LocalSaveDataService::GetUserId()) {
        if (EventHistoryService::IsLoaded()) show(EventHistoryService::GetPlayerEventHistory());
        else EventHistoryService::ShowPlayerEventHistory(show);
    } else {
        if (!EventHistoryService::GetOtherEventHistory().empty()) show(EventHistoryService::GetOtherEventHistory());
        else EventHistoryService::ShowOtherEventHistory(userId, show);
    }
}

void EventHistoryPopup::CreateEventHistoryItem(const EventHistoryService::Histories& historyList) {
    loading->SetActive(false);
    emptyText->SetActive(historyList.empty());
    std::vector<std::shared_ptr<EventHistoryScrollItemData>> rows;
    for (const auto& history : historyList)
        rows.emplace_back(std::make_shared<EventHistoryScrollItemData>())->history = history;
    scrollList->Init(scrollItemBase);
    scrollList->AddContent(rows);
}

void EventHistoryScrollItem::ChangeContent(ScrollContent& content) {
    // With user id 0 a row without an entry hides instead of showing the empty text. The cast
    // relies on CreateEventHistoryItem adding rows of this one kind.
    historyArea->Init(0, static_cast<EventHistoryScrollItemData&>(content).history);
}

}  // namespace Olvo
