/*
 * Runs a real server process against a game client and harms what either of them keeps on disk:
 * room runs out, the database is overwritten or removed, a journal byte flips, a save is blocked.
 * A test gives the farm a name through an ordinary message, does the harm, logs in again and asks
 * the server for the name. The database and its journal are touched while the server is down, so a
 * restart has to cope with what it finds. StartClient begins a new client on the save folder of
 * the given name, which shows what was written and not just remembered.
 */
#include <gmock/gmock.h>
#include <sys/resource.h>

#include "GameClient.h"
#include "base/TextOf.h"
#include "rules/api/AccountMessages.h"
#include "rules/api/FarmMessages.h"
#include "tests/base/SlowDisk.h"

namespace Olvo {

// What the player is told, and what is left of the farm, when the disk lets them down.
class KeptFarmTest : public GameClientTest {
protected:
    KeptFarmTest() : GameClientTest({}, ServerProcess::Kind::REAL) {}

    std::filesystem::path file = server.folder / "accounts.db";

    // Logs in with a fresh Teller and returns the errors it was told, each followed by a space, so
    // the same failure reads "save_error_no_room " here and has no space in Rename. An empty
    // string is a login without errors.
    static std::string Enter() {
        Teller teller;
        Login(teller);
        return teller.errors;
    }

    // Success carries no error, so value_or puts in a default one, whose empty key lets a test
    // compare with "".
    std::string Rename(const char* name) {
        Net::Api::FarmRenameApi rename;
        rename.name = name;
        rename.lang = "EN";
        return ApiResponseError::Create(*Send(rename), false).value_or(ApiResponseError()).messageKey;
    }

    // Asks the server, so the answer is the name it holds and not one the client remembers.
    std::string Name() {
        const auto call = Send(Net::Api::ShowUserData1Api());
        return call->IsSuccess() ? call->responseObject->userData1->coreData->name : "no reply";
    }

    // Lowers just the soft limit on file size and leaves the hard one open, so that a later call
    // may raise it again without privileges. A write beyond the limit raises SIGXFSZ, which ends a
    // process by default; the server must outlive it to answer with an error.
    void LeaveRoom(rlim_t bytes) const {
        const rlimit limit{bytes, RLIM_INFINITY};
        ASSERT_EQ(prlimit(server.Process(), RLIMIT_FSIZE, &limit, nullptr), 0);
    }
};

TEST_F(KeptFarmTest, AFullDiskIsNamedAndCostsNothingThatWasAnswered) {
    ASSERT_EQ(Enter(), "");
    ASSERT_EQ(Rename("Before"), "");
    LeaveRoom(0);
    EXPECT_EQ(Rename("Never"), "save_error_no_room");
    EXPECT_EQ(Enter(), "save_error_no_room ");
    LeaveRoom(RLIM_INFINITY);
    EXPECT_EQ(Enter(), "");
    // The refused name must not linger in the server's memory either.
    EXPECT_EQ(Name(), "Before");
    // A full disk must not be mistaken for a damaged database, which would be set aside under this
    // name.
    EXPECT_FALSE(Files::Exists(file.string() + ".damaged"));
}

TEST_F(KeptFarmTest, TheFileAloneHoldsTheFarmAndItsCopyStandsInForIt) {
    ASSERT_EQ(Enter(), "");
    ASSERT_EQ(Rename("Sunny Hill"), "");
    server.Stop();
    // After an orderly stop the name stands in the database itself, not just in its journal.
    EXPECT_NE(Files::Read(file)->find("Sunny Hill"), std::string::npos);

    LocalSaveDataService::SetLang(Lang::EN);
    StartClient();
    // The first spoilt file is set aside as .damaged, the second finds that name taken and gets
    // -2, and the third round removes the file, so nothing is kept and the player is not told of
    // it.
    for (const char* keptAs : {"as accounts.db.damaged.\n", "as accounts.db.damaged-2.\n", ""}) {
        if (*keptAs) Files::Write(file, "a letter to grandmother, saved under the wrong name");
        else std::filesystem::remove(file);
        server.Start();
        Teller teller;
        Login(teller);
        EXPECT_THAT(teller.sentence, testing::HasSubstr("Your latest work may be missing"));
        if (*keptAs) EXPECT_THAT(teller.sentence, testing::HasSubstr(keptAs));
        else EXPECT_THAT(teller.sentence, testing::Not(testing::HasSubstr("kept")));
        EXPECT_EQ(Enter(), "");
        EXPECT_EQ(Name(), "Sunny Hill");
        server.Stop();
    }
}

TEST_F(KeptFarmTest, AKillAndAFlippedByteInTheJournalCostNothing) {
    ASSERT_EQ(Enter(), "");
    ASSERT_EQ(Rename("Sunny Hill"), "");
    server.Kill();
    const std::string journal = file.string() + "-wal";
    // A missing journal is written back as an empty file. Otherwise the lowest bit of its last
    // byte is flipped, and the name must survive in both cases.
    std::string left = Files::Read(journal).value_or("");
    if (!left.empty()) left.back() ^= 1;
    Files::Write(journal, left);
    server.Start();
    EXPECT_EQ(Enter(), "");
    EXPECT_EQ(Name(), "Sunny Hill");
}

TEST_F(KeptFarmTest, NobodyPlaysOnAnAccountThatIsNotSaved) {
    for (const char* name : {"store.key", "preferences.json"}) {
        // A folder stands where the client would write its new file before it replaces the old
        // one, so the save fails although the disk has room.
        const std::filesystem::path obstacle = server.folder / name / TextOf(name, ".new");
        Files::MakeFolder(obstacle);
        StartClient(name);
        EXPECT_EQ(Enter(), "save_error_no_room ") << name;
        // Noted while the save has failed; the next login must store this same id and not open a
        // second account.
        const int userId = LocalSaveDataService::GetUserId();
        std::filesystem::remove(obstacle);
        EXPECT_EQ(Enter(), "") << name;
        // Going to another save folder and back makes the client read the id from disk.
        StartClient("another");
        StartClient(name);
        EXPECT_EQ(LocalSaveDataService::GetUserId(), userId) << name;
    }
}

TEST_F(KeptFarmTest, BeginningAnewKeepsASaveThatCanBePutBack) {
    ASSERT_EQ(Enter(), "");
    ASSERT_EQ(Rename("The old one"), "");
    EXPECT_EQ(Preferences::NameForOld().Get(), "preferences.json.old");
    // Holds back the writing until Release, so the frame below falls before the old save is kept.
    SlowDisk disk;
    const RoutineHandle beginning = Routines::Persistent().Start(LocalSaveDataService::BeginAnew());
    Frame();
    EXPECT_NE(LocalSaveDataService::GetUserId(), 0) << "not before the old save is kept";
    disk.Release();
    while (beginning.IsRunning()) Frame();
    // The name moves on to -2 because preferences.json.old now exists.
    EXPECT_EQ(Preferences::NameForOld().Get(), "preferences.json.old-2");
    ASSERT_EQ(Enter(), "");
    EXPECT_NE(Name(), "The old one");
    // Replaces the new save with the old one; the client started next reads it and finds the old
    // account.
    std::filesystem::rename(server.folder / "save/preferences.json.old", server.folder / "save/preferences.json");
    StartClient();
    ASSERT_EQ(Enter(), "");
    EXPECT_EQ(Name(), "The old one");
}

}  // namespace Olvo
