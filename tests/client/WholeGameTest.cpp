// The game's own program plays a drive on a farm that the test has laid into the store, and looks at again afterwards.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <map>

#include "base/Clock.h"
#include "base/Files.h"
#include "base/Log.h"
#include "base/Preferences.h"
#include "base/TextOf.h"
#include "rules/decos/RecipeListService.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "server/MasterDocument.h"
#include "server/Store.h"
#include "server/farms/Farms.h"
#include "server/farms/Neighbours.h"
#include "server/offers/Calendar.h"
#include "tests/base/TestFolder.h"

namespace Olvo {

class WholeGameTest : public testing::Test {
protected:
    static constexpr int NEIGHBOUR = Server::Store::FIRST_USER_ID, PLAYER = NEIGHBOUR + Server::Neighbours::COUNT;

    void SetUp() override {
        Log::SetPrintsPlain(false);
        Files::SetSyncing(false);
        Server::MasterDocument::Load(SOURCE_DIR "/content");
        Files::MakeFolder(folder.path / "server");
        OpenStore();
        Server::Neighbours::Settle(*store);
        Add(PLAYER, Server::Start::GROWN);
        Preferences::Open(folder.path);
        LocalSaveDataService::SetUserId(PLAYER, "secret");
        LocalSaveDataService::SetLang(Lang::EN);
    }

    void OpenStore() { store.emplace(folder.path / "server/accounts.db"); }
    void Add(int userId, Server::Start start) {
        Server::Account account = Server::Farms::Create(userId, "EN", start, Clock::DeviceNow());
        account.farm->coreData->name = TextOf("Farm ", userId - PLAYER);
        store->Add(account, "secret");
    }
    UserData::UserData1& Farm() { return *store->Load(PLAYER)->farm; }

    // In a process group of its own, as from a terminal. Gives what it has printed.
    std::string Run(const std::string& steps, const char* flags = "") {
        store->SaveLoaded(0);
        store.reset();
        const std::string drive = folder.path / "steps.drive", output = folder.path / "output";
        Files::Write(drive, "date 2026-12-26\n" + onTheTitle + "\nwait farm\n" + steps);
        status = std::system(TextOf("ASAN_OPTIONS=detect_leaks=0 setsid -w " BINARY_DIR "/olvo --data ",
                                    folder.path.string(), " --drive ", drive, " ", flags, " >", output, " 2>&1")
                                 .c_str());
        OpenStore();
        return Files::Read(output).value_or("");
    }

    void Play(const std::string& steps) {
        const std::string output = Run(steps);
        EXPECT_EQ(status, 0) << output;
        EXPECT_THAT(output, testing::Not(testing::HasSubstr("The user "))) << "the server disagrees";
    }

