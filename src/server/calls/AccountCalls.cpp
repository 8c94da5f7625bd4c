// Accounts, sessions, and what a login brings.

#include "base/CryptoUtil.h"
#include "base/Letters.h"
#include "rules/api/AccountMessages.h"
#include "rules/orders/AllQuestService.h"
#include "server/Archives.h"
#include "server/Call.h"
#include "server/Localized.h"
#include "server/MasterDocument.h"
#include "server/Social.h"
#include "server/Texts.h"
#include "server/TransferCode.h"
#include "server/farms/Farms.h"
#include "server/farms/Neighbours.h"
#include "server/farms/Visitors.h"
#include "server/farms/Waits.h"
#include "server/offers/Bonuses.h"
#include "server/offers/Shops.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

// The account's secret: CreateSession lets in whoever presents it, and Change replaces it.
static std::string NewUuid() { return Letters::Hex(CryptoUtil::RandomBytes(16)); }

static CreateUserApiResponse CreateUser(Call& call, const CreateUserApi& request) {
    static const char* const LANGUAGES[] = {"JA", "JA", "EN", "ZH_TW"};
    // A number outside 1 to 3 falls back to index 0: 2 gives "EN", while 7 gives "JA".
    const Str lang = LANGUAGES[request.lang >= 1 && request.lang <= 3 ? request.lang : 0];
    Account account = Farms::Create(call.store.NextUserId(), lang, call.options.start, call.now);
    const std::string uuid = NewUuid();
    // Greet is given only the id, so the account has to be in the store before it.
    call.store.Add(account, uuid);
    Neighbours::Greet(call.store, account.userId, call.now);
    return {account.userId, uuid};
}

static SessionResponse CreateSession(Call& call, const CreateSessionApi& request) {
    if (!call.store.IsOwner(request.userId, request.uuid)) return call.Refuse(400);
    // A rescue leaves this note when it put an older or doubtful version in place. It is looked at
    // only after ownership is shown, and the refusal carries the note's text so that the player
    // can be told.
    if (const std::optional<std::string> wreck = call.store.TakeSetBack(request.userId)) {
        call.errorMessage = *wreck;
        return call.Refuse(409, int(StoreError::SET_BACK));
    }
    call.userId = request.userId;
    // The plain uuid is at hand here, so the code is derived now. ShowCode later shows it from the
    // call without needing the secret.
    call.transferCode = TransferCode::Of(request.uuid);
    // While a spare code is set, the account that logged in last becomes the resident, the only
    // one for which Change accepts that code.
    if (!call.options.spareCode.empty()) call.store.SetResident(request.userId);
    call.store.EndSessions(request.userId);
    return {};
}

static LoginApiResponse Login(Call& call, const LoginApi& request) {
    Account& account = call.Mine();
    // Change ended the old sessions and replaced the secret, so a login while moving shows that
    // the new secret has arrived. Only now is the code used up: Fits accepts nothing against an
    // empty digest.
    if (account.own->isMoving) {
        account.own->transferCode = "";
        call.store.ForgetRepliesWithoutSession();  // that of the move holds the new secret
    }
    account.own->isMoving = false;
    // An unknown language leaves the earlier choice standing.
    if (Texts::IsLang(request.lang)) account.own->lang = request.lang;
    Waits::SetRight(account, call.now);
    Visitors::UpdateRank(call.store, account, call.now);
    Farms::Refresh(account, call.now);
    account.offers->iapActivationData->enable = call.options.knowsTestStore;
    Neighbours::BeginDay(call.store, call.now);
    Neighbours::HelpOut(call.store, account, call.now);
    Social::UpdateHelpFlag(call.store, account);
    // Only the present box and its history go out here; the farm and the offers are asked for
    // through ShowUserData1 and ShowUserData2.
    LoginApiResponse reply;
    reply.gameData = Rec<UserData::GameData>::New();
    reply.gameData->inboxData = Localized(*account.inbox->inboxData, call.Lang());
    reply.gameData->inboxHistoryData = Localized(*account.inbox->inboxHistoryData, call.Lang());
    return reply;
}

static ShowUserData1ApiResponse ShowUserData1(Call& call, const ShowUserData1Api&) {
    ShowUserData1ApiResponse reply;
    reply.userData1 = call.Mine().farm;
    return reply;
}

static ShowUserData2ApiResponse ShowUserData2(Call& call, const ShowUserData2Api&) {
    ShowUserData2ApiResponse reply;
    reply.userData2 = call.Mine().offers;
    Shops::PointToBanners(*reply.userData2->limitedShopData, call.site);
    return reply;
}

static AssetsMetaDataShowApiResponse ShowAssets(Call& call, const AssetsMetaDataShowApi&) {
    AssetsMetaDataShowApiResponse reply;
    reply.assetList = call.archives.GetList(call.server);
    return reply;
}

