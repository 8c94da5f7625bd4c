/*
 * Rebuilds a store from whatever can still be read of the damaged file and its copies. Each source
 * is opened as a Wreck, the damaged one first, and Gather writes the accounts and then the other
 * tables into a fresh store within one transaction. That store grows under the name .new and
 * becomes .mended once it is complete; then the damaged file is moved aside and the mended one
 * takes its place. The .mended file is the mark between the two halves: while it exists, the
 * gathering is done and only the swap remains, so FinishRescue can be run again after a cut.
 */
#include "server/StoreRescue.h"

#include <set>

#include "base/Log.h"
#include "server/Store.h"
#include "server/StoredAccount.h"

namespace Olvo::Server {

namespace {

// False when it runs into damage. Other trouble ends the rescue: that passes, and nothing is given up for it.
template <class Reading>
bool Attempt(const Reading& read) {
    try {
        read();
        return true;
    } catch (const StoreTrouble& trouble) {
        if (trouble.error != StoreError::DAMAGED) throw;
        return false;
    }
}

// What one source still holds for one user. An empty part means either that there is no such row
// or that reading it ran into damage; the two look alike here.
struct Remains {
    std::optional<StoredAccount> account;
    std::optional<int64_t> seal;

    bool IsReadable() const { return account && account->Parse(); }
    // With no seal to compare, parsing alone decides.
    bool IsWhole() const { return IsReadable() && (!seal || *seal == account->Seal()); }
    // The seal can match even when the row itself is lost, so an equal copy is still known as the
    // latest state. A missing seal matches nothing, and then the row's own sum is compared.
    bool Were(const StoredAccount& other) const {
        return seal == other.Seal() || (account && account->Seal() == other.Seal());
    }
};

// A file to take from. Any of its parts may be damaged, or all.
class Wreck {
public:
    // A path that is no regular file, or one too damaged to open, leaves the database null. The
    // other methods then find nothing instead of failing.
    explicit Wreck(const Files::Path& path) {
        std::error_code failure;
        if (!std::filesystem::is_regular_file(path, failure)) return;
        Attempt([&] { database = std::make_unique<Database>(path, Database::Access::READ); });
        if (database) Attempt([&] { database->Execute("PRAGMA writable_schema = ON"); });  // skips a broken table
    }

    void ListUsers(std::set<int32_t>& userIds) const {
        if (!database) return;
        // With ids 1 to 9 and damage at 5, the ascending pass yields 1 to 4 and the descending one
        // 9 to 6. Ids found before the damage stay in the set, which also absorbs those met twice.
        for (const char* order : {"ASC", "DESC"})  // up to the damage from both ends
            Attempt([&] {
                Statement rows = database->Prepare(TextOf("SELECT userId FROM accounts ORDER BY userId ", order));
                while (rows.Next())
                    if (Store::IsUserId(rows.Int(0))) userIds.insert(int32_t(rows.Int(0)));
            });
    }

    Remains Find(int32_t userId) const {
        Remains remains;
        if (!database) return remains;
        // Two attempts, so that damage in one table doesn't cost what the other still has.
        Attempt([&] { remains.account = StoredAccount::Read(*database, userId); });
        Attempt([&] { remains.seal = StoredAccount::ReadSeal(*database, userId); });
        return remains;
    }

