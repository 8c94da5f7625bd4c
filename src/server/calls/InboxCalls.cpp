// The present box.

#include <algorithm>

#include "rules/api/InboxMessages.h"
#include "rules/boxes/InboxService.h"
#include "rules/player/UserGameDataService.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/Localized.h"
#include "server/offers/Boxes.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

// Cuts the list down to one page. Of 10 entries, offset 8 leaves two, and a count of 4 is then
// held to those two. The second clamp must use the size after erasing, or resize could lengthen
// the list with empty entries. Negative numbers count as 0, and an offset past the end gives an
// empty page.
static void KeepPage(InboxService::Entries& entries, int count, int offset) {
    entries.erase(entries.begin(), entries.begin() + std::clamp(offset, 0, int(entries.size())));
    entries.resize(size_t(std::clamp(count, 0, int(entries.size()))));
}

static InboxShowApiResponse ShowInbox(Call& call, const InboxShowApi& request) {
    InboxShowApiResponse reply;
    reply.inboxData = Localized(*call.Mine().inbox->inboxData, call.Lang());
    // KeepPage erases for good, so it is given what Localized returned and not the inbox of the
    // account.
    KeepPage(reply.inboxData->details, request.count, request.offset);
    return reply;
}

static InboxHistoryApiResponse ShowReceived(Call& call, const InboxHistoryApi& request) {
    InboxHistoryApiResponse reply;
    reply.inboxHistoryData = Localized(*call.Mine().inbox->inboxHistoryData, call.Lang());
    KeepPage(reply.inboxHistoryData->histories, request.count, request.offset);
    return reply;
}

// Those of the named presents that wait, each once.
static InboxService::Entries FindPresents(Call& call, const InboxReceiveApi& request) {
    const InboxService::Entries& waiting = call.Mine().inbox->inboxData->details;
    InboxService::Entries entries;
    for (const auto& wanted : request.inboxIds) {
        // An id alone does not settle which present is meant; its type has to match as well.
        const auto found = std::ranges::find_if(
            waiting, [&wanted](const auto& entry) { return entry->id == wanted->id && entry->type == wanted->type; });
        // Unknown and repeated names are dropped, so the result can be shorter than the request.
        // PlayReceivePresents relies on that.
        if (found != waiting.end() && !entries.Has(*found)) entries.push_back(*found);
    }
    return entries;
}

static void PlayReceivePresents(Call& call, const InboxReceiveApi& request) {
    // The inbox and the moment of receiving are set before the rules look at the presents.
    UserGameDataService::SetGameData(call.Mine().inbox);
    call.player->SetTime(request.receivedAt);
    const auto detail = InboxService::CreateGetInboxItemDetail(FindPresents(call, request));
    // All or nothing: if three are named and one is gone, repeated or not receivable, successList
    // has two at most, and none is taken.
    if (detail.successList.size() == request.inboxIds.size()) InboxService::Receive(detail, {}, nullptr);
}

static InboxReceiveApiResponse ReceivePresents(Call& call, const InboxReceiveApi& request) {
    InboxReceiveApiResponse reply;
    for (const auto& entry : FindPresents(call, request)) {
        // Other presents need nothing in the reply; the contents of a box are drawn here and have
        // to be told.
        if (entry->presentType != int(PresentType::BOX)) continue;
        const auto recipes = Boxes::Open(entry->presentCode, Next(call.Mine(), Counter::BOX, entry->presentCode));
        // The recipes granted are the ones shown in boxData, from a single draw.
        call.player->GrantLater(recipes);
        reply.boxData = Rec<UserData::BoxData>::New(UserData::BoxData{entry->presentCode, recipes});
    }
    return reply;
}

// Showing a page leaves the account as it is, so only receiving has a play function.
static Answers inboxCalls([](Calls& calls) {
    calls.On(ShowInbox);
    calls.On(ShowReceived);
    calls.On(ReceivePresents, PlayReceivePresents);
});

}  // namespace Olvo::Server
