/*
 * Keeps accounts, sessions, replies and follows in one SQLite database. Load checks and parses an
 * account once and shares the object; SaveLoaded later writes the columns whose text has changed
 * and renews the seal. Sessions and replies are found by digests and unlocked with the secrets
 * that the caller brings. Apart from the constructor, no method here opens a transaction, so
 * changes that must stand or fall together need one around the calls.
 */
#include "server/Store.h"

#include "base/CryptoUtil.h"
#include "base/HashUtil.h"
#include "base/Json.h"
#include "base/Letters.h"
#include "base/TextOf.h"
#include "server/StoredAccount.h"

namespace Olvo::Server {

static constexpr int SESSIONS_KEPT = 4;  // the newest and the three before it
// Also the place where the transfer code begins in the locked bytes of a session. Another size
// would split the sessions already stored at the wrong byte.
static constexpr size_t SESSION_KEY_SIZE = 16;

// Runs at each opening, so every statement must bear repetition. Existing tables are not altered
// by it, yet Examine compares their columns with these: a changed column makes older databases
// count as damaged unless they are converted first. AUTOINCREMENT never reuses a number, so the
// order of sessions holds after deletions.
static const char* const SCHEMA = R"(
    CREATE TABLE IF NOT EXISTS accounts(userId INTEGER PRIMARY KEY, uuid TEXT NOT NULL,
        farm TEXT NOT NULL, offers TEXT NOT NULL, inbox TEXT NOT NULL, own TEXT NOT NULL);
    CREATE TABLE IF NOT EXISTS seals(userId INTEGER PRIMARY KEY, seal INTEGER NOT NULL);
    CREATE TABLE IF NOT EXISTS setBackFrom(userId INTEGER PRIMARY KEY, wreck TEXT NOT NULL);
    CREATE TABLE IF NOT EXISTS resident(userId INTEGER PRIMARY KEY);
    CREATE TABLE IF NOT EXISTS sessions(number INTEGER PRIMARY KEY AUTOINCREMENT, id TEXT UNIQUE NOT NULL,
        userId INTEGER NOT NULL, key BLOB NOT NULL);
    CREATE INDEX IF NOT EXISTS sessionsOfUser ON sessions(userId, number);
    CREATE TABLE IF NOT EXISTS replies(sessionId TEXT NOT NULL, request TEXT NOT NULL, reply BLOB NOT NULL,
        PRIMARY KEY(sessionId, request)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS follows(userId INTEGER NOT NULL, followedId INTEGER NOT NULL, at INTEGER NOT NULL,
        PRIMARY KEY(userId, followedId)) WITHOUT ROWID;
    CREATE INDEX IF NOT EXISTS followers ON follows(followedId, at);
    CREATE TABLE IF NOT EXISTS versions(what TEXT PRIMARY KEY, version INTEGER NOT NULL, digest TEXT NOT NULL);
)";

Store::Store(const std::string& path) : database(path) {
    Database::Transaction transaction(database);
    database.Execute(SCHEMA);
    transaction.Commit();
}

[[noreturn]] static void FailDamaged(const std::string& what) { throw StoreTrouble(StoreError::DAMAGED, what); }

// An account without a seal passes, but a seal without its account means that a row was lost, and
// throws. Nullopt is left for ids that have neither.
static std::optional<StoredAccount> ReadWhole(Database& database, int32_t userId) {
    std::optional<StoredAccount> stored = StoredAccount::Read(database, userId);
    const std::optional<int64_t> seal = StoredAccount::ReadSeal(database, userId);
    if (seal && (!stored || stored->Seal() != *seal))
        FailDamaged(TextOf("the seal of the account ", userId, " is broken"));
    return stored;
}

// A missing account counts as damage here too, so a caller that allows for one has to test before,
// as Load does.
static std::shared_ptr<Account> ParseWhole(const std::optional<StoredAccount>& stored) {
    const std::shared_ptr<Account> account = stored ? stored->Parse() : nullptr;
    if (!account) FailDamaged("an account can't be read");
    return account;
}

// Joins name, type and place in the primary key of each column; versions gives
// whatTEXT1,versionINTEGER0,digestTEXT0. The aggregate yields a row even for a table that doesn't
// exist.
static std::string ColumnsOf(Database& database, const std::string& table) {
    Statement row = database.Prepare("SELECT group_concat(name || type || pk) FROM pragma_table_info(?)").Bind(table);
    row.Next();
    return row.Text(0);
}

void Store::Examine(Database& database) {
    Statement verdict = database.Prepare("PRAGMA integrity_check(1)");
    if (!verdict.Next() || verdict.Text(0) != "ok") FailDamaged(verdict.Text(0));
    // An empty store in memory tells which tables and columns to expect, so SCHEMA stays the only
    // list of them. Further tables in the examined database are not compared.
    Store model(":memory:");
    for (const std::string& table : model.database.Tables())
        if (ColumnsOf(database, table) != ColumnsOf(model.database, table)) FailDamaged("the columns of " + table);
    // The seals are included to find accounts whose row is gone; ReadWhole throws at those.
    Statement users = database.Prepare("SELECT userId FROM accounts UNION SELECT userId FROM seals");
    while (users.Next()) ParseWhole(ReadWhole(database, int32_t(users.Int(0))));
}

int32_t Store::NextUserId() {
    // Without accounts MAX is NULL, and so is NULL + 1, which makes FIRST_USER_ID the first id.
    // After 100000007 comes 100000008.
    Statement row = database.Prepare("SELECT COALESCE(MAX(userId) + 1, ?) FROM accounts").Bind(FIRST_USER_ID);
    row.Next();
    return int32_t(row.Int(0));
}

// Who reads the store or a copy of it learns no secret. They are random, so a plain digest will do.
static constexpr std::string_view DIGEST_MARK = "sha256:";
// The mark lets IsOwner tell a digest from a secret that was stored as it is.
static std::string DigestOf(std::string_view uuid) {
    return uuid.empty() ? "" : TextOf(DIGEST_MARK, HashUtil::CreateSHA256(uuid));
}

// What has to be read again is enciphered with a secret that its reader brings. Each secret locks one text.
static Bytes KeyOf(std::string_view secret) { return HashUtil::BytesOfSHA256(TextOf("key:", secret)); }
// KeyOf puts a prefix before the secret so that the key differs from the digest stored in the same
// row. Without it, that digest would give away the key.
static Bytes Lock(const Bytes& text, std::string_view secret) {
    return CryptoUtil::Encrypt(text, KeyOf(secret), Bytes(16));
}
static Bytes Unlock(const Bytes& text, std::string_view secret) {
    return CryptoUtil::Decrypt(text, KeyOf(secret), Bytes(16));
}

// The row must exist before Save, which only updates columns and reads the owner back for the
// seal. The account doesn't enter `loaded`, so a later Load parses an object of its own.
void Store::Add(Account& account, const std::string& uuid) {
    database.Prepare("INSERT INTO accounts VALUES(?, ?, '', '', '', '')").Bind(account.userId, DigestOf(uuid)).Run();
    Save(account);
}

// Sharing one object keeps two users of an account from overwriting each other's changes. A
// missing account is not remembered, so the next call looks again.
std::shared_ptr<Account> Store::Load(int32_t userId) {
    if (const auto found = loaded.find(userId); found != loaded.end()) return found->second;
    const std::optional<StoredAccount> stored = ReadWhole(database, userId);
    if (!stored) return nullptr;
    const std::shared_ptr<Account> account = ParseWhole(stored);
    return loaded[userId] = account;
}

void Store::SaveLoaded(int32_t keep) {
    for (const auto& [userId, account] : loaded) Save(*account);
    // Erased only after all are saved. When `keep` is not among them, the map ends up empty.
    std::erase_if(loaded, [keep](const auto& entry) { return entry.first != keep; });
}

// Drops unsaved changes. After a rollback this is needed, because the known texts would otherwise
// claim contents that the database no longer has, and Save would skip those columns.
void Store::ForgetLoaded() { loaded.clear(); }

void Store::Save(Account& account) {
    bool isChanged = false;
    // SQL can't bind a column name, so it is put into the text, from the fixed names below. The
    // known text changes only after the update has run; if that throws, a later Save tries again.
    const auto save = [&](const char* column, std::string& known, std::string text) {
        if (text == known) return;
        database.Prepare(TextOf("UPDATE accounts SET ", column, " = ? WHERE userId = ?"))
            .Bind(text, account.userId)
            .Run();
        known = std::move(text);
        isChanged = true;
    };
    save("farm", account.farmText, JsonUtil::ToJson(*account.farm));
    save("offers", account.offersText, JsonUtil::ToJson(*account.offers));
    save("inbox", account.inboxText, JsonUtil::ToJson(*account.inbox));
    save("own", account.ownText, JsonUtil::ToJson(*account.own));
    if (!isChanged) return;
    // The seal is made from a whole StoredAccount, and the owner is not among the texts saved
    // above, so it comes from the row.
    Statement owner = database.Prepare("SELECT uuid FROM accounts WHERE userId = ?").Bind(account.userId);
    owner.Next();
    StoredAccount{account.userId,     owner.Text(0),     account.farmText,
                  account.offersText, account.inboxText, account.ownText}
        .WriteSeal(database);
}

bool Store::IsOwner(int32_t userId, std::string_view uuid) {
    const std::optional<StoredAccount> stored = ReadWhole(database, userId);
    if (!stored || uuid.empty()) return false;
    // A marked value is settled here, before the plain comparison. Otherwise the stored digest
    // itself would pass as the secret.
    if (stored->uuid.starts_with(DIGEST_MARK)) return stored->uuid == DigestOf(uuid);
    if (stored->uuid != uuid) return false;
    SetOwner(userId, uuid);  // an older store has the secret itself
    return true;
}

// Changes the stored row and leaves a loaded account as it is. Damage throws in ReadWhole before
// anything is written, and an unknown id changes nothing.
void Store::SetOwner(int32_t userId, std::string_view uuid) {
    std::optional<StoredAccount> stored = ReadWhole(database, userId);
    if (!stored) return;
    stored->uuid = DigestOf(uuid);
    stored->Write(database);
}

void Store::NoteSetBack(int32_t userId, const std::string& wreck) {
    // The first note stays until TakeSetBack removes it; later ones are ignored.
    database.Prepare("INSERT OR IGNORE INTO setBackFrom VALUES(?, ?)").Bind(userId, wreck).Run();
}

std::optional<std::string> Store::TakeSetBack(int32_t userId) {
    // Reads and removes the note in one statement, so it is handed out once. A row with an empty
    // name still returns a value, unlike no row.
    Statement taken = database.Prepare("DELETE FROM setBackFrom WHERE userId = ? RETURNING wreck").Bind(userId);
    if (!taken.Next()) return std::nullopt;
    return taken.Text(0);
}

int32_t Store::GetResident() {
    // The join leaves out a resident whose account no longer exists, which then counts as 0.
    Statement row = database.Prepare("SELECT userId FROM resident JOIN accounts USING(userId)");
    return row.Next() ? int32_t(row.Int(0)) : 0;
}

void Store::SetResident(int32_t userId) {
    // Removing all others first keeps at most one row. With 0 this empties the table, and nothing
    // is inserted.
    database.Prepare("DELETE FROM resident WHERE userId != ?").Bind(userId).Run();
    if (userId) database.Prepare("INSERT OR IGNORE INTO resident VALUES(?)").Bind(userId).Run();
}

std::optional<Session> Store::FindSession(const std::string& sessionId) {
    Statement row = database.Prepare("SELECT userId, key FROM sessions WHERE id = ?").Bind(DigestOf(sessionId));
    if (!row.Next()) return std::nullopt;
    const Bytes secrets = Unlock(row.Blob(1), sessionId);
    // The first 16 bytes are the key and the rest is the transfer code: 20 bytes leave a code of
    // 4. With fewer than 16 the iterator below would run past the end.
    if (secrets.size() < SESSION_KEY_SIZE) return std::nullopt;
    const auto endOfKey = secrets.begin() + SESSION_KEY_SIZE;
    return Session{int32_t(row.Int(0)), Bytes(secrets.begin(), endOfKey), std::string(endOfKey, secrets.end())};
}

SessionData Store::RenewSession(int32_t userId, const std::string& transferCode) {
    SessionData session;
    session.cryptoKey = CryptoUtil::RandomBytes(SESSION_KEY_SIZE);
    session.sessionId = Letters::Hex(CryptoUtil::RandomBytes(16));
    Bytes secrets = session.cryptoKey;
    secrets.insert(secrets.end(), transferCode.begin(), transferCode.end());
    database.Prepare("INSERT INTO sessions(id, userId, key) VALUES(?, ?, ?)")
        .Bind(DigestOf(session.sessionId), userId, Lock(secrets, session.sessionId))
        .Run();
    // SQLite takes OFFSET only after a LIMIT, and -1 means no limit. The session just added counts
    // among the four that are skipped, so a fifth ends the oldest.
    Statement old = database.Prepare("SELECT id FROM sessions WHERE userId = ? ORDER BY number DESC LIMIT -1 OFFSET ?")
                        .Bind(userId, SESSIONS_KEPT);
    // The ids are collected first, so that nothing is deleted from the table while the query still
    // reads it. They are digests already and must not be hashed again.
    std::vector<std::string> ended;
    while (old.Next()) ended.push_back(old.Text(0));
    for (const std::string& id : ended) {
        database.Prepare("DELETE FROM replies WHERE sessionId = ?").Bind(id).Run();
        database.Prepare("DELETE FROM sessions WHERE id = ?").Bind(id).Run();
    }
    return session;
}

void Store::EndSessions(int32_t userId) {
    // The replies go first, since they are found through the session rows that the next statement
    // deletes.
    database.Prepare("DELETE FROM replies WHERE sessionId IN (SELECT id FROM sessions WHERE userId = ?)")
        .Bind(userId)
        .Run();
    database.Prepare("DELETE FROM sessions WHERE userId = ?").Bind(userId).Run();
}

std::optional<Bytes> Store::FindReply(const std::string& sessionId, const std::string& request) {
    Statement row = database.Prepare("SELECT reply FROM replies WHERE sessionId = ? AND request = ?")
                        .Bind(DigestOf(sessionId), DigestOf(request));
    if (!row.Next()) return std::nullopt;
    // The secret must be joined in the same order as in KeepReply, or the reply can't be unlocked.
    return Unlock(row.Blob(0), sessionId + request);
}

void Store::KeepReply(const std::string& sessionId, const std::string& request, const Bytes& reply) {
    database.Prepare("INSERT OR REPLACE INTO replies VALUES(?, ?, ?)")
        .Bind(DigestOf(sessionId), DigestOf(request), Lock(reply, sessionId + request))
        .Run();
}

void Store::ForgetRepliesWithoutSession() { database.Execute("DELETE FROM replies WHERE sessionId = ''"); }

void Store::Follow(int32_t userId, int32_t followedId, int64_t at) {
    // Following someone again replaces the time, which moves them to the front of the lists.
    database.Prepare("INSERT OR REPLACE INTO follows VALUES(?, ?, ?)").Bind(userId, followedId, at).Run();
}

void Store::Unfollow(int32_t userId, int32_t followedId) {
    database.Prepare("DELETE FROM follows WHERE userId = ? AND followedId = ?").Bind(userId, followedId).Run();
}

static List<int32_t> Ids(Statement rows) {
    auto ids = List<int32_t>::Empty();
    while (rows.Next()) ids.push_back(int32_t(rows.Int(0)));
    return ids;
}

List<int32_t> Store::GetFollowed(int32_t userId) {
    return Ids(database.Prepare("SELECT followedId FROM follows WHERE userId = ? ORDER BY at DESC").Bind(userId));
}

List<int32_t> Store::GetFollowers(int32_t userId) {
    return Ids(database.Prepare("SELECT userId FROM follows WHERE followedId = ? ORDER BY at DESC").Bind(userId));
}

// The first digest gets 1, and each different one the next number. Only the latest is remembered,
// so going from A to B and back to A gives 1, 2 and 3.
int32_t Store::Version(const char* what, const std::string& digest) {
    int32_t version = 1;
    {
        // The inner block ends this query before the same table is written.
        Statement row = database.Prepare("SELECT version, digest FROM versions WHERE what = ?").Bind(what);
        if (row.Next()) {
            if (row.Text(1) == digest) return int32_t(row.Int(0));
            version = int32_t(row.Int(0)) + 1;
        }
    }
    database.Prepare("INSERT OR REPLACE INTO versions VALUES(?, ?, ?)").Bind(what, version, digest).Run();
    return version;
}

}  // namespace Olvo::Server
