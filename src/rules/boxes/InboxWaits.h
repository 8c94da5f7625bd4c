#pragma once
// The calls of InboxService for routines. Making one starts the call; the reply may outlive it.

#include "rules/boxes/InboxService.h"
#include "rules/net/ReplyWait.h"

namespace Olvo {

struct WaitForShowInbox : ReplyWait<InboxService::Entries> {
    WaitForShowInbox(int count, int offset, Blocker blocker) {
        InboxService::ShowInbox(count, offset, Completion(), blocker);
    }
};

struct WaitForShowInboxHistory : ReplyWait<InboxService::Entries> {
    WaitForShowInboxHistory(int count, int offset) { InboxService::ShowHistory(count, offset, Completion()); }
};

struct WaitForReceiveInboxItem : ReplyWait<std::pair<Rec<UserData::BoxData>, int64_t>> {
    WaitForReceiveInboxItem(const InboxService::GetInboxItemDetail& detail, OptionalPosition screenPosition) {
        InboxService::Receive(detail, screenPosition, [complete = Completion()](const auto& boxData, int64_t at) {
            complete({boxData, at});
        });
    }
    Rec<UserData::BoxData> BoxData() const { return Get().first; }  // null: no box was among them
    int64_t ReceivedAt() const { return Get().second; }
};

}  // namespace Olvo
