#pragma once
// The server's database: accounts, sessions, who follows whom, and the replies that may be asked for again. One file,
// so that the effects of a message and its reply are committed together or not at all.

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "rules/net/SessionResponse.h"
#include "server/Account.h"
#include "server/Database.h"

namespace Olvo::Server {

struct Session {
    int32_t userId = 0;
    Bytes key;
    std::string transferCode;  // only the login sees the secret that it follows from
};

class Store {
public:
    explicit Store(const std::string& path);

    static void Examine(Database& database);  // reads all of it, and throws at what is damaged

    Database database;

    // Accounts. Ids have nine digits.
    static constexpr int32_t FIRST_USER_ID = 100000000;
    static bool IsUserId(int64_t number) { return number >= FIRST_USER_ID && number < 10 * FIRST_USER_ID - 1; }
    int32_t NextUserId();
    void Add(Account& account, const std::string& uuid);

    // Null when there is none. Who asks twice during a message gets the same account.
    std::shared_ptr<Account> Load(int32_t userId);
    void SaveLoaded(int32_t keep);  // and forgets all but one, who will soon write again
    void ForgetLoaded();
    bool IsOwner(int32_t userId, std::string_view uuid);
    void SetOwner(int32_t userId, std::string_view uuid);

    // Accounts that a rescue took from a copy, until their owners are told.
    void NoteSetBack(int32_t userId, const std::string& wreck);  // the name of that file; empty: there was none
    std::optional<std::string> TakeSetBack(int32_t userId);

    // The account of the game that this store lies beside; 0: none.
    int32_t GetResident();
    void SetResident(int32_t userId);

    // Sessions. A client may have dropped a reply, so the last ones of a user go on working.
    // Of an id only the digest is kept, and the rest of its session can be read only with the id.
    std::optional<Session> FindSession(const std::string& sessionId);
    SessionData RenewSession(int32_t userId, const std::string& transferCode);
    void EndSessions(int32_t userId);

    // Replies by the session and the digest of their request, without which they can't be read.
    std::optional<Bytes> FindReply(const std::string& sessionId, const std::string& request);
    void KeepReply(const std::string& sessionId, const std::string& request, const Bytes& reply);
    void ForgetRepliesWithoutSession();

    // Who follows whom, the latest first.
    void Follow(int32_t userId, int32_t followedId, int64_t at);
    void Unfollow(int32_t userId, int32_t followedId);
    List<int32_t> GetFollowed(int32_t userId);
    List<int32_t> GetFollowers(int32_t userId);

    // A number that rises whenever `digest` changes, and stays while it does not.
    int32_t Version(const char* what, const std::string& digest);

private:
    void Save(Account& account);
    std::map<int32_t, std::shared_ptr<Account>> loaded;
};

}  // namespace Olvo::Server
