#include <gtest/gtest.h>
#include <sqlite3.h>
#include <sys/stat.h>
#include <sys/syscall.h>

#include <fstream>
#include <functional>
#include <utility>

#include "base/Files.h"
#include "base/TextOf.h"
#include "server/StoreKeeper.h"
#include "server/StoredAccount.h"
#include "tests/base/TestFolder.h"

// Where a test keeps what a power cut would leave: each file as it was when it was last synced.
static std::filesystem::path syncedFolder;

extern "C" int fdatasync(int file) {
    if (syncedFolder.empty()) return int(syscall(SYS_fdatasync, file));
    const std::filesystem::path path = std::filesystem::read_symlink("/proc/self/fd/" + std::to_string(file));
    if (std::filesystem::is_directory(path)) {
        for (const auto& kept : std::filesystem::directory_iterator(syncedFolder))
            if (!std::filesystem::exists(path / kept.path().filename())) std::filesystem::remove(kept);
    } else {
        std::filesystem::copy_file(path, syncedFolder / path.filename(),
                                   std::filesystem::copy_options::overwrite_existing);
    }
    return 0;
}

namespace Olvo::Server {

class StoreKeeperTest : public testing::Test {
protected:
    static constexpr int32_t ANN = Store::FIRST_USER_ID, BOB = ANN + 1;

    StoreKeeperTest() { Files::SetSyncing(true); }

    TestFolder root;
    std::filesystem::path folder = root.path / "server", file = folder / "accounts.db";

    static void Add(Store& store, int32_t userId, int coin) {
        const std::string farm = TextOf(R"({"coreData":{"coin":)", coin, "}}");
        StoredAccount{userId, TextOf("secret of ", userId), farm, "{}", "{}", "{}"}.Write(store.database);
    }

    // -1: its owner doesn't get in.
    static int CoinOf(Store& store, int32_t userId) {
        return store.IsOwner(userId, TextOf("secret of ", userId)) ? store.Load(userId)->farm->coreData->coin : -1;
    }

    void PlayAnEvening(int coinOfAnn = 1111) {
        StoreKeeper keeper(folder);
        Add(keeper.Open(), ANN, coinOfAnn);
        Add(keeper.Open(), BOB, 2222);
        keeper.Open().Follow(ANN, BOB, 1);
        keeper.Note(StoreKeeper::Change::USUAL);
        keeper.Close();
    }

    void EarnWithoutACopy() {
        StoreKeeper keeper(folder);
        Add(keeper.Open(), ANN, 3333);
        Add(keeper.Open(), BOB, 4444);
    }

