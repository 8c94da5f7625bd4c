#include "server/StoreKeeper.h"

#include <algorithm>
#include <ctime>

#include "base/Log.h"
#include "base/TextOf.h"
#include "server/StoreRescue.h"

namespace Olvo::Server {

static constexpr std::chrono::milliseconds QUIET(500);  // nobody is kept waiting in the middle of a login
static constexpr std::chrono::minutes BETWEEN_COPIES(5);
static constexpr size_t DAYS_KEPT = 7;

Store& StoreKeeper::Open() {
    if (store) return *store;
    Files::MakeFolder(folder);
    if (lock.emplace(folder).IsHeldByAnother()) throw StoreTrouble(StoreError::IN_USE, "another server has it");
    FinishRescue(Path());
    if (!HasVanished() && OpenIfSound()) return *store;
    RescueStore(Path(), Copies());
    return store.emplace(Path());
}

// The store is missing or empty, but its journal or a copy shows that there was one.
bool StoreKeeper::HasVanished() const {
    std::error_code failure;
    if (std::filesystem::file_size(Path(), failure) > 0 && !failure) return false;
    return std::filesystem::is_directory(Path(), failure) || Files::Exists(Path().string() + "-wal") ||
           !Copies().empty();
}

bool StoreKeeper::OpenIfSound() {
    try {
        Store::Examine(store.emplace(Path()).database);
        const Database::Transaction trial(store->database);  // taken back: can it be written?
        store->database.Execute("PRAGMA user_version = 0");
        return true;
    } catch (const StoreTrouble& trouble) {
        store.reset();
        if (trouble.error != StoreError::DAMAGED) throw;
        Log::Warning("The store is damaged: ", trouble.what());
        return false;
    }
}

// A checkpoint after each commit: SQLite drops a write-ahead log from its first damaged byte on without an error, so
// after a kill one bad byte there would lose later commits unnoticed.
void StoreKeeper::Note(Change change) {
    isFolded = Files::IsSyncing() && store->database.Fold();
    isCopied = false;
    changedAt = Time::now();
    if (change == Change::OF_OWNER) copyDue = changedAt;
}

void StoreKeeper::Tidy() {
    if (!store || Time::now() < changedAt + QUIET) return;
    if (!isFolded) isFolded = store->database.Fold();
    if (!isCopied && Time::now() >= copyDue) Copy();
}

void StoreKeeper::Close() {
    if (store && !isCopied) Copy();
    store.reset();
    lock.reset();
}

static int64_t ReadNumber(Database& database) {
    Statement row = database.Prepare("PRAGMA user_version");
    return row.Next() ? row.Int(0) : 0;
}

// Copies are numbered, because names and file times follow a clock that may have been wrong. Older ones have no number.
static int64_t NumberOf(const Files::Path& copy) {
    try {
        Database database(copy, Database::Access::READ);
        return ReadNumber(database);
    } catch (const StoreTrouble&) {
        return 0;
    }
}

std::vector<Files::Path> StoreKeeper::Copies() const {
    std::vector<std::pair<int64_t, Files::Path>> found;
    std::error_code failure;
    for (std::filesystem::directory_iterator at(folder / "copies", failure), end; at != end; at.increment(failure))
        if (at->path().filename().string().starts_with("accounts-") && at->path().extension() == ".db")
            found.emplace_back(NumberOf(at->path()), at->path());
    std::ranges::sort(found, std::greater());
    std::vector<Files::Path> copies;
    for (const auto& [number, path] : found) copies.push_back(path);
    return copies;
}

static std::string NameOfTodaysCopy() {
    const std::time_t now = std::time(nullptr);
    std::tm day{};
    char name[40];
    std::strftime(name, sizeof name, "accounts-%F.db", localtime_r(&now, &day));
    return name;
}

// Only a sound copy takes the place of an earlier one.
void StoreKeeper::Copy() {
    if (!Files::IsSyncing()) return;
    copyDue = Time::now() + BETWEEN_COPIES;
    Files::MakeFolder(folder / "copies");
    const Files::Path fresh = folder / "copies/new", todays = folder / "copies" / NameOfTodaysCopy();
    Database::Remove(fresh);
    try {
        const std::vector<Files::Path> earlier = Copies();
        const int64_t latest = std::max(ReadNumber(store->database), earlier.empty() ? 0 : NumberOf(earlier[0]));
        store->database.Execute(TextOf("PRAGMA user_version = ", latest + 1).c_str());
        isFolded = false;
        store->database.Prepare("VACUUM INTO ?").Bind(fresh.string()).Run();
        Database copy(fresh, Database::Access::READ);
        Store::Examine(copy);
        isCopied = Files::Replace(todays, fresh);
    } catch (const StoreTrouble& trouble) {
        Log::Warning("No copy of the store: ", trouble.what());
    }
    Database::Remove(fresh);
    const std::vector<Files::Path> copies = Copies();
    for (size_t i = DAYS_KEPT; isCopied && i < copies.size(); i++)
        if (copies[i] != todays) Database::Remove(copies[i]);
}

}  // namespace Olvo::Server
