/*
 * One record type serves both waiting and received presents, kept in two separate lists. InboxId
 * repeats the id and type of an entry to name it.
 */
#pragma once
// The present box.

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::UserData {

struct Inbox {
    int64_t deliveredAt = 0;
    int64_t endTime = 0;
    int32_t id = 0;
    Str message;
    // Read together with presentType: the code alone does not tell an item from a decoration with
    // the same id.
    int32_t presentCode = 0;
    int32_t presentCount = 0;
    int32_t presentType = 0;
    int64_t receivedAt = 0;  // 0: still waiting
    int64_t startTime = 0;
    int32_t type = 0;
    FIELDS(Inbox, deliveredAt, endTime, id, message, presentCode, presentCount, presentType, receivedAt, startTime,
           type)
};

// Names one entry when it is received.
struct InboxId {
    int32_t id = 0;
    int32_t type = 0;
    FIELDS(InboxId, id, type)
};

struct InboxData {
    // Starts as an empty list, as the history does.
    List<Rec<Inbox>> details = List<Rec<Inbox>>::Empty();
    FIELDS(InboxData, details)
};

struct InboxHistoryData {
    List<Rec<Inbox>> histories = List<Rec<Inbox>>::Empty();
    FIELDS(InboxHistoryData, histories)
};

}  // namespace Olvo::UserData
