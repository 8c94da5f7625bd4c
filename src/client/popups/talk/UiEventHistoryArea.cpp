/*
 * Decides from the record and the user whether to show an event, the empty text or nothing, then
 * fills in the event's details; a click asks for that user's full history.
 */
#include "client/popups/talk/UiEventHistoryArea.h"

#include "base/DateTimeUtil.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(UiEventHistoryArea, Component);

void UiEventHistoryArea::Awake() {
    if (historyButton) historyButton->OnClick([this] { OnClickHistoryButton(); });
}

void UiEventHistoryArea::OnClickHistoryButton() { MainPopupManager::ShowEventHistoryPopup(userId); }

void UiEventHistoryArea::Init(int newUserId, const Rec<UserData::EventHistory>& history) {
    userId = newUserId;
    // The record may be null or hold event id 0; both count as no entry.
    const bool hasEntry = history && history->eventId != 0;
    // Id 0 is ruled out first, so the rows of the list, which pass 0, never count as the player's
    // own.
    const bool isOwn = userId != 0 && userId == LocalSaveDataService::GetUserId();
    GetNode().SetActive(hasEntry || isOwn);
    entry->SetActive(hasEntry);
    if (emptyText) emptyText->SetActive(!hasEntry);
    if (historyButton) historyButton->GetNode().SetActive(hasEntry);
    // Everything below reads the record, which may be null when there is no entry.
    if (!hasEntry) return;

    // The id counts the weeks; the kind has the name.
    eventNameText->SetText(MasterDataManager::Localize.GetVisitorEventTitle(history->type));
    if (history->value > 0) rankText->SetTextFromKey("visitor_event_popup_sys_rank", history->value);
    else rankText->SetText("-");
    dateText->SetText(DateTimeUtil::ToLocalDateTimeString(history->startTime, "yyyy/MM/dd"));
    trophyImage->GetNode().SetActive(history->trophyId > 0);
    if (history->trophyId > 0) trophyImage->SetSprite(SpriteManager::GetEventTrophySprite(history->trophyId));
}

}  // namespace Olvo
