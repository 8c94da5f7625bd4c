#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/Event.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/Amounts.h"
#include "rules/records/InboxRecords.h"
#include "rules/records/PresentType.h"

namespace Olvo {

// The present box: what the server has delivered, and what was taken out of it.
class InboxService {
public:
    static constexpr int PAGE = 100;  // entries that are loaded, received at once, and kept in the history

    using Entries = List<Rec<UserData::Inbox>>;
    using OnLoaded = std::function<void(const Entries&)>;
    using OnReceived = std::function<void(const Rec<UserData::BoxData>& boxData, int64_t receivedAt)>;

    // What a receive will do.
    struct GetInboxItemDetail {
        std::string errorKey;  // a text that tells why some entries stay; empty when all fit
        Entries successList;
        bool isChangeXp = false;
        std::vector<PresentData> presentDataList;  // added up; a box's contents come with the reply
    };

    static inline Event<> OnStartInboxReflash;
    static inline Event<> OnRefreshedInbox;  // the list was replaced or changed

    static const Entries& InboxList();
    static const Entries& InboxHistoryList();
    static bool IsInboxCache();  // false while it is being refreshed
    static bool IsHistoryCache();
    static bool IsSame(const UserData::Inbox& one, const UserData::Inbox& other);  // also across two loads

    static void Update(int64_t now);  // refreshes it from time to time
    static bool IsUpdatePaused();
    static void SetUpdatePaused(bool paused);
    static void ForceRefresh();  // the server has just put something in

    static void ShowInbox(int count, int offset, OnLoaded onExcuted, Blocker blocker);
    static void ShowHistory(int count, int offset, OnLoaded onExcuted);

    static GetInboxItemDetail CreateAllInboxDetail();  // without boxes: these are opened one by one
    static GetInboxItemDetail CreateGetInboxItemDetail(const Entries& entries);

    // Grants at once; the entries move to the history with the reply.
    static void Receive(const GetInboxItemDetail& detail, OptionalPosition screenPosition, OnReceived onExecuted);
};

}  // namespace Olvo