    bool CopyTable(const std::string& table, Database& into) const {  // false: not all of it
        // Rows copied before the damage stay, even when the answer is false. The next source then
        // fills the gaps, and OR IGNORE lets the row that came first win where keys clash.
        return database && Attempt([&] {
                   Statement rows = database->Prepare("SELECT * FROM " + table);
                   std::string places = "?";
                   // One place for each column of the source: three columns give "?, ?, ?".
                   for (int i = 1; i < rows.Columns(); i++) places += ", ?";
                   const std::string insert = TextOf("INSERT OR IGNORE INTO ", table, " VALUES(", places, ")");
                   while (rows.Next()) into.Prepare(insert).BindRow(rows).Run();
               });
    }

private:
    std::unique_ptr<Database> database;
};

// The first wreck is the damaged store itself.
void RescueAccount(int32_t userId, const std::vector<Wreck>& wrecks, const std::string& keptAs, Store& into) {
    const Remains latest = wrecks.front().Find(userId);
    for (const Wreck& wreck : wrecks) {
        const Remains found = wreck.Find(userId);
        // The first whole version wins, so the order of the wrecks is the order of preference.
        if (!found.IsWhole()) continue;
        found.account->Write(into.database);
        if (!latest.Were(*found.account)) into.NoteSetBack(userId, keptAs);
        return;
    }
    // Reached when no source has a whole version. A latest row that still parses is written with a
    // newly computed seal, so it counts as whole from then on.
    if (!latest.IsReadable()) return Log::Warning("The account ", userId, " can't be rescued");
    latest.account->Write(into.database);  // a wrong letter somewhere is better than no farm
    into.NoteSetBack(userId, keptAs);
}

void Gather(const std::vector<Wreck>& wrecks, const std::string& keptAs, Store& into) {
    Database::Transaction transaction(into.database);
    std::set<int32_t> userIds;
    for (const Wreck& wreck : wrecks) wreck.ListUsers(userIds);
    for (const int32_t userId : userIds) RescueAccount(userId, wrecks, keptAs, into);

    // RescueAccount has already written the first two, choosing row by row; sessions and replies
    // aren't carried over.
    static const std::set<std::string> NOT_COPIED = {"accounts", "seals", "sessions", "replies"};
    // The names come from the fresh store, so a table that only a wreck has is left behind.
    for (const std::string& table : into.database.Tables()) {
        if (NOT_COPIED.contains(table)) continue;
        for (const Wreck& wreck : wrecks)
            if (wreck.CopyTable(table, into.database)) break;
    }
    transaction.Commit();
}

// RescueStore notes this name before the move and SetStoreAside works it out again, so the two
// agree only while no other file takes it in between.
Files::Path AsideOf(const Files::Path& damaged) { return Files::FreeName(damaged, ".damaged"); }

void SetStoreAside(const Files::Path& damaged) {
    const Files::Path aside = AsideOf(damaged);
    std::error_code failure;
    // SQLite's write-ahead log can hold changes that the main file lacks, so it is kept along with
    // it. A file that isn't there is skipped, which lets a swap that was cut off be repeated.
    for (const char* ending : {"", "-wal"}) {
        const Files::Path file = damaged.string() + ending;
        if (!Files::Exists(file)) continue;
        std::filesystem::rename(file, Files::FreeName(aside, ending), failure);
        if (failure) throw StoreTrouble(StoreError::NO_ROOM, "it can't be set aside: " + failure.message());
    }
    Database::Remove(damaged);
    Log::Warning("The store is mended; what was left of it is kept as ", aside.string());
}

Files::Path MendedOf(const Files::Path& damaged) { return damaged.string() + ".mended"; }

}  // namespace

void RescueStore(const Files::Path& damaged, const std::vector<Files::Path>& copies) {
    const Files::Path fresh = damaged.string() + ".new";
    // A .new file left by an earlier rescue may be incomplete, so each rescue starts from nothing.
    Database::Remove(fresh);
    {
        // The block ends before the renaming, so that the wrecks and the new store are closed by
        // then.
        std::vector<Wreck> wrecks;
        wrecks.emplace_back(damaged);
        for (const Files::Path& copy : copies) wrecks.emplace_back(copy);
        Store store(fresh);
        Gather(wrecks, Files::Exists(damaged) ? AsideOf(damaged).filename() : "", store);
        // Only the one file is renamed below, so folding has to succeed first.
        if (!store.database.Fold()) throw StoreTrouble(StoreError::NO_ROOM, "the mended store can't be written");
    }
    if (!Files::Replace(MendedOf(damaged), fresh))
        throw StoreTrouble(StoreError::NO_ROOM, "the mended store can't be written");
    FinishRescue(damaged);
}

void FinishRescue(const Files::Path& damaged) {
    if (!Files::Exists(MendedOf(damaged))) return;
    // The damaged file must leave its name before the mended one can take it. If the run is cut
    // off between the two, .mended is still there and the next call goes on from it.
    SetStoreAside(damaged);
    if (!Files::Replace(damaged, MendedOf(damaged)))
        throw StoreTrouble(StoreError::NO_ROOM, "the mended store can't be placed");
}

}  // namespace Olvo::Server
