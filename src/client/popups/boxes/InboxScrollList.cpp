/*
 * Shows inbox entries as rows, for the waiting presents as well as for the history. Init wraps the
 * entries in row records, and ChangeContent writes such a record into a row and remembers its
 * entry. A tap on the row's button passes that entry up to the InboxPopup above it, which later
 * calls RemoveListItem with what was taken.
 */
#include "client/popups/boxes/InboxScrollList.h"

#include <algorithm>
#include <utility>

#include "base/DateTimeUtil.h"
#include "base/TextOf.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/boxes/InboxPopup.h"
#include "client/ui/UiScrollList.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(InboxScrollList, Component);
COMPONENT(InboxScrollItem, ScrollContentObj);

void InboxScrollList::Init(const InboxService::Entries& entries) {
    scrollList->Init(scrollItemBase);
    std::vector<std::shared_ptr<InboxScrollItemData>> rows;
    for (const auto& entry : entries) rows.emplace_back(std::make_shared<InboxScrollItemData>())->inboxData = entry;
    scrollList->RemoveAll();
    scrollList->AddContent(rows);
    emptyText->SetActive(rows.empty());
    // InboxPopup skips the filling while this is set, and clears it to have the page built again.
    Inisialized = true;
}

void InboxScrollList::RemoveListItem(const InboxService::Entries& entries) {
    // Rows are matched by IsSame on the records, not by pointer, so a different object for the
    // same present still finds its row.
    scrollList->RemoveContent([&entries](ScrollContent& row) {
        const UserData::Inbox& shown = *static_cast<InboxScrollItemData&>(row).inboxData;
        return std::ranges::any_of(entries,
                                   [&shown](const auto& entry) { return InboxService::IsSame(*entry, shown); });
    });
    emptyText->SetActive(!scrollList->AnyContents());
}

void InboxScrollItem::Awake() {
    // The handler reads entry at the tap, so it sends the present that ChangeContent stored last.
    // A row without the button needs no handler.
    if (takeButton) takeButton->OnClick([this] { GetNode().GetAbove<InboxPopup>()->OnButtonReceive(entry); });
}

void InboxScrollItem::ChangeContent(ScrollContent& content) {
    entry = static_cast<InboxScrollItemData&>(content).inboxData;
    const auto type = PresentType(entry->presentType);
    // A count of 5 gives " x5", which ends the title and also stands alone in countText.
    const std::string suffix = TextOf(" x", entry->presentCount);
    titleText->SetText(MasterDataManager::Localize.GetPresentName(type, entry->presentCode) + suffix);
    countText->SetText(suffix);
    messageText->SetText(entry->message);
    dateText->SetText(
        DateTimeUtil::ToLocalDateTimeString(takeButton ? entry->deliveredAt : entry->receivedAt, "yyyy/MM/dd"));
    itemImage->SetSprite(SpriteManager::GetSprite(type, entry->presentCode));
}

}  // namespace Olvo
