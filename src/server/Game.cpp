/*
 * Answers the game's messages one at a time against the store. A message goes from Answer, which
 * finds its call and turns exceptions into a status, to AnswerFrom, which looks up the session,
 * then repeats a kept reply or opens a transaction, and on to AnswerNew, which unpacks the body,
 * lets the call act on the loaded account and packs the result. Once the constructor is done, the
 * private methods count on the mutex being held. SetAddresses takes no lock and has to come before
 * the first message.
 */
#include "server/Game.h"

#include <algorithm>
#include <charconv>
#include <exception>

#include "base/CompressUtil.h"
#include "base/CryptoUtil.h"
#include "base/HashUtil.h"
#include "base/Log.h"
#include "server/MasterDocument.h"
#include "server/Texts.h"
#include "server/farms/Neighbours.h"
#include "server/farms/Waits.h"

namespace Olvo::Server {

static constexpr size_t MAX_REQUEST = 8u << 20;  // inflated
static constexpr int SESSION_ERROR = 1001;
static constexpr int OLDEST_CLIENT = 1;  // major version

static constexpr int ACCOUNTS_AT_ONCE = 10;
static constexpr std::chrono::minutes FOR_EACH_FURTHER_ACCOUNT(1);

// A store that can't be opened is tried again with each message, and the player is told why.
Game::Game(const Options& options) : options(options), keeper(options.data), archives(options.packed) {
    MasterDocument::Load(options.content);
    try {
        resident = OpenStore().GetResident();
    } catch (const StoreTrouble& trouble) {
        Log::Warning("The store can't be opened: ", trouble.what());
        keeper.Drop();
    }
}

Store& Game::OpenStore() {
    // What follows this check is done only when the keeper has no open store, so versions and
    // neighbours are settled once for each opening and not with each message.
    if (keeper.IsOpen()) return keeper.Open();
    Store& store = keeper.Open();
    masterVersion = store.Version("master", MasterDocument::Digest());
    assetVersion = store.Version("assets", archives.Digest());
    archives.SetVersion(assetVersion);
    Neighbours::Settle(store);
    store.ForgetLoaded();
    return store;
}

void Game::Tidy() {
    const std::lock_guard lock(oneAtATime);
    keeper.Tidy();
}

void Game::Close() {
    // Locked without a guard, for it is to stay locked: a message that came after the close would
    // open the store again through OpenStore.
    oneAtATime.lock();
    keeper.Close();
}

bool Game::MayMakeAccount() {
    const auto now = std::chrono::steady_clock::now();
    // Each account pays one minute into the future, and the debt may reach ten. From rest, ten in
    // a row bring it to now + 10 and pass; the eleventh would make it now + 11 and is refused. A
    // minute later one more fits. A refusal stores nothing, so asking again doesn't lengthen the
    // wait.
    const auto paidUntil = std::max(accountsPaidUntil, now) + FOR_EACH_FURTHER_ACCOUNT;
    if (!options.test && paidUntil > now + ACCOUNTS_AT_ONCE * FOR_EACH_FURTHER_ACCOUNT) return false;
    accountsPaidUntil = paidUntil;
    return true;
}

void Game::SetAddresses(std::string newServer, std::string newSite) {
    server = std::move(newServer);
    site = std::move(newSite);
}

// A caller that names no version is not the game but a test or a tool, and is let in.
static bool IsTooOld(const std::string& appVersion) {
    int major = 0;
    const char* end = appVersion.data() + appVersion.size();
    // Reading stops at the first dot: "0.9" gives 0 and is too old, "1.4" gives 1 and passes. Text
    // that doesn't begin with a number gives an error and passes too.
    return std::from_chars(appVersion.data(), end, major).ec == std::errc() && major < OLDEST_CLIENT;
}

Game::Reply Game::Answer(const Message& message) {
    const std::lock_guard lock(oneAtATime);
    const Calls::Entry* entry = calls.Find(message.path);
    if (!entry) return {404};

    if (IsTooOld(message.appVersion)) return {406};

    try {
        return AnswerFrom(OpenStore(), message, *entry);
    } catch (const StoreTrouble& trouble) {
        Log::Warning("The store fails at ", message.path, ": ", trouble.what());
        keeper.Drop();
        return {507, int(trouble.error)};
    } catch (const std::exception& failure) {
        Log::Warning(message.path, " fails: ", failure.what());
        keeper.Drop();
        return {500};
    }
}

Game::Reply Game::AnswerFrom(Store& store, const Message& message, const Calls::Entry& entry) {
    Session session;
    if (entry.isCrypt) {
        const auto found = store.FindSession(message.sessionId);
        if (!found) return {401, SESSION_ERROR};
        session = *found;
    }

    // The same bytes again are a resend: its reply was lost, its effects were not.
    Bytes whole(message.path.begin(), message.path.end());
    // The path is part of the digest, so equal bodies sent to two calls are not taken for a
    // resend.
    whole.insert(whole.end(), message.body.begin(), message.body.end());
    const std::string digest = HashUtil::CreateSHA256(whole);
    const std::string sessionId = entry.isCrypt ? message.sessionId : "";
    if (auto reply = store.FindReply(sessionId, digest)) return {200, 0, std::move(*reply)};

    const bool isNewAccount = message.path == "api/v1/users/create";
    const bool isMove = message.path == "api/v1/model-change/change";
    // Holds the effects and the kept reply together: a resend finds both or neither.
    Database::Transaction transaction(store.database);
    Reply reply = AnswerNew(store, message, entry, session);
    // Asked last, after a creation that worked, so failed ones use up nothing of the allowance.
    // The account just made goes with the transaction, which isn't committed.
    if (reply.status == 200 && isNewAccount && !MayMakeAccount()) reply = {429};
    if (reply.errorCode == int(StoreError::SET_BACK)) transaction.Commit();  // that it has been told
    if (reply.status != 200) {
        store.ForgetLoaded();  // half a change may be in them
        return reply;
    }
    // Kept before the commit. Of the calls without a session only the move has its reply kept; the
    // others run again when they are sent again.
    if (entry.isCrypt || isMove) store.KeepReply(sessionId, digest, reply.body);
    transaction.Commit();
    keeper.Note(isNewAccount || isMove ? StoreKeeper::Change::OF_OWNER : StoreKeeper::Change::USUAL);
    return reply;
}

// Nobody spends what they haven't.
static bool Owes(const UserData::UserData1& farm) {
    const UserData::CoreData& core = *farm.coreData;
    return core.coin < 0 || core.jewelFree < 0 || core.jewelPaid < 0 ||
           std::any_of(farm.itemList->items.begin(), farm.itemList->items.end(),
                       [](const auto& item) { return item.second < 0; });
}

Game::Reply Game::AnswerNew(Store& store, const Message& message, const Calls::Entry& entry, Session session) {
    const Bytes& iv = CryptoUtil::DefaultIv();
    const Bytes packed = entry.isCrypt ? CryptoUtil::Decrypt(message.body, session.key, iv) : message.body;
    const auto json = CompressUtil::Decompress(packed, packed.size(), MAX_REQUEST);
    if (!json) return {400};

    const auto pack = [&](const std::string& text) {
        Bytes body = CompressUtil::Compress(Bytes(text.begin(), text.end()));
        return entry.isCrypt ? CryptoUtil::Encrypt(body, session.key, iv) : std::move(body);
    };

    Call call(store, options, archives);
    call.site = site;
    call.server = server;
    call.userId = session.userId;
    call.transferCode = session.transferCode;
    // A session whose account can't be loaded is answered like an unknown session.
    if (entry.isCrypt && !(call.account = store.Load(session.userId))) return {401, SESSION_ERROR};

    const std::string text = entry.answer(call, {reinterpret_cast<const char*>(json->data()), json->size()});
    // Checked after the call has run, so one test covers whatever it spent. Nothing has been saved
    // yet, and AnswerFrom forgets the loaded accounts on a refusal.
    if (call.status == 200 && call.account && Owes(*call.account->farm)) call.Refuse(400);
    if (call.status != 200) {
        Log::Warning(message.path, " of the user ", call.userId, " is refused: ", call.status, " ", call.errorCode);
        if (call.errorMessage.empty()) return {call.status, call.errorCode};
        return {call.status, call.errorCode, pack(JsonUtil::ToJson(ResponseError{call.errorMessage}))};
    }
    if (call.account && call.now) Waits::NoteClock(*call.account->own, call.now, message.deviceTime);
    store.SaveLoaded(call.userId);
    return {200, 0, pack(text)};
}

}  // namespace Olvo::Server
