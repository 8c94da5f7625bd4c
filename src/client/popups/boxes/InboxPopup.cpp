/*
 * Runs the present box: two tabs, each with a list filled on demand, and the taking of one present
 * or all. Both receive buttons build a detail record, stop with a message if nothing in it can be
 * taken, and otherwise start Receive. That routine sends the request, brings the lists up to date,
 * then shows the opened box and the result in turn. Inbox updates stay paused from Awake to
 * OnDestroy.
 */
#include "client/popups/boxes/InboxPopup.h"

#include <algorithm>

#include "client/popups/boxes/GetInboxItemListPopup.h"
#include "client/popups/boxes/InboxScrollList.h"
#include "client/popups/boxes/WaitForGetPresentBox.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/PopupInstraction.h"
#include "client/popups/kit/Popups.h"
#include "client/shop/OfferwallManager.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "rules/boxes/InboxWaits.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(InboxPopup, UiPopupBase);

void InboxPopup::Awake() {
    UiPopupBase::Awake();
    receiveAllButton->OnClick([this] { OnButtonReceiveAll(); });
    // A switch of tabs can change both toggles, so the one that goes off is ignored and the page
    // is shown once.
    for (Toggle* tab : {inboxSelectToggle.Get(), receivedSelectToggle.Get()})
        subscriptions += tab->OnChanged.Subscribe([this](bool isOn) {
            if (isOn) ShowPage();
        });
    InboxService::SetUpdatePaused(true);
    OfferwallManager::ShowPlacement(OfferwallManager::PlacementType::MAIL);
}

void InboxPopup::Open() {
    UiPopupBase::Open();
    ShowPage();
}

void InboxPopup::OnDestroy() {
    InboxService::SetUpdatePaused(false);
    UiPopupBase::OnDestroy();
}

// --- Pages ---

void InboxPopup::ShowPage() {
    const bool isInbox = inboxSelectToggle->IsOn();
    receiveAllButton->GetNode().SetActive(isInbox);
    titleText->SetTextFromKey(isInbox ? "popup_inbox_title" : "popup_inbox_title_history");
    // A list is filled when its page is first shown and keeps its rows on later visits, until its
    // flag is cleared.
    if (isInbox && !inboxList->Inisialized) StartRoutine(InitInboxList());
    if (!isInbox && !receivedList->Inisialized) StartRoutine(InitReceivedList());
}

Routine InboxPopup::InitInboxList() {
    if (!InboxService::IsInboxCache()) {
        // WaitFor takes an address, so the wait is a named local that lives in the coroutine's
        // frame until the load is over.
        const WaitForShowInbox load(InboxService::PAGE, 0, Blocker::SHOWN);
        co_await WaitFor(&load);
    }
    inboxList->Init(InboxService::InboxList());
    SetAllReceiveButtonInteractable();
}

Routine InboxPopup::InitReceivedList() {
    if (!InboxService::IsHistoryCache()) {
        const WaitForShowInboxHistory load(InboxService::PAGE, 0);
        co_await WaitFor(&load);
    }
    receivedList->Init(InboxService::InboxHistoryList());
}

void InboxPopup::SetAllReceiveButtonInteractable() {
    // An inbox that is empty or holds nothing but boxes disables the button.
    receiveAllButton->SetInteractable(std::ranges::any_of(
        InboxService::InboxList(), [](const auto& entry) { return entry->presentType != int(PresentType::BOX); }));
}

// --- Receiving ---

void InboxPopup::OnButtonReceive(const Rec<UserData::Inbox>& entry) {
    const auto detail = InboxService::CreateGetInboxItemDetail({entry});
    if (!IsFailed(detail)) StartRoutine(Receive(detail, Taken::ONE));
}

void InboxPopup::OnButtonReceiveAll() {
    const auto detail = InboxService::CreateAllInboxDetail();
    if (!IsFailed(detail)) StartRoutine(Receive(detail, Taken::ALL));
}

bool InboxPopup::IsFailed(const InboxService::GetInboxItemDetail& detail) {
    // A single success is enough to go on; an errorKey set beside it is shown later by the result
    // popup.
    if (!detail.successList.empty()) return false;
    const auto& texts = MasterDataManager::Localize;
    Popups::TellText(texts.GetText("popup_inbox_warning_format", texts.GetText(detail.errorKey, true)));
    return true;
}

// The detail comes by value because the callers' local is gone once the routine has suspended.
Routine InboxPopup::Receive(InboxService::GetInboxItemDetail detail, Taken taken) {
    const auto iconHold = MoveIconLayer::Hold();
    // Held by pointer so that it can be dropped before the popups below, while iconHold lasts to
    // the end of the routine.
    auto block = std::make_unique<LoadingBlock>();
    const WaitForReceiveInboxItem receipt(detail, MoveIconLayer::PositionOf(GetNode()));
    co_await WaitFor(&receipt);
    if (taken == Taken::ALL) {  // more may wait on the server than were loaded
        // Needs no blocker of its own, as the LoadingBlock is still up.
        const WaitForShowInbox load(InboxService::PAGE, 0, Blocker::NONE);
        co_await WaitFor(&load);
        inboxList->Init(InboxService::InboxList());
    } else {
        inboxList->RemoveListItem(detail.successList);
    }
    block.reset();
    SetAllReceiveButtonInteractable();
    // The history has changed too, so its page is filled anew when it is next shown.
    receivedList->Inisialized = false;

    // The result list waits until the box has been opened.
    if (const Rec<UserData::BoxData> box = receipt.BoxData(); !box->boxItems.empty()) {
        const WaitForGetPresentBox opening(box->boxId, box->boxItems, receipt.ReceivedAt());
        co_await WaitFor(&opening);
    }
    if (detail.presentDataList.empty()) co_return;
    const PopupInstraction result(Popups::Show<GetInboxItemListPopup>(detail));
    co_await WaitFor(&result);
}

}  // namespace Olvo