    TestFolder folder;
    std::optional<Server::Store> store;
    std::string onTheTitle;  // steps before the farm
    int status = 0;
};

TEST_F(WholeGameTest, CtrlCSendsTheLastWorkFirst) {
    const int xp = Farm().coreData->xp;
    const std::string output = Run(R"(
        replies 2
        cell 15 19
        wait 0.5
        interrupt
        wait 0.1
        expect node itWentOn)");
    EXPECT_THAT(output, testing::Not(testing::HasSubstr("steps.drive")));
    EXPECT_GT(Farm().coreData->xp, xp) << output;
}

TEST_F(WholeGameTest, TheFarmIsOfferedToALostSaveAndToABackupThatNoLongerFits) {
    Play("");
    std::map<std::string, std::string> backup;
    for (const char* name : {"store.key", "store.key.copy", "preferences.json", "preferences.json.copy"}) {
        backup[name] = Files::Read(folder.path / name).value();
        std::filesystem::remove(folder.path / name);
    }
    Files::Write(folder.path / "store.key", "torn");
    onTheTitle = R"(
        wait scene TitleScene 20
        wait node TextCancelPopup
        key back
        wait gone TextCancelPopup
        tap titleBackground
        expect text TextCancelPopup/buttonText "Begin anew"
        interrupt
        wait 1)";
    EXPECT_THAT(Run("", "--lang en"), testing::Not(testing::HasSubstr("steps.drive")));
    onTheTitle = R"(
        wait scene TitleScene 20
        expect text TextCancelPopup/buttonText "To my farm"
        tap TextCancelPopup/button
        wait node TextPopup
        key back)";
    Play("");
    EXPECT_FALSE(store->IsOwner(PLAYER, "secret"));

    for (const auto& [name, content] : backup) Files::Write(folder.path / name, content);
    onTheTitle = R"(
        wait scene TitleScene 20
        tap titleBackground
        wait node TextCancelPopup 20
        expect text TextCancelPopup/buttonText "To my farm"
        tap TextCancelPopup/cancelButton
        wait gone TextCancelPopup
        tap titleBackground
        wait node TextCancelPopup 20
        expect text TextCancelPopup/buttonText "Begin anew"
        tap TextCancelPopup/button
        wait 0.5
        tap TextCancelPopup/cancelButton
        wait gone TextCancelPopup
        interrupt
        wait 1)";
    EXPECT_THAT(Run(""), testing::Not(testing::HasSubstr("steps.drive")));
    EXPECT_FALSE(std::filesystem::exists(folder.path / "preferences.json.old")) << "nothing is agreed yet";
    onTheTitle = R"(
        wait scene TitleScene 20
        tap titleBackground
        wait node TextCancelPopup 20
        expect text TextCancelPopup/buttonText "To my farm"
        tap TextCancelPopup/button
        wait node TextPopup
        key back)";
    Play("");
    EXPECT_EQ(Files::Read(folder.path / "preferences.json.old"), backup["preferences.json"]);
    EXPECT_EQ(store->NextUserId(), PLAYER + 1) << "no other farm was made";
}

TEST_F(WholeGameTest, ASecondGameOnTheSameFarmIsRefusedInThePlayersLanguage) {
    const Files::FolderLock firstGame(folder.path);
    EXPECT_THAT(Run("", "--lang ja"), testing::HasSubstr("もう開いています"));
    EXPECT_NE(status, 0);
}

TEST_F(WholeGameTest, ATrainsBoxIsOpenedAndGrantedOnce) {
    constexpr int BOX = 2;
    UserData::TrainData& train = *Farm().stationData->trains[0];
    for (const auto& slot : train.items) slot->loaded = true;
    train.departureTime = train.arrivalTime = Clock::DeviceNow() - Server::Calendar::HOUR;
    *train.rewardItem = {int(PresentType::BOX), BOX, 1};
    const auto pieces = [this] {
        int sum = 0;
        for (const auto& [id, count] : Farm().recipeList->ownRecipes) sum += count;
        return sum;
    };
    const int before = pieces();
    Play(R"(
        tap stationButton
        wait node rewardButton
        tap rewardButton
        wait node openHint 5
        tap OpenBoxPopup
        repeat 3
        wait node nextHint 5
        tap OpenBoxPopup
        end
        wait gone OpenBoxPopup 1
        wait node MyUiTrain/itemCount[5])");
    EXPECT_EQ(pieces() - before, MasterDataManager::Box.FindById(BOX)->recipeNum);
}

// Eight things of a hut and nine of a workshop, finished or not.
TEST_F(WholeGameTest, AFullShelfTakesNoFurtherWork) {
    const auto house = [this](int decoId) { return Farm().facilityList->facilities[decoId + 1]; };
    const auto work = [&](int decoId) {
        return std::ranges::count_if(house(decoId)->slots, [](const auto& slot) { return slot->itemId > 0; });
    };
    for (const int decoId : {KnownDecos::BAKERY, KnownDecos::COW_BARN})
        house(decoId)->showcases.assign(6, house(decoId)->slots[0]->itemId);
    Farm().itemList->items[house(KnownDecos::COW_BARN)->slots[0]->itemId] = 9;
    Play(R"(
        cell 23 15
        drag dragItemList/ItemIcon queue 0.4
        wait node reservedAreas/ItemIcon[1]
        tap reservedAreas/expandButton
        tap UiTextItemCountPopup/button
        wait idle
        drag dragItemList/ItemIcon queue 0.4
        wait node TextPopup
        key back
        key back
        wait gone ReservedProductionPopup
        wheel -20
        wait 1
        cell 11 27
        drag dragItemList/ItemIcon productionAreas[1] 0.4
        tap productionAreas/expandButton
        tap UiTextItemCountPopup/button
        wait idle
        drag dragItemList/ItemIcon productionAreas[2] 0.4
        wait node TextPopup)");
    EXPECT_EQ(work(KnownDecos::BAKERY), 3);
    EXPECT_EQ(work(KnownDecos::COW_BARN), 2);
}

