/*
 * Runs the gift, album and costume popups against a small player record and checks what they show,
 * when they report back and what they change in the services. The fixture hands one shared record
 * to the rules, and the tests fill in the rest before they open a popup. Input goes through taps
 * and the back key, and frames are run in between so that the popups can react.
 */
#include "UiTest.h"

#include "../rules/Sent.h"
#include "client/popups/boxes/GetInboxItemListPopup.h"
#include "client/popups/boxes/GetItemScrollList.h"
#include "client/popups/boxes/InboxPopup.h"
#include "client/popups/boxes/LoginBonusPopup.h"
#include "client/popups/collections/AlbumPopup.h"
#include "client/popups/house/PurlinPopup.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/UiScrollList.h"
#include "engine/Drive.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "rules/Services.h"
#include "rules/boxes/LoginBonusService.h"
#include "rules/collections/AlbumListService.h"
#include "rules/collections/CostumeListService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

class GiftPopupsTest : public UiTest {
protected:
    // The base fixture and the rules start first, and the player data is set last, with level and
    // warehouse already filled in.
    void SetUp() override {
        UiTest::SetUp();
        StartRules();
        data->coreData = Rec<UserData::CoreData>::New();
        data->coreData->lv = 4;
        data->coreData->warehouseId = 1;
        UserGameDataService::SetUserData1(data);
    }

    // The record takes the amount before the id and the type last, so the arguments change places
    // here.
    static Rec<UserData::LoginBonusItem> Day(int day, PresentType type, int id, int amount) {
        return Rec<UserData::LoginBonusItem>::New(UserData::LoginBonusItem{day, amount, id, int(type)});
    }

    // Only the handle is const. The tests go on changing the record it points to.
    const Rec<UserData::UserData1> data = Rec<UserData::UserData1>::New();
};

TEST_F(GiftPopupsTest, ALoginBonusNamesTheNextDayAndJapansTime) {
    UserData::LoginBonus bonus;
    // 15:00 UTC on the first of January 1970 is midnight of the second in Japan. The end is 300
    // days later less one millisecond, so it still reads 23:59 on 10/28. The cast keeps the
    // product, about 25.9 billion, from overflowing an int.
    bonus.startTime = 15 * 3600'000;
    bonus.endTime = bonus.startTime + int64_t(300) * 86400'000 - 1;
    EXPECT_EQ(LoginBonusPopup::GetPeriodText(bonus), "1/02 00:00 ~ 10/28 23:59 (JST)");
    LoginBonusService::debugAdditionalTime = 2 * 86'400'000;
    EXPECT_EQ(LoginBonusPopup::GetPeriodText(bonus), "1/04 00:00 ~ 10/30 23:59 (JST)");
    // The shift is static and would otherwise carry over into later tests.
    LoginBonusService::debugAdditionalTime = 0;

    // The days are out of order on purpose of the lookup: with none received the text is that of
    // day 1, not of the first entry. A costume is named without its amount, and after the third
    // day the text is empty.
    bonus.loginBonusItems = {Day(3, PresentType::COSTUME, 101, 1), Day(1, PresentType::COIN, 0, 50),
                             Day(2, PresentType::DECO, 4900001, 1)};
    const std::string named[] = {"Coins x50", MasterDataManager::Localize.GetDecoName(4900001) + " x1",
                                 "Vardelo's raincoat", ""};
    for (bonus.receivedCount = 0; bonus.receivedCount < 4; bonus.receivedCount++)
        EXPECT_EQ(LoginBonusPopup::GetTodaysItemText(bonus), named[bonus.receivedCount]);
}

TEST_F(GiftPopupsTest, ALoginBonusIsOverWhenItsMessageIs) {
    UserData::LoginBonus bonus;
    bonus.loginBonusItems = {Day(1, PresentType::COIN, 0, 50)};
    int over = 0;
    // Closing the popup is not the end yet. The callback waits until the back key has dismissed
    // what follows it.
    Popups::Show<LoginBonusPopup>(bonus, nullptr, [&] { over++; })->Close();
    Frames(2);
    EXPECT_EQ(over, 0);
    ASSERT_TRUE(popups->OnBackKeyDown());
    Frames(2);
    EXPECT_EQ(over, 1);

    Popups::Show<LoginBonusPopup>(bonus, nullptr, [&] { over++; });
    // Tearing down the whole tree must still run the callback, once, which brings the count to 2.
    root->Destroy();  // no message is made on the way out
    Frames(1);
    EXPECT_EQ(over, 2);
}

