#pragma once
// Looks after the store's folder:
//
//     accounts.db                       all farms; whole by itself before each answer
//     copies/accounts-2026-12-24.db     as it was last on each of the last seven days of play
//     accounts.db.damaged               never overwritten, never removed

#include <chrono>
#include <optional>
#include <vector>

#include "base/Files.h"
#include "server/Store.h"

namespace Olvo::Server {

class StoreKeeper {
public:
    enum class Change { USUAL, OF_OWNER };  // a new secret gets into a copy soon

    explicit StoreKeeper(Files::Path folder) : folder(std::move(folder)) {}

    Store& Open();  // examined, and mended if need be; throws StoreTrouble
    bool IsOpen() const { return store.has_value(); }
    void Drop() { store.reset(); }  // after trouble: the next Open examines it again

    void Note(Change change);  // after its commit, before its answer
    void Tidy();               // now and then
    void Close();

private:
    using Time = std::chrono::steady_clock;

    Files::Path Path() const { return folder / "accounts.db"; }
    std::vector<Files::Path> Copies() const;  // the latest first
    bool HasVanished() const;
    bool OpenIfSound();
    void Copy();

    Files::Path folder;
    std::optional<Files::FolderLock> lock;
    std::optional<Store> store;
    bool isFolded = false, isCopied = true;
    Time::time_point changedAt, copyDue;
};

}  // namespace Olvo::Server