TEST_F(WholeGameTest, ABuildingSiteIsFinishedForJewels) {
    constexpr int CAKE_SHOP = 1040010 + 1;
    const auto house = [this] { return Farm().facilityList->facilities[CAKE_SHOP]; };
    *house() = {.buildStartTime = Clock::DeviceNow(), .buildEndTime = Clock::DeviceNow() + Server::Calendar::HOUR};
    const int jewels = Farm().coreData->jewelFree;
    Play(R"(
        wheel -20
        wait 1
        tap 875 450
        tap UiFarmProgress/shortenButton
        tap btnUseCurrency
        wait gone UiFarmProgress
        wait idle
        tap hammer
        wait idle)");
    EXPECT_TRUE(house()->buildCompleted);
    EXPECT_LT(Farm().coreData->jewelFree, jewels);
}

TEST_F(WholeGameTest, AFullBucketIsWarnedOfAndALongPauseAtThePondSettlesNothing) {
    const int full = MasterDataManager::Setting.GetIntValue("nikakudori_fish_point_upper_limit");
    const int jewels = Farm().coreData->jewelFree;
    Farm().itemList->items[KnownItems::FISH_POINT] = full - 3;
    Play(R"(
        tap miniGameButton
        tap startButton
        tap TextCancelPopup/button
        wait node quitButton
        repeat 16
        tile
        end
        wait node ReceivePointsPopup 20
        expect text ReceivePointsPopup/pointNumText "x3"
        tap ReceivePointsPopup/button
        tap FishingPopup/shortenButton
        tap btnUseCurrency
        wait node TextCancelPopup
        key back
        clock +1800
        wait node startButton
        tap startButton
        tap TextCancelPopup/button
        wait node quitButton
        tile
        tile
        pause 7300
        wait scene TitleScene
        wait farm
        expect gone FishingPopup)");
    EXPECT_EQ(Farm().itemList->items[KnownItems::FISH_POINT], full);
    EXPECT_EQ(Farm().coreData->jewelFree, jewels);
}

TEST_F(WholeGameTest, ListsOfPeopleThatAreLongerThanAPage) {
    for (int i = 1; i <= 45; i++) {
        Add(PLAYER + i, Server::Start::NEW);
        if (i <= 23) store->Follow(PLAYER + i, PLAYER, Clock::DeviceNow());
    }
    Play(R"(
        tap socialButton
        tap followerTab
        wait node followerProfileList/nameText 2
        expect text countText "Followers 23"
        expect gone UiProfileButton[9]
        repeat 8
        drag 1050 380 200 380 0.2
        wait 1
        end
        wait node followerProfileList/nameText[22] 6
        expect text followerProfileList/nameText[22] "Farm 1"
        expect gone UiProfileButton[23]
        tap recentlyTab
        wait node recentlyProfileList/nameText[56] 2
        expect text recentlyProfileList/nameText[56] "Farm 1"
        expect gone UiProfileButton[57])");
}