// The markers are those of the documents, so nothing is fetched again without need.
static SyncApiResponse Sync(Call& call, const SyncApi&) {
    using UserData::SyncLatestIdData;
    Account& account = call.Mine();
    // The refresh comes before the markers are read, so they tell of the offers as they stand at
    // this moment.
    Farms::Refresh(account, call.now);
    Neighbours::HelpOut(call.store, account, call.now);
    Social::UpdateHelpFlag(call.store, account);
    const UserData::UserData2& offers = *account.offers;
    const auto marker = [](int64_t id) { return Rec<SyncLatestIdData>::New(SyncLatestIdData{int32_t(id)}); };
    SyncApiResponse reply;
    reply.syncData = Rec<UserData::SyncData>::New();
    UserData::SyncData& data = *reply.syncData;
    data.dailyShopData = marker(offers.dailyShopData->latestId);
    data.decoBonusData = marker(offers.decoBonusData->decoBonusBase->id);
    data.limitedShopData = marker(offers.limitedShopData->latestId);
    data.iapLimitedShopData = marker(offers.iapLimitedShopData->latestId);
    data.bonusCampaignData = marker(offers.bonusCampaign->id);
    data.requestEventData = marker(offers.requestEventData->requestEvent->id);
    data.visitorEventData = marker(offers.visitorEventData->visitorEvent->id);
    data.iapActivationData = offers.iapActivationData;
    data.farmLikeData = account.farm->farmLikeData;
    data.helpedTrainData = Rec<UserData::SyncHelpedTrainData>::New();
    // The list is taken into the reply before it is cleared below, so each helped index is
    // reported by one sync and not again by the next.
    data.helpedTrainData->latestIndexes = account.own->helped;
    data.helpedTrainData->latestIndexes.SetGiven();
    data.followingUserData = account.farm->followingUserData;
    account.own->helped.clear();
    return reply;
}

// --- Moving to another device ---

static ModelChangeShowApiResponse ShowCode(Call& call, const ModelChangeShowApi&) {
    // The digest is salted anew at each showing, but the code behind it stays the same, so one
    // written down earlier still fits.
    call.Mine().own->transferCode = TransferCode::DigestOf(call.transferCode);
    // Progress is given no account, so the Player made just before is what ties it to this one; it
    // has to live until the quest is counted.
    Player player(call.Mine(), call.now);
    AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::SHOW_MODEL_CHANGE);
    ModelChangeShowApiResponse reply;
    reply.token = call.transferCode;
    return reply;
}

// Hands the account to a new device that knows its code. An unknown account and a wrong code get
// the same refusal, so the answer doesn't tell which it was.
static ModelChangeChangeApiResponse Change(Call& call, const ModelChangeChangeApi& request) {
    const auto account = call.store.Load(request.userId);
    if (!account) return call.Refuse(400);
    const bool isResident = call.store.GetResident() == request.userId;
    // The test for an empty spare code matters: without it an empty token would fit when none is
    // set.
    const bool isSpare = isResident && !call.options.spareCode.empty() && request.token == call.options.spareCode;
    if (!isSpare && !TransferCode::Fits(request.token, account->own->transferCode)) return call.Refuse(400);
    // A resident that leaves by its own code stops being the resident, so the spare code opens no
    // account until a later login names another.
    if (isResident && !isSpare) call.store.SetResident(0);
    account->own->isMoving = true;  // the code goes once the new device is in: the reply may be lost
    const std::string uuid = NewUuid();
    // From here the old uuid owns nothing, and with its sessions ended the old device is out. The
    // old digest stays until the next login, so repeating the request with the same code works and
    // draws yet another uuid.
    call.store.SetOwner(request.userId, uuid);
    call.store.EndSessions(request.userId);
    return {uuid};
}

static SessionResponse CheckReview(Call& call, const ReviewCheckApi&) {
    call.Mine().offers->reviewData->isReviewed = true;
    return {};
}

// On is given no path, so the request type in a handler's signature has to tell which call it
// answers. A new handler has to be listed here as well.
static Answers accountCalls([](Calls& calls) {
    calls.On(CreateUser);
    calls.On(CreateSession);
    calls.On(Login);
    calls.On(ShowUserData1);
    calls.On(ShowUserData2);
    calls.On(ShowAssets);
    calls.On(Sync);
    calls.On(ShowCode);
    calls.On(Change);
    calls.On(CheckReview);
    // Added by path with a handler of raw text, because the master document is already JSON and is
    // put into the reply as it stands, without being parsed and written again.
    calls.Add(ShowMasterJsonApi::PATH, [](Call& call, std::string_view json) -> std::string {
        const auto request = JsonUtil::ToObject<ShowMasterJsonApi>(json);
        // Unreadable JSON gives a null request. The session is renewed only after this check, so a
        // refused request doesn't touch it.
        if (!request || request->userId != call.userId) return call.Refuse(400);
        const SessionData session = call.store.RenewSession(call.userId, call.transferCode);
        return TextOf("{\"session\":", JsonUtil::ToJson(session), ",\"masterJson\":", MasterDocument::Text(call.site),
                      "}");
    });
});

}  // namespace Olvo::Server
