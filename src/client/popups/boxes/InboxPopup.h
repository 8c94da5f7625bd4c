/*
 * Declares the popup with waiting presents on one tab and received ones on the other. A row's
 * button calls OnButtonReceive, which is why that is public, and both receive methods lead into
 * the Receive routine.
 */
#pragma once

#include "client/popups/kit/UiPopupBase.h"
#include "rules/boxes/InboxService.h"

namespace Olvo {

class Button;
class InboxScrollList;
class Toggle;
class UiText;

// The present box and its history.
class InboxPopup : public UiPopupBase {
public:
    void OnButtonReceive(const Rec<UserData::Inbox>& entry);
    void OnButtonReceiveAll();

    void Awake() override;
    void Open() override;
    void OnDestroy() override;

private:
    // ONE drops the taken rows from the list, ALL loads the inbox again and refills it.
    enum class Taken { ONE, ALL };

    void ShowPage();
    Routine InitInboxList();
    Routine InitReceivedList();
    Routine Receive(InboxService::GetInboxItemDetail detail, Taken taken);
    void SetAllReceiveButtonInteractable();
    static bool IsFailed(const InboxService::GetInboxItemDetail& detail);  // and the player was told why

    Ref<UiText> titleText;
    Ref<Button> receiveAllButton;
    Ref<InboxScrollList> inboxList, receivedList;
    Ref<Toggle> inboxSelectToggle, receivedSelectToggle;
    FIELDS(InboxPopup, titleText, receiveAllButton, inboxList, receivedList, inboxSelectToggle, receivedSelectToggle)
};

}  // namespace Olvo