TEST_F(WholeGameTest, TheLastLikeOfTheDayAndAFriendWhoHasHiddenTheFarm) {
    constexpr int HIDDEN = NEIGHBOUR + 11;
    for (int i = 2; i <= 10; i++) Farm().farmLikeData->userIds.push_back(NEIGHBOUR + i);
    store->Follow(PLAYER, HIDDEN, 1);
    Play(R"(
        tap socialButton
        wait node followProfileList/lockImage
        tap UiProfileButton[0]
        wait node TextPopup
        wait gone ChangeFarmBlocker 3
        tap TextPopup/button
        wait node walkButton
        wait idle
        tap walkButton
        wait node recentlyProfileList/nameText
        tap UiProfileButton[0]
        wait node UiFarmProfile
        wait gone ChangeFarmBlocker 3
        tap btnLiked
        wait idle
        expect text btnLiked/label "Liked"
        tap btnRight
        wait node ChangeFarmBlocker
        wait gone ChangeFarmBlocker 3
        expect gone btnLiked
        key back
        wait gone UiFarmProfile
        expect text likesRemainingText "Likes left today: 0")");
    EXPECT_TRUE(store->GetFollowed(PLAYER).empty());
}

TEST_F(WholeGameTest, TheProfileShowsTheLastEventAndMarksWhatIsNewUntilItIsSeen) {
    Farm().iconList->newIcons = {Farm().iconList->ownIcons.back()};
    Farm().nicknameList->newNicknames = {Farm().nicknameList->ownNicknames.back()};
    *store->Load(PLAYER)->offers->eventHistoryData->eventHistory = {2, Clock::DeviceNow() - Server::Calendar::WEEK, 1,
                                                                    1, 1};
    Play(R"(
        tap profileButton
        wait node eventHistoryInfo/historyButton
        expect node newIconMark
        tap nicknameEditButton
        wait node SelectNicknameListItem/newIcon
        key back
        wait gone NicknameSelectPopup
        tap iconEditButton
        wait node SelectIconListItem/newIcon
        key back
        wait gone ProfileIconSelectPopup
        expect gone newIconMark
        expect gone newNicknameMark)");
    EXPECT_TRUE(Farm().iconList->newIcons.empty());
    EXPECT_TRUE(Farm().nicknameList->newNicknames.empty());
}

TEST_F(WholeGameTest, ALevelThatIsReachedByHelpingANeighbour) {
    const int level = Farm().coreData->lv;
    Farm().coreData->xp = MasterDataManager::Level.FindById(level + 1)->xp - 1;
    store->Follow(PLAYER, NEIGHBOUR + 3, 1);
    Play(R"(
        tap socialButton
        wait node followProfileList/badgeImage
        tap UiProfileButton[0]
        wait node UiFarmProfile
        wait gone ChangeFarmBlocker 3
        drag 1000 150 500 600 0.5
        wait 1
        drag 1000 150 560 580 0.5
        wait 2
        tap OtherFarmStation/spriteRenderer
        tap containers[4]
        tap useCouponButton
        wait node LevelUpPopup 5
        wait node nextButton 5
        repeat 2
        tap nextButton
        wait 0.5
        end
        tap LevelUpPopup/okButton
        wait gone LevelUpPopup
        wait idle
        expect node OtherStationPopup
        key back
        wait gone OtherStationPopup
        key back
        wait gone UiFarmProfile
        wait gone ChangeFarmBlocker 3
        key back
        wait node socialButton
        expect text levelNumText "13")");
    EXPECT_EQ(Farm().coreData->lv, level + 1);
}

TEST_F(WholeGameTest, TwoLevelsTakeTurnsWithTheirTalksAndThenTheReviewIsAskedFor) {
    Play("");  // the download
    Farm().coreData->lv = 9;
    Farm().coreData->xp = MasterDataManager::Level.FindById(10)->xp + MasterDataManager::Level.FindById(11)->xp;
    const std::string takeLevel = R"(
        wait node LevelUpPopup 20
        wait node nextButton 6
        repeat 3
        key back
        wait 0.6
        end)";
    onTheTitle = R"(
        wait scene TitleScene 20
        tap titleBackground
        wait node WebViewPopup 60
        wait 1
        key back)" +
                 takeLevel +
                 R"(
        tap skipButton
        tap buttonCancel
        wait 0.5
        expect gone LevelUpPopup
        tap skipButton
        tap buttonOk)" +
                 takeLevel +
                 R"(
        wait node ReviewCheckPopup 5
        wait 1
        expect gone MoveIcon
        key back
        wait node MoveIcon 1)";
    Play("expect text levelNumText \"11\"");
}

}  // namespace Olvo
