/*
 * Lends the documents of one account to the rule services for as long as a Player lives, and
 * gathers them in again when it ends. The services' hooks are installed once per process and find
 * the living Player through `current`, so there may be only one at a time. Requests go to its
 * `answer`, small actions to its `sent`. The destructor hands out the delayed gifts before it
 * takes the documents back, so that they are kept.
 */
#include "server/play/Player.h"

#include <algorithm>

#include "base/Json.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/decos/RecipeListService.h"
#include "rules/net/ApiConstants.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/PresentDataService.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/player/WarehouseService.h"
#include "rules/tutorial/TutorialService.h"
#include "server/offers/Calendar.h"

namespace Olvo::Server {

// Set at the end of the constructor and cleared in the destructor. The hooks outlive each Player,
// so they test it for null.
static Player* current = nullptr;

// Takes what the services want to send.
class Desk : public ApiHandler::INetworkHandler {
public:
    void SendQueue(std::shared_ptr<ApiHandler::Call> call) override {
        if (!current || !current->answer) return;
        // The request is answered within this call: the service has its reply before SendQueue
        // returns. An empty reply calls neither Succeed nor the log.
        const std::string reply = current->answer(call->GetPath().Path, call->CreateJson());
        std::string why;
        if (reply.empty()) return;
        if (call->ReadReply(reply, &why)) call->Succeed();
        else Log::Warning("The reply to ", call->GetPath().Path, " cannot be read: ", why);
    }
    void BatchUpdate(BatchUpdateType, BatchActionValue action) override {
        if (current) current->sent.push_back(std::move(action));
    }
};

static void StartOnce() {
    // A static local is initialised once, on the first Player, and later calls skip the lambda.
    static const bool started = [] {
        StartRules();
        ApiConstants::NETWORK_TRACE_LOG = false;
        ApiHandler::SetInstance(std::make_unique<Desk>());
        // Nobody can be asked, so the use of jewels counts as confirmed and goes on at once.
        UiHandler::ConfirmToUseJewel = [](int, const UiHandler::Items&, int, std::function<bool()> onExecute) {
            onExecute();
        };
        CoreDataService::OnInsuficientJewel = [] {
            if (current) current->couldNotPay = true;
        };
        // The refusal itself is the answer: there is nobody to tell.
        UiHandler::OnExceededLimit = [](PresentType, int, UiHandler::AddType) {};
        WarehouseService::OnFullItem = [] {};
        AttributionManager::OnSendEvent = [](const auto&...) {};  // the device has reported it
        TutorialService::SkipMode = true;                         // a first play sends nothing
        return true;
    }();
    (void)started;
}

Player::Player(Account& account, int64_t now) : account(account) {
    StartOnce();
    // The services are emptied before they get this account, so nothing of the previous one
    // remains. `current` is set last, so whatever they send while loading is dropped.
    ResetServices();
    SetTime(now);
    HandOut();
    current = this;
}

Player::~Player() {
    // The services still hold the account and the clock still stands here, so gifts are received
    // by the usual rules, without the item limit.
    for (const Present& present : later)
        PresentDataService::Create(present.type, present.id, present.amount,
                                   PresentDataService::ReceiveType::NO_ITEM_LIMIT)
            .Receive(Clock::DeviceNow());
    for (const auto& box : boxes)
        RecipeListService::ReceiveBoxUnseen(RecipeListService::ToCounts(box), Clock::DeviceNow());
    TakeBack();
    current = nullptr;
    ResetServices();
}

// The game holds back a train that arrives while nobody looks. That is its own matter, so it gets copies.
void Player::HandOut() {
    farm = Rec<UserData::UserData1>::New(*account.farm);
    // Going through JSON makes a station record of its own. The offers, by contrast, are handed
    // over as they are.
    farm->stationData = JsonUtil::ToObject<UserData::StationData>(JsonUtil::ToJson(*farm->stationData));
    Log::SetEnabled(false);  // each action is like a login, which tells much
    UserGameDataService::SetUserData1(farm);
    UserGameDataService::SetUserData2(account.offers);
    Log::SetEnabled(true);
}

void Player::TakeBack() {
    UserGameDataService::Collect(*farm);
    UserGameDataService::Collect(*account.offers);
    // The account's own trains are put back before the farm is written over it, so what the
    // services did to their copy is lost on purpose.
    farm->stationData = account.farm->stationData;
    *account.farm = *farm;
}

void Player::SetTime(int64_t now) {
    // The old scope ends before the next begins. Times outside the calendar are drawn to its
    // nearest end, so a negative one becomes 0.
    clock.reset();
    clock.emplace(std::clamp<int64_t>(now, 0, Calendar::END_OF_TIME));
}

bool Player::IsOver(int64_t endTime) {
    constexpr int64_t LEEWAY = 1000;
    // A wait that ends at 10000 counts as over from 9000 on.
    return endTime <= Clock::DeviceNow() + LEEWAY;
}

// --- The claim ---

void Player::Compare(const Str& claimed, std::string_view action) {
    Compare(claimed, UpdatedStatus::CreateHash(UpdatedStatus::Create(UpdatedStatus::Ids())), action);
}

void Player::Compare(const Str& claimed, const Str& expected, std::string_view action) {
    // An empty claim is let through without a word. A difference is only logged, and the played
    // state stands.
    if (claimed.empty() || claimed == expected) return;
    Log::Warning("The user ", account.userId, " claims another state after ", action, ": here it is ",
                 UpdatedStatus::Create(UpdatedStatus::Ids()));
}

}  // namespace Olvo::Server