TEST_F(GiftPopupsTest, AListOfGainsScrollsOnlyWhenItMustAndForgetsItsLastFill) {
    auto* gains = CopyAs<GetItemScrollList>(Template::Find("GetItemList"), canvas);
    const PresentData coin{int(PresentType::COIN), 0, 5}, nothing{int(PresentType::XP), 0, 0};
    // The entry with amount 0 gets no row, so three gains make two.
    gains->Init({coin, nothing, coin});
    EXPECT_EQ(gains->Get<UiScrollList>()->GetScrollCount(), 2);
    EXPECT_FALSE(gains->Get<ScrollView>()->vertical);
    // The second fill replaces the first: 20 rows, not 22.
    gains->Init(std::vector(20, coin));
    EXPECT_EQ(gains->Get<UiScrollList>()->GetScrollCount(), 20);
    EXPECT_TRUE(gains->Get<ScrollView>()->vertical);
}

TEST_F(GiftPopupsTest, WhoListsGainsIsToldWhenTheListHasGone) {
    int closed = 0;
    auto* list = Popups::Show<GetInboxItemListPopup>(InboxService::GetInboxItemDetail());
    list->OnClose = [&closed] { closed++; };
    Frames(20);
    EXPECT_EQ(closed, 0);
    // The callback must not run while the list is open, only after the back key and one more
    // frame.
    popups->OnBackKeyDown();
    Frames(1);
    EXPECT_EQ(closed, 1);
}

TEST_F(GiftPopupsTest, APresentThatDoesNotFitStays) {
    const auto box = Rec<UserData::GameData>::New();
    UserGameDataService::SetGameData(box);
    // The present is put in the box first and filled in through the same handle afterwards.
    const auto wheat = box->inboxData->details.emplace_back(Rec<UserData::Inbox>::New());
    wheat->presentType = int(PresentType::ITEM);
    wheat->presentCode = 100000;
    wheat->presentCount = 5000;
    Popups::Show<InboxPopup>();
    Frames(20);
    EXPECT_TRUE(InboxService::IsUpdatePaused());
    Tap(*Drive::Find("takeButton"));
    // The refused present brings up a message, and its take button is still there. Updates of the
    // inbox stay paused until the popup has closed and a frame has run.
    EXPECT_TRUE(Drive::Find("UiTextButtonPopup"));
    EXPECT_TRUE(Drive::Find("takeButton"));
    Popups::Find<InboxPopup>()->Close();
    Frames(1);
    EXPECT_FALSE(InboxService::IsUpdatePaused());
}

TEST_F(GiftPopupsTest, TheAlbumsMarkWaitsForTheFlyingPicture) {
    // Album 1 counts as seen before the Hud is made, so it cannot cause the badge itself.
    AlbumListService::Check(1);
    Copy(Template::Find("Hud"), canvas);
    // The level is raised to 5 in the record before the listeners hear of it. The badge still
    // waits for the second event.
    CoreDataService::OnLevelChanged.Raise(++data->coreData->lv);
    EXPECT_FALSE(Drive::Find("albumBadge"));
    MoveIconLayer::OnAlbumUiUnlocked.Raise();
    EXPECT_TRUE(Drive::Find("albumBadge"));

    Popups::Show<AlbumPopup>();
    Frames(20);
    EXPECT_TRUE(Drive::Find("AlbumToggle[2]/lock"));
    EXPECT_FALSE(Drive::Find("AlbumToggle[3]"));
    // Toggles count from 0 and albums from 1, so this is album 3. It is locked, and a tap must not
    // mark it as seen.
    Tap(*Drive::Find("AlbumToggle[2]"));
    EXPECT_FALSE(AlbumListService::IsChecked(3));
    Tap(*Drive::Find("AlbumToggle[1]"));
    EXPECT_FALSE(Drive::Find("albumBadge"));
}

TEST_F(GiftPopupsTest, NewCostumesAreMarkedUntilTheHouseIsLeft) {
    // Sent takes the place of the server: it keeps the calls and answers when the test says so.
    ApiHandler::SetInstance(std::make_unique<Sent>());
    Archive::Load(PACKED_DIR "/costume.ab", "costume");
    data->costumeList->ownCostumes = {100, 200, 201};
    data->costumeList->newCostumes = {201};
    Popups::Show<PurlinPopup>();
    Frames(20);
    // Of the owned costumes only 201 is new, so the mark belongs on the second tab alone.
    EXPECT_FALSE(Drive::Find("charaTabs[0]/newMark"));
    EXPECT_TRUE(Drive::Find("charaTabs[1]/newMark"));
    ASSERT_TRUE(popups->OnBackKeyDown());
    // Leaving the house sends exactly one call. The test stops here if it did not, as there would
    // be nothing to answer.
    ASSERT_EQ(Sent::calls.size(), 1u);
    Sent::Answer("{}");
    EXPECT_FALSE(CostumeListService::IsNew(201));
}

}  // namespace Olvo
