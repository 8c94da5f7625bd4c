// Costumes, profile icons, nicknames; what was read; the present box.

#include "rules/api/BonusMessages.h"
#include "rules/api/CollectionMessages.h"
#include "rules/api/InboxMessages.h"
#include "rules/api/StoryMessages.h"
#include "rules/master/MasterDataManager.h"
#include "server/Call.h"
#include "server/Counters.h"
#include "server/Localized.h"
#include "server/farms/Farms.h"
#include "server/offers/Boxes.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

// New entries go in at the front of the history, so with 100 kept, one more pushes out the last.
static constexpr size_t HISTORY_KEPT = 100;

static bool Has(const List<int32_t>& ids, int32_t id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

// Ids that aren't marked are passed over, so reporting the same ones twice does no harm.
static void Forget(List<int32_t>& marked, const List<int32_t>& seen) {
    std::erase_if(marked, [&seen](int32_t id) { return Has(seen, id); });
}

// Adds at the end and keeps the order. An id that occurs twice in the added list goes in once,
// because the search sees what was just added.
static void Remember(List<int32_t>& known, const List<int32_t>& added) {
    for (int32_t id : added)
        if (!Has(known, id)) known.push_back(id);
}

// --- Looks and names ---

static SessionResponse CheckCostumes(Call& call, const CostumeCheckApi& request) {
    // Only the mark of being new goes; the list of owned costumes isn't touched.
    Forget(call.Mine().farm->costumeList->newCostumes, request.costumeIds);
    return {};
}

static SessionResponse CheckIcons(Call& call, const IconCheckApi& request) {
    Forget(call.Mine().farm->iconList->newIcons, request.iconIds);
    return {};
}

static SessionResponse CheckNicknames(Call& call, const NicknameCheckApi& request) {
    Forget(call.Mine().farm->nicknameList->newNicknames, request.nicknameIds);
    return {};
}

// The costumes name their character; with none chosen nobody can be meant.
static SessionResponse Wear(Call& call, const CostumeUpdateApi& request) {
    UserData::CostumeList& costumes = *call.Mine().farm->costumeList;
    List<int32_t>& worn = costumes.selectedCostumes;
    for (int32_t id : request.costumeIds) {
        const Master::Costume* costume = MasterDataManager::Costume.FindById(id);
        if (!costume || !Has(costumes.ownCostumes, id)) return call.Refuse(400);
        // Takes off what this costume's character wears now: if costume 12 is worn and 15 belongs
        // to the same character, 12 goes and 15 is added after the loop. Worn ids that the master
        // table no longer has go as well, as their character can't be told.
        std::erase_if(worn, [costume](int32_t other) {
            const Master::Costume* row = MasterDataManager::Costume.FindById(other);
            return !row || row->charaId == costume->charaId;
        });
    }
    Remember(worn, request.costumeIds);
    return {};
}

static SessionResponse ChooseIcon(Call& call, const IconUpdateApi& request) {
    // Only an owned icon can be chosen, so the profile can't show one that was never received.
    if (!Has(call.Mine().farm->iconList->ownIcons, request.iconId)) return call.Refuse(400);
    call.Mine().farm->coreData->icon = request.iconId;
    return {};
}

static SessionResponse ChooseNickname(Call& call, const NicknameUpdateApi& request) {
    if (!Has(call.Mine().farm->nicknameList->ownNicknames, request.nicknameId)) return call.Refuse(400);
    call.Mine().farm->coreData->nickname = request.nicknameId;
    return {};
}

// --- Stories ---

static SessionResponse EndTutorial(Call& call, const StoriesInit& request) {
    Farms::FinishTutorial(call.Mine(), request.initAt);
    return {};
}

static SessionResponse ReadStories(Call& call, const GeneralStoryCompleApi& request) {
    // Stories already known are skipped, so a repeated request leaves the list as it was.
    Remember(call.Mine().offers->storyData->generalStories, request.readIds);
    return {};
}

static EventStoryCompleteApiResponse ReadEventStory(Call& call, const EventStoryCompleteApi& request) {
    UserData::UserData2& offers = *call.Mine().offers;
    offers.storyData->eventStories.push_back(
        Rec<UserData::EventStories>::New(UserData::EventStories{request.eventId, request.type}));
    EventStoryCompleteApiResponse reply;
    reply.requestEventData = offers.requestEventData;
    return reply;
}

static EventHistoryShowApiResponse ShowHistory(Call& call, const EventHistoryShowApi& request) {
    // The history may be another player's, so the account is loaded by the id in the request
    // instead of taken from the call.
    const auto account = call.store.Load(request.targetUserID);
    if (!account) return call.Refuse(400);
    EventHistoryShowApiResponse reply;
    reply.eventHistoryList = account->own->history;
    reply.eventHistoryList.SetGiven();
    return reply;
}

// --- The present box ---

static InboxShowApiResponse ShowInbox(Call& call, const InboxShowApi&) {
    InboxShowApiResponse reply;
    // The language is applied to the reply at each showing, so presents that have long been
    // waiting also appear in the player's present language.
    reply.inboxData = Localized(*call.Mine().inbox->inboxData, call.Lang());
    return reply;
}

static InboxHistoryApiResponse ShowReceived(Call& call, const InboxHistoryApi&) {
    InboxHistoryApiResponse reply;
    reply.inboxHistoryData = Localized(*call.Mine().inbox->inboxHistoryData, call.Lang());
    return reply;
}

static InboxReceiveApiResponse Receive(Call& call, const InboxReceiveApi& request) {
    UserData::GameData& inbox = *call.Mine().inbox;
    InboxReceiveApiResponse reply;
    // Counts the presents moved by this request, so that they keep their order at the front of the
    // history. Receiving A and then B with X already there gives A, X and then A, B, X.
    size_t place = 0;
    for (const auto& wanted : request.inboxIds) {
        auto& waiting = inbox.inboxData->details;
        // Id and type must both match; an equal id of another type is a different present.
        const auto found = std::find_if(waiting.begin(), waiting.end(), [&wanted](const auto& entry) {
            return entry->id == wanted->id && entry->type == wanted->type;
        });
        // Each present leaves the box as it is received, so one named twice in the same request is
        // refused the second time.
        if (found == waiting.end()) return call.Refuse(400);
        // The entry is held before the erasing, which makes the iterator invalid.
        const Rec<UserData::Inbox> entry = *found;
        waiting.erase(found);
        entry->receivedAt = request.receivedAt;
        auto& histories = inbox.inboxHistoryData->histories;
        histories.insert(histories.begin() + long(place++), entry);
        if (histories.size() > HISTORY_KEPT) histories.resize(HISTORY_KEPT);
        call.player->Grant(PresentType(entry->presentType), entry->presentCode, entry->presentCount);
        // Anything but a box is done once granted. A box has still to be opened, and what it holds
        // is granted separately.
        if (entry->presentType != int(PresentType::BOX)) continue;
        // The counter runs per box code, so opening one kind of box doesn't shift the numbers of
        // another.
        const auto recipes = Boxes::Open(entry->presentCode, Next(call.Mine(), Counter::BOX, entry->presentCode));
        call.player->GrantLater(recipes);
        reply.boxData = Rec<UserData::BoxData>::New(UserData::BoxData{entry->presentCode, recipes});
    }
    return reply;
}

// --- Login bonus ---

static LoginBonusShowApiResponse ShowBonuses(Call& call, const LoginBonusShowApi&) {
    LoginBonusShowApiResponse reply;
    reply.loginBonusData = call.Mine().offers->loginBonusData;
    return reply;
}

static SessionResponse ReceiveBonus(Call& call, const LoginBonusReceiveApi& request) {
    for (const auto& campaign : call.Mine().offers->loginBonusData->loginBonuses) {
        if (campaign->id != request.id) continue;
        // With 4 bonuses received, only count 5 passes and gives item 4. The count is stored
        // below, so the same request sent again is refused, since 6 is then expected.
        const bool isNext = request.count == campaign->receivedCount + 1;
        if (!isNext || size_t(request.count) > campaign->loginBonusItems.size()) return call.Refuse(400);
        const UserData::LoginBonusItem& item = *campaign->loginBonusItems[size_t(request.count) - 1];
        campaign->receivedCount = request.count;
        campaign->lastReceivedAt = request.receivedAt;
        Farms::AddPresent(call.Mine(), item.presentType, item.targetId, item.amount, "server_present_login",
                          request.receivedAt);
        return {};
    }
    // Reached when no campaign has the id that was asked for.
    return call.Refuse(400);
}

static BonusCampaignShowResponse ShowOrderBonus(Call& call, const BonusCampaignShowApi&) {
    // Refreshed first, so that the campaign shown is the one for this moment and not for the last
    // call.
    Farms::Refresh(call.Mine(), call.now);
    BonusCampaignShowResponse reply;
    reply.bonusCampaign = call.Mine().offers->bonusCampaign;
    return reply;
}

static DecoBonusShowApiResponse ShowDecoBonus(Call& call, const DecoBonusShowApi&) {
    Farms::Refresh(call.Mine(), call.now);
    DecoBonusShowApiResponse reply;
    reply.decoBonusData = call.Mine().offers->decoBonusData;
    return reply;
}

// A plain function, not a static object that registers by itself, so these handlers answer only
// once somebody has called it with the Calls to fill.
void AddCollectionCalls(Calls& calls) {
    calls.On(CheckCostumes);
    calls.On(CheckIcons);
    calls.On(CheckNicknames);
    calls.On(Wear);
    calls.On(ChooseIcon);
    calls.On(ChooseNickname);
    calls.On(EndTutorial);
    calls.On(ReadStories);
    calls.On(ReadEventStory);
    calls.On(ShowHistory);
    calls.On(ShowInbox);
    calls.On(ShowReceived);
    calls.On(Receive);
    calls.On(ShowBonuses);
    calls.On(ReceiveBonus);
    calls.On(ShowOrderBonus);
    calls.On(ShowDecoBonus);
}

}  // namespace Olvo::Server
