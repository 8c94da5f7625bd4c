#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <fstream>
#include <future>
#include <map>
#include <set>
#include <thread>

#include "SlowDisk.h"
#include "TestFolder.h"
#include "base/CompressUtil.h"
#include "base/CryptoUtil.h"
#include "base/Files.h"
#include "base/HashUtil.h"
#include "base/JsonType.h"
#include "base/Letters.h"
#include "base/Preferences.h"
#include "base/StorageManager.h"

static std::function<void(int file)> insteadOfSync;

extern "C" int fsync(int file) {
    if (!insteadOfSync) return int(syscall(SYS_fsync, file));
    insteadOfSync(file);
    return 0;
}

namespace Olvo {

struct Login {
    int32_t userId = 0;
    Str uuid;
    FIELDS(Login, userId, uuid)
};

}  // namespace Olvo

JSON_TYPE(Olvo::Login)

namespace Olvo {

static Bytes FromText(std::string_view text) { return Bytes(text.begin(), text.end()); }

TEST(CompressUtil, GivesBackWhatItTookAndRefusesDamage) {
    EXPECT_TRUE(CompressUtil::Compress({}).empty());
    EXPECT_EQ(CompressUtil::Decompress({}), Bytes());
    const Bytes data(300000, 'x');
    Bytes packed = CompressUtil::Compress(data);
    EXPECT_LT(packed.size(), 1000u);
    EXPECT_EQ(CompressUtil::Decompress(packed), data);

    const size_t length = packed.size();
    packed.insert(packed.end(), 9, 0xee);
    EXPECT_EQ(CompressUtil::Decompress(packed, length), data);
    EXPECT_EQ(CompressUtil::Decompress(packed), data);
    EXPECT_EQ(CompressUtil::Decompress(packed, length, 300000), data);
    EXPECT_EQ(CompressUtil::Decompress(packed, length, 299999), std::nullopt);
    EXPECT_LT(CompressUtil::Decompress(packed, length / 2)->size(), data.size());
    EXPECT_EQ(CompressUtil::Decompress(FromText("<html>no stream</html>")), std::nullopt);
}

TEST(CryptoUtil, IsTheCipherThatTheServerKnows) {
    Bytes key(16);
    for (size_t i = 0; i < key.size(); i++) key[i] = uint8_t(i);
    const Bytes text = FromText(R"({"userId":1,"t":2})");
    const Bytes secret = CryptoUtil::Encrypt(text, key, FromText("0123456789abcdef"));
    EXPECT_EQ(Letters::Hex(secret), "533712d84a3eb9b31f0ba90e79ffa1a9142d");
    EXPECT_EQ(CryptoUtil::Decrypt(secret, key, FromText("0123456789abcdef")), text);
    EXPECT_NE(CryptoUtil::RandomBytes(16), CryptoUtil::RandomBytes(16));
}

TEST(HashUtil, GivesTheKnownDigests) {
    EXPECT_EQ(HashUtil::CreateMD5(""), "");
    EXPECT_EQ(HashUtil::CreateMD5("message digest"), "f96b697d7cb7938d525a2f31aaf161d0");
    EXPECT_EQ(HashUtil::CreateSHA256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(HashUtil::Stretch("code", "salt"), "9a10b612485e5ce87302139cac40d3e37276ce5493a6f954710b09f309a18231");
    EXPECT_EQ(HashUtil::CreateCRC32(FromText("123456789")), 0xcbf43926u);
}

TEST(StorageManager, KeepsARecordFromStartToStart) {
    const TestFolder folder;
    Preferences::Open(folder.path);
    EXPECT_TRUE(StorageManager::LoadRecord<Login>("localsavedata").IsNull());
    EXPECT_FALSE(Preferences::Has("localsavedata.damaged"));
    StorageManager::SaveRecord("localsavedata", Login{100000007, "a \"b\" 牧場"});

    for (const auto& file : std::filesystem::directory_iterator(folder.path)) {
        struct stat facts {};
        stat(file.path().c_str(), &facts);
        EXPECT_EQ(facts.st_mode & 0777, 0600u) << file.path();
    }
    Preferences::Open(folder.path);
    EXPECT_EQ(StorageManager::LoadRecord<Login>("localsavedata")->uuid, "a \"b\" 牧場");
    EXPECT_EQ(Preferences::Get("localsavedata").find("uuid"), std::string::npos);

    StorageManager::DeleteAll();
    Preferences::Open(folder.path);
    EXPECT_TRUE(StorageManager::LoadRecord<Login>("localsavedata").IsNull());
}

TEST(StorageManager, KeepsDamagedTextsUnderASecondKey) {
    const TestFolder folder;
    Preferences::Open(folder.path);
    const std::string good = StorageManager::Encode(FromText(R"({"userId":5,"uuid":"u"})"));
    const std::string damaged[] = {"no base64!", good.substr(4), StorageManager::Encode(FromText("{\"userId\":")),
                                   StorageManager::Encode(FromText("null")), ""};
    for (const std::string& text : damaged) {
        Preferences::Set("localsavedata", text);
        EXPECT_TRUE(StorageManager::LoadRecord<Login>("localsavedata").IsNull()) << text;
        EXPECT_EQ(Preferences::Get("localsavedata.damaged"), text);
    }
}

TEST(StorageManager, LosesNothingToOneDamagedFile) {
    const TestFolder folder;
    Files::SetSyncing(false);
    const auto restart = [&] {
        Preferences::Open(folder.path / "elsewhere");  // or the key would be remembered
        StorageManager::Encode({});
        Preferences::Open(folder.path);
        const Rec<Login> login = StorageManager::LoadRecord<Login>("login");
        return login ? login->userId : 0;
    };
    restart();
    StorageManager::SaveRecord("login", Login{100000007, "secret"});
    for (const char* name : {"preferences.json", "store.key", "preferences.json.copy", "store.key.copy"}) {
        const std::filesystem::path path = folder.path / name, aside = path.string() + ".damaged";
        const std::string whole = *Files::Read(path);
        for (size_t at = 0; at < whole.size(); at++) {
            std::string damaged = whole;
            damaged[at] ^= char(1 << at % 8);
            Files::Write(path, damaged);
            ASSERT_EQ(restart(), 100000007) << name << " " << at;
            std::filesystem::remove(aside);
            Files::Write(path, whole);
        }
        std::filesystem::remove(path);
        std::filesystem::create_directory(path);  // reading it fails like a bad sector
        EXPECT_EQ(restart(), 100000007) << name;
        EXPECT_EQ(Preferences::TakeHarm(), path.extension() == ".copy" ? TwinFile::Harm::NONE : TwinFile::Harm::MENDED);
        EXPECT_EQ(Files::Read(path), whole);
        EXPECT_TRUE(Files::Exists(aside));
    }
}

// What a power cut would leave of a folder at each moment: of a file what was synced, and of their names those that
// were synced, or all.
class PowerCuts {
public:
    using Remains = std::map<std::string, std::string>;
    std::vector<Remains> sinceLastAsked;

    explicit PowerCuts(std::filesystem::path watched) : folder(std::move(watched)) {
        insteadOfSync = [this](int file) {
            Cut();
            const std::filesystem::path path = "/proc/self/fd/" + std::to_string(file);
            if (std::filesystem::is_directory(path)) syncedNames = Names();
            else synced[NumberOf(path)] = *Files::Read(path);
        };
    }
    ~PowerCuts() { insteadOfSync = nullptr; }

    void Cut() {
        for (const auto& names : {syncedNames, Names()}) {
            Remains& remains = sinceLastAsked.emplace_back();
            for (const auto& [name, number] : names) remains[name] = synced[number];
        }
    }

private:
    ino_t NumberOf(const std::filesystem::path& path) {
        struct stat facts {};
        stat(path.c_str(), &facts);
        held.try_emplace(facts.st_ino, path);
        return facts.st_ino;
    }

    std::map<std::string, ino_t> Names() {
        std::map<std::string, ino_t> names;
        for (const auto& file : std::filesystem::directory_iterator(folder))
            names[file.path().filename()] = NumberOf(file.path());
        return names;
    }

    std::filesystem::path folder;
    std::map<ino_t, std::string> synced;
    std::map<std::string, ino_t> syncedNames;
    std::map<ino_t, std::ifstream> held;  // or a new file would get the number of an old one
};

TEST(StorageManager, APowerCutLeavesTheOldSaveOrTheNewAndTheNewOnceItIsSaidToBeSaved) {
    const TestFolder root;
    StorageManager::Open(root.path / "save");
    std::vector<PowerCuts::Remains> during[3], after[3];
    {
        PowerCuts cuts(root.path / "save");
        for (const int number : {1, 2}) {  // the first makes the key
            StorageManager::SaveRecord("login", Login{number, "secret"});
            ASSERT_TRUE(Preferences::IsSaved());
            during[number] = std::exchange(cuts.sinceLastAsked, {});
            cuts.Cut();
            after[number] = std::exchange(cuts.sinceLastAsked, {});
        }
    }
    Files::SetSyncing(false);
    int starts = 0;
    const auto startWith = [&](const PowerCuts::Remains& remains) {
        const std::filesystem::path folder = root.path / std::to_string(++starts);
        Files::MakeFolder(folder);
        for (const auto& [name, content] : remains) Files::Write(folder / name, content);
        StorageManager::Open(folder);
        const Rec<Login> login = StorageManager::LoadRecord<Login>("login");
        EXPECT_EQ(Preferences::TakeHarm(), TwinFile::Harm::NONE) << testing::PrintToString(remains);
        return login ? login->userId : 0;
    };
    for (const int number : {1, 2}) {
        std::set<int> found;
        for (const auto& remains : during[number]) found.insert(startWith(remains));
        EXPECT_EQ(found, (std::set{number - 1, number}));
        for (const auto& remains : after[number]) EXPECT_EQ(startWith(remains), number);
    }
}

TEST(StorageManager, TheFirstSaveDoesNotWaitForItsKey) {
    const TestFolder folder;
    StorageManager::Open(folder.path);
    SlowDisk disk;
    StorageManager::SaveRecord("login", Login{7, "secret"});
    EXPECT_TRUE(std::filesystem::is_empty(folder.path));
    EXPECT_TRUE(Preferences::IsSaving());
    disk.Release();
    EXPECT_TRUE(Preferences::IsSaved());
    EXPECT_TRUE(Files::Exists(folder.path / "store.key"));
}

TEST(Preferences, WrittenBehindTheLastSaveCountsAndFailureIsTold) {
    const TestFolder folder;
    Disk::SetBehind(true);
    Preferences::Open(folder.path);
    for (int i = 1; i <= 50; i++) {
        Preferences::Set("a", std::to_string(i));
        Preferences::Save();
    }
    EXPECT_TRUE(Preferences::IsSaved());
    std::filesystem::create_directory(folder.path / "preferences.json.new");
    Preferences::Set("a", "never");
    Preferences::Save();
    EXPECT_FALSE(Preferences::IsSaved());
    Preferences::Open(folder.path);
    EXPECT_EQ(Preferences::Get("a"), "50");
}

TEST(Preferences, SurviveADamagedFile) {
    const TestFolder folder;
    std::ofstream(folder.path / "preferences.json") << "{\"entries\":[{\"key\":\"a\",";
    Preferences::Open(folder.path);
    EXPECT_TRUE(Preferences::Get("a").IsNull());
    EXPECT_TRUE(std::filesystem::exists(folder.path / "preferences.json.damaged"));
    Preferences::Set("a", "1");
    Preferences::Save();
    EXPECT_TRUE(Preferences::IsSaved());
    Preferences::Open(folder.path);
    EXPECT_EQ(Preferences::Get("a"), "1");
}

// The first game has no window any more, but still sends its last work.
TEST(FolderLock, WaitsForOneThatIsLeaving) {
    TestFolder folder;
    auto first = std::make_unique<Files::FolderLock>(folder.path);
    EXPECT_TRUE(Files::FolderLock(folder.path).IsHeldByAnother());
    first->Leave();
    const auto end = std::async(std::launch::async, [&first] {
        std::this_thread::sleep_for(std::chrono::milliseconds(2500));
        first.reset();
    });
    EXPECT_FALSE(Files::FolderLock(folder.path).IsHeldByAnother());
}

}  // namespace Olvo