    void Put(const std::string& content) { std::ofstream(file, std::ios::binary) << content; }
};

TEST_F(StoreKeeperTest, WhatIsCommittedOutlivesAPowerCut) {
    Files::MakeFolder(syncedFolder = root.path / "synced");
    StoreKeeper keeper(folder);
    Database::Transaction transaction(keeper.Open().database);
    Add(keeper.Open(), ANN, 1111);
    transaction.Commit();
    StoreKeeper afterwards(std::exchange(syncedFolder, {}));
    EXPECT_EQ(CoinOf(afterwards.Open(), ANN), 1111);
}

TEST_F(StoreKeeperTest, NoFlippedByteCostsAFarm) {
    PlayAnEvening();
    Files::SetSyncing(false);
    const std::string whole = *Files::Read(file);
    int mended = 0;
    for (size_t at = 0, seen = 0; at < whole.size(); at++) {
        const bool isInHead = at < 100;
        if (!isInHead && (whole[at] == 0 || seen++ % 11 != 0)) continue;
        std::string damaged = whole;
        damaged[at] ^= char(1 << at % 8);
        Put(damaged);
        StoreKeeper keeper(folder);
        Store& store = keeper.Open();
        ASSERT_EQ(CoinOf(store, ANN), 1111) << at;
        ASSERT_EQ(CoinOf(store, BOB), 2222) << at;
        ASSERT_TRUE(store.FindSession(store.RenewSession(ANN, "").sessionId)) << at;
        mended += std::filesystem::remove(folder / "accounts.db.damaged");
    }
    EXPECT_GT(mended, 50);
}

TEST_F(StoreKeeperTest, OnlyTheDamagedAccountIsSetBackAndNoWreckIsOverwritten) {
    PlayAnEvening();
    for (const char* aside : {"accounts.db.damaged", "accounts.db.damaged-2"}) {
        EarnWithoutACopy();
        std::string damaged = *Files::Read(file);
        for (size_t at; (at = damaged.find(":3333")) != std::string::npos;) damaged[at + 1] = '9';
        Put(damaged);
        StoreKeeper keeper(folder);
        Store& store = keeper.Open();
        EXPECT_EQ(CoinOf(store, ANN), 1111);
        EXPECT_EQ(CoinOf(store, BOB), 4444);
        EXPECT_EQ(store.GetFollowed(ANN).size(), 1u);
        EXPECT_EQ(store.TakeSetBack(ANN), aside);
        EXPECT_FALSE(store.TakeSetBack(ANN));
        EXPECT_FALSE(store.TakeSetBack(BOB));
        EXPECT_EQ(Files::Read(folder / aside), damaged);
    }
}

TEST_F(StoreKeeperTest, AStoreThatIsGoneComesBackFromItsCopy) {
    PlayAnEvening();
    const std::function<void()> losses[] = {
        [&] { std::filesystem::remove(file); },
        [&] { Put(""); },
        [&] { Put(Files::Read(file)->substr(0, 5000)); },
        [&] { std::filesystem::remove(file), std::filesystem::create_directory(file); },
    };
    for (const auto& lose : losses) {
        lose();
        StoreKeeper keeper(folder);
        EXPECT_EQ(CoinOf(keeper.Open(), BOB), 2222) << &lose - losses;
    }
}

TEST_F(StoreKeeperTest, TheCopyThatWasMadeLastCountsWhateverTheClockSaid) {
    const auto todays = [this] { return std::filesystem::directory_iterator(folder / "copies")->path(); };
    PlayAnEvening();
    const std::filesystem::path old = folder / "copies/accounts-2999-01-01.db";
    std::filesystem::rename(todays(), old);
    PlayAnEvening(5555);
    std::filesystem::last_write_time(old, std::filesystem::file_time_type::clock::now() + std::chrono::hours(1));
    std::filesystem::remove(file);
    StoreKeeper keeper(folder);
    EXPECT_EQ(CoinOf(keeper.Open(), ANN), 5555);
    Add(keeper.Open(), ANN, 7777);
    keeper.Note(StoreKeeper::Change::USUAL);
    keeper.Close();
    std::filesystem::remove(file);
    EXPECT_EQ(CoinOf(keeper.Open(), ANN), 7777) << "also after a rescue";
}

TEST_F(StoreKeeperTest, ARescueThatWasCutOffIsFinished) {
    PlayAnEvening();
    EarnWithoutACopy();
    std::filesystem::rename(file, folder / "accounts.db.mended");  // the damaged one has just been set aside
    StoreKeeper keeper(folder);
    EXPECT_EQ(CoinOf(keeper.Open(), BOB), 4444);
    EXPECT_FALSE(Files::Exists(folder / "accounts.db.mended"));
}

TEST_F(StoreKeeperTest, WhatTheStoreHoldsLetsNobodyIn) {
    StoreKeeper keeper(folder);
    Store& store = keeper.Open();
    Add(store, ANN, 1111);  // as an older store has it
    EXPECT_EQ(CoinOf(store, ANN), 1111);
    const std::string held = StoredAccount::Read(store.database, ANN)->uuid;
    EXPECT_EQ(held.find("secret"), std::string::npos);
    EXPECT_FALSE(store.IsOwner(ANN, held));
    EXPECT_EQ(CoinOf(store, ANN), 1111);
}

TEST_F(StoreKeeperTest, ABadSectorIsDamageLikeAnyOther) {
    PlayAnEvening();
    static struct stat bad;
    stat(file.c_str(), &bad);
    const auto read = +[](int from, void* into, size_t size, off_t offset) -> ssize_t {
        struct stat facts {};
        fstat(from, &facts);
        if (facts.st_ino != bad.st_ino || offset != 4096) return pread(from, into, size, offset);
        errno = EIO;
        return -1;
    };
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    for (const char* name : {"pread", "pread64"}) system->xSetSystemCall(system, name, sqlite3_syscall_ptr(read));
    StoreKeeper keeper(folder);
    EXPECT_EQ(CoinOf(keeper.Open(), ANN), 1111);
    EXPECT_TRUE(Files::Exists(folder / "accounts.db.damaged"));
    system->xSetSystemCall(system, nullptr, nullptr);
}

TEST_F(StoreKeeperTest, KeepsAWeekOfCopiesAndNoDamagedOne) {
    Files::MakeFolder(folder / "copies");
    for (int day = 1; day <= 9; day++) std::ofstream(folder / TextOf("copies/accounts-2001-01-0", day, ".db"));
    PlayAnEvening();
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder / "copies"), {}), 7);
    EXPECT_FALSE(Files::Exists(folder / "copies/accounts-2001-01-03.db"));

    StoreKeeper keeper(folder);
    keeper.Open().database.Execute("UPDATE accounts SET farm = replace(farm, '1111', '9111')");
    EXPECT_THROW(keeper.Open().Load(ANN), StoreTrouble);
    keeper.Note(StoreKeeper::Change::USUAL);
    keeper.Close();
    EXPECT_EQ(CoinOf(keeper.Open(), ANN), 1111);
}

}  // namespace Olvo::Server
