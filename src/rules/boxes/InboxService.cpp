/*
 * Keeps the player's inbox and its history in memory, refreshes them from the server and turns
 * chosen entries into presents. A timed update or a direct call loads the list, and the reply
 * replaces what is held and tells the listeners. Receiving takes two steps: a detail is built
 * first, which sorts out what fits and adds it up, and is then handed to Receive. Receive grants
 * the presents locally before the request goes out, and moves the entries to the history only when
 * the reply comes. All of this works on the one shared inboxState.
 */
#include "rules/boxes/InboxService.h"

#include <algorithm>

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/InboxMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/MergePresentDataHelper.h"
#include "rules/player/PresentDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {

struct InboxState {
    Rec<UserData::InboxData> inboxData = Rec<UserData::InboxData>::New();
    Rec<UserData::InboxHistoryData> historyData = Rec<UserData::InboxHistoryData>::New();
    // Both start as true, so the lists count as current until a refresh begins.
    bool isInboxCache = true, isHistoryCache = true;
    bool isUpdatePaused = false;
    int64_t refreshTime = NEVER;
};
ServiceState<InboxState> inboxState;

void SetRefreshTime() {
    inboxState->refreshTime =
        DateTimeUtil::AddSecondsTime(Clock::DeviceNow(), MasterDataManager::Setting.GetIntValue("inbox_refresh_time"));
}

// Assigning the whole state also puts the flags back to their defaults, so a pause ends here, and
// refreshTime falls back to NEVER. That is why SetRefreshTime has to come after the assignment.
Receives<UserData::GameData> receiveInbox(GameDataPlace::INBOX, [](UserData::GameData& data) {
    *inboxState = {data.inboxData, data.inboxHistoryData};
    SetRefreshTime();
});

TimedService timedInbox(TimedPlace::INBOX, InboxService::Update);

// Stable, so entries delivered at the same moment keep the order in which the server sent them.
void SortLatestFirst(InboxService::Entries& entries) {
    std::ranges::stable_sort(entries, std::greater(), [](const auto& entry) { return entry->deliveredAt; });
}

// The inbox may have been loaded again between request and reply, so entries are found by id and
// type rather than by position or identity. One that is no longer in the inbox still goes into the
// history. The loop erases from the inbox list, so received must be a separate list.
void MoveToHistory(const InboxService::Entries& received, int64_t receivedAt) {
    for (const auto& entry : received) {
        entry->receivedAt = receivedAt;
        std::erase_if(inboxState->inboxData->details,
                      [&entry](const auto& waiting) { return InboxService::IsSame(*waiting, *entry); });
    }
    InboxService::Entries& history = inboxState->historyData->histories;
    history.insert(history.begin(), received.begin(), received.end());
    // New entries were put in front, so the cut drops those at the end: 98 kept and 5 received
    // make 103, and the last 3 go.
    if (history.size() > InboxService::PAGE) history.resize(InboxService::PAGE);
}

}  // namespace

const InboxService::Entries& InboxService::InboxList() { return inboxState->inboxData->details; }
const InboxService::Entries& InboxService::InboxHistoryList() { return inboxState->historyData->histories; }
bool InboxService::IsInboxCache() { return inboxState->isInboxCache; }
bool InboxService::IsHistoryCache() { return inboxState->isHistoryCache; }
bool InboxService::IsUpdatePaused() { return inboxState->isUpdatePaused; }
void InboxService::SetUpdatePaused(bool paused) { inboxState->isUpdatePaused = paused; }

// An id is unique only together with its type, so both have to match.
bool InboxService::IsSame(const UserData::Inbox& one, const UserData::Inbox& other) {
    return one.id == other.id && one.type == other.type;
}

// --- Loading ---

void InboxService::Update(int64_t now) {
    // While paused or in the tutorial, refreshTime is left as it is. A refresh that came due
    // meanwhile therefore starts with the first update after the hold ends.
    if (now >= inboxState->refreshTime && !IsUpdatePaused() && !TutorialService::IsProcessing()) ForceRefresh();
}

void InboxService::ForceRefresh() {
    // The next time is set before the request goes out, otherwise every Update until the reply
    // would start another one.
    SetRefreshTime();
    inboxState->isInboxCache = false;
    ShowInbox(PAGE, 0, nullptr, Blocker::NONE);
}

