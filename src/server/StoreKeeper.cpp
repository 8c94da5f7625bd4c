#include "server/StoreKeeper.h"

#include <algorithm>
#include <ctime>

#include "base/Log.h"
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

// Other files show that there was one.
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

// A journal that is left by a kill ends at its first wrong byte, and nobody would know what stood behind it.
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

std::vector<Files::Path> StoreKeeper::Copies() const {
    std::vector<Files::Path> copies;
    std::error_code failure;
    for (std::filesystem::directory_iterator at(folder / "copies", failure), end; at != end; at.increment(failure))
        if (at->path().filename().string().starts_with("accounts-") && at->path().extension() == ".db")
            copies.push_back(at->path());
    // By the time of writing rather than by name, which follows the time zone.
    std::ranges::sort(copies, std::greater(), [&](const Files::Path& copy) {
        return std::pair(std::filesystem::last_write_time(copy, failure), copy);
    });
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
