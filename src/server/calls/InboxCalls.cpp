// The present box.

#include "rules/api/InboxMessages.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/Localized.h"
#include "server/offers/Boxes.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

static constexpr size_t HISTORY_KEPT = 100;

static InboxShowApiResponse ShowInbox(Call& call, const InboxShowApi&) {
    InboxShowApiResponse reply;
    reply.inboxData = Localized(*call.Mine().inbox->inboxData, call.Lang());
    return reply;
}

static InboxHistoryApiResponse ShowReceived(Call& call, const InboxHistoryApi&) {
    InboxHistoryApiResponse reply;
    reply.inboxHistoryData = Localized(*call.Mine().inbox->inboxHistoryData, call.Lang());
    return reply;
}

static InboxReceiveApiResponse ReceivePresents(Call& call, const InboxReceiveApi& request) {
    UserData::GameData& inbox = *call.Mine().inbox;
    InboxReceiveApiResponse reply;
    size_t place = 0;
    for (const auto& wanted : request.inboxIds) {
        auto& waiting = inbox.inboxData->details;
        const auto found = std::find_if(waiting.begin(), waiting.end(), [&wanted](const auto& entry) {
            return entry->id == wanted->id && entry->type == wanted->type;
        });
        if (found == waiting.end()) return call.Refuse(400);
        const Rec<UserData::Inbox> entry = *found;
        waiting.erase(found);
        entry->receivedAt = request.receivedAt;
        auto& histories = inbox.inboxHistoryData->histories;
        histories.insert(histories.begin() + long(place++), entry);
        if (histories.size() > HISTORY_KEPT) histories.resize(HISTORY_KEPT);
        call.player->Grant(PresentType(entry->presentType), entry->presentCode, entry->presentCount);
        if (entry->presentType != int(PresentType::BOX)) continue;
        const auto recipes = Boxes::Open(entry->presentCode, Next(call.Mine(), Counter::BOX, entry->presentCode));
        call.player->GrantLater(recipes);
        reply.boxData = Rec<UserData::BoxData>::New(UserData::BoxData{entry->presentCode, recipes});
    }
    return reply;
}

static Answers inboxCalls([](Calls& calls) {
    calls.On(ShowInbox);
    calls.On(ShowReceived);
    calls.On(ReceivePresents);
});

}  // namespace Olvo::Server