// The reply replaces the whole list, whatever the offset: after a call with offset 100, only the
// entries of that reply are held. Without inboxData in the reply the old list stays, but the event
// and the callback still come. Listeners of OnRefreshedInbox run before onExcuted.
void InboxService::ShowInbox(int count, int offset, OnLoaded onExcuted, Blocker blocker) {
    Net::Api::InboxShowApi api;
    api.count = count;
    api.offset = offset;
    api.getAt = Clock::DeviceNow();
    OnStartInboxReflash.Raise();
    ApiHandler::SendQueue(
        api,
        [onExcuted](const Rec<Net::Api::InboxShowApiResponse>& reply) {
            inboxState->isInboxCache = true;
            if (!reply->inboxData.IsNull()) {
                inboxState->inboxData = reply->inboxData;
                SortLatestFirst(inboxState->inboxData->details);
            }
            OnRefreshedInbox.Raise();
            if (onExcuted) onExcuted(InboxList());
        },
        blocker);
}

// Works like ShowInbox, but raises no events, so only onExcuted learns of the new list.
void InboxService::ShowHistory(int count, int offset, OnLoaded onExcuted) {
    Net::Api::InboxHistoryApi api;
    api.count = count;
    api.offset = offset;
    ApiHandler::SendQueue(
        api,
        [onExcuted](const Rec<Net::Api::InboxHistoryApiResponse>& reply) {
            inboxState->isHistoryCache = true;
            if (!reply->inboxHistoryData.IsNull()) {
                inboxState->historyData = reply->inboxHistoryData;
                SortLatestFirst(inboxState->historyData->histories);
            }
            if (onExcuted) onExcuted(InboxHistoryList());
        },
        Blocker::SHOWN);
}

// --- Receiving ---

InboxService::GetInboxItemDetail InboxService::CreateAllInboxDetail() {
    Entries entries;
    // The list is sorted latest first, so when more than PAGE entries qualify, the newest are
    // taken. Boxes don't count towards the limit: with 3 boxes among 120 entries, 100 of the other
    // 117 are chosen.
    for (const auto& entry : InboxList())
        if (entry->presentType != int(PresentType::BOX) && entries.size() < PAGE) entries.push_back(entry);
    return CreateGetInboxItemDetail(entries);
}

InboxService::GetInboxItemDetail InboxService::CreateGetInboxItemDetail(const Entries& entries) {
    MergePresentDataHelper merger(/*noLimitSpecialItem=*/true);
    GetInboxItemDetail detail;
    for (const auto& entry : entries) {
        // CanReceive is the only call that tells the merger about an entry, so the totals below
        // can be asked for only after the loop. A refused entry is left out of successList and
        // thus stays in the inbox. However many are refused, there is one errorKey.
        if (merger.CanReceive(PresentType(entry->presentType), entry->presentCode, entry->presentCount))
            detail.successList.push_back(entry);
        else detail.errorKey = "popup_inbox_warning_max_type2_item";
    }
    detail.isChangeXp = merger.IsChangeXp();
    detail.presentDataList = merger.CreatePresentDataList();
    return detail;
}

void InboxService::Receive(const GetInboxItemDetail& detail, OptionalPosition screenPosition, OnReceived onExecuted) {
    // One timestamp serves the grants, the request, the history and the callback, so all of them
    // agree.
    const int64_t receivedAt = Clock::DeviceNow();
    std::vector<PresentDataService> presents;
    for (const PresentData& data : detail.presentDataList) {
        presents.push_back(PresentDataService::Create(data, PresentDataService::ReceiveType::NO_ITEM_LIMIT));
        // A present with an amount of zero or less is not granted, but it is still passed on to
        // UpdatedStatus below.
        if (data.presentAmount > 0) presents.back().Receive(receivedAt, screenPosition);
    }
    Net::Api::InboxReceiveApi api;
    api.inboxIds.SetGiven();
    for (const auto& entry : detail.successList)
        api.inboxIds.push_back(Rec<UserData::InboxId>::New(UserData::InboxId{entry->id, entry->type}));
    api.receivedAt = receivedAt;
    api.updatedStatusRaw = UpdatedStatus::Create({}, presents);
    // The entries and the time are captured by value, because detail is only a reference and may
    // be gone when the reply arrives.
    ApiHandler::SendQueue(api, [received = detail.successList, receivedAt,
                                onExecuted](const Rec<Net::Api::InboxReceiveApiResponse>& reply) {
        MoveToHistory(received, receivedAt);
        OnRefreshedInbox.Raise();
        const Rec<UserData::BoxData> boxData = reply->boxData;
        if (onExecuted) onExecuted(boxData, receivedAt);
    });
}

}  // namespace Olvo
