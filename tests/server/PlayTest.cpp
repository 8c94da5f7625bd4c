/*
 * Plays single actions on an account in memory, without a network or a server process, and checks
 * times, stocks, coins and experience on the farm. Do turns an action into JSON and gives it to
 * PlayAction through a Player made for that one call, so whatever lasts from one action to the
 * next lies in the account. A refusal shows as a farm that stays as it was, and a disagreement
 * with the client as a warning gathered from the log. The content has to be loaded before a farm
 * is played on, and the time of each action is given by the test.
 */
#include <gtest/gtest.h>

#include "base/Json.h"
#include "base/Log.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "server/MasterDocument.h"
#include "server/farms/Farms.h"
#include "server/offers/Bonuses.h"
#include "server/offers/Calendar.h"
#include "server/play/Actions.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

// Times are in milliseconds, so MINUTE is 60000, the time that wheat takes to ripen.
static constexpr int64_t NOW = 1766725200000;
static constexpr int64_t MINUTE = 60 * 1000;
static constexpr int WHEAT = 100000, MILK = 300000, BREAD = 400000;
static constexpr int BARN = 1030001, BAKERY = 1040001, FIRST_FIELD = 1010001;

class PlayTest : public testing::Test {
protected:
    Account account;
    std::vector<std::string> warnings;
    // Declared after the warnings and so destroyed before them; the handler cannot write to a
    // vector that is gone.
    Subscription listening;

    void SetUp() override {
        MasterDocument::Load(SOURCE_DIR "/content");
        account = Farms::Create(100000050, "EN", Start::NEW, NOW);
        // A running bonus would shorten work, a minute to 54 seconds, and upset the exact times
        // expected below.
        account.offers->decoBonusData->decoBonusBase->id = 0;  // no campaign
        listening = Log::OnMessage.Subscribe([this](Log::Kind kind, const std::string& text) {
            if (kind == Log::Kind::WARNING) warnings.push_back(text);
        });
    }

    // The claim is the text that the client would hash.
    template <class Action>
    void Do(Action action, int64_t at, const std::string& claim = "") {
        action.t = at;
        // Some actions carry no status of the client, so this compiles to nothing for them.
        // Without a claim the status stays at its default.
        if constexpr (requires { action.updatedStatus; })
            if (!claim.empty()) action.updatedStatus = UpdatedStatus::CreateHash(claim);
        Player player(account, at);
        // True does not mean that the action was carried out: ExpectRefused comes through here as
        // well, and a refused action passes this check.
        ASSERT_TRUE(PlayAction(player, {action.type, JsonUtil::ToJson(action)}));
    }
    template <class Action>
    void ExpectRefused(const Action& action, int64_t at = NOW) {
        // Compares the whole farm as text, so a coin taken or a count changed by a refused action
        // would be noticed.
        const std::string before = JsonUtil::ToJson(*account.farm);
        Do(action, at);
        EXPECT_EQ(JsonUtil::ToJson(*account.farm), before) << JsonUtil::ToJson(action);
    }
    int Count(int itemId) { return account.farm->itemList->items.Get(itemId); }
    UserData::CoreData& Core() { return *account.farm->coreData; }
    UserData::FacilityData& Facility(int id) { return *account.farm->facilityList->facilities.Get(id); }
};

TEST_F(PlayTest, FromSeedToBread) {
    const int coin = Core().coin, xp = Core().xp, wheat = Count(WHEAT), milk = Count(MILK);
    PlantCreateAction plant;
    plant.facilityId = FIRST_FIELD;
    plant.itemId = WHEAT;
    plant.plantedAt = NOW;
    // The claim is the state after the action: planting costs one coin, and no item is listed. The
    // harvest below lists wheat with its new count. A claim that differs from the server's state
    // would leave a warning, which the last line of the test looks for.
    Do(plant, NOW,
       TextOf("xp=", xp, "|jewel=", Core().jewelFree, "|coin=", coin - 1,
              "|items=|decos=|profileIcons=|recipes=|nicknames=|costumes="));
    EXPECT_EQ(Facility(FIRST_FIELD).cropEndTime, NOW + MINUTE);

    PlantHarvestAction harvest;
    harvest.facilityId = FIRST_FIELD;
    harvest.itemId = WHEAT;
    harvest.harvestedAt = NOW + MINUTE;
    Do(harvest, NOW + MINUTE,
       TextOf("xp=", xp + 1, "|jewel=", Core().jewelFree, "|coin=", coin - 1, "|items=100000:", wheat + 1,
              "|decos=|profileIcons=|recipes=|nicknames=|costumes="));
    EXPECT_EQ(Count(WHEAT), wheat + 1);

    AnimalStartAction feed;
    feed.facilityId = BARN;
    // A cow eats one wheat, which is why the harvested one is gone again when the milk is counted.
    feed.slotIndexes = {1};
    feed.productionStratTime = NOW + 2 * MINUTE;
    Do(feed, feed.productionStratTime);
    AnimalAcquireAction collect;
    collect.facilityId = BARN;
    collect.count = 1;
    collect.startedAt = collect.acquiredAt = NOW + 4 * MINUTE;
    Do(collect, collect.acquiredAt);
    EXPECT_EQ(Count(MILK), milk + 1);
    EXPECT_EQ(Count(WHEAT), wheat);

    FactoryStartAction bake;
    bake.facilityId = BAKERY;
    bake.itemId = BREAD;
    // Taken two minutes later, which is just what one bread needs.
    bake.productionStratTime = NOW + 5 * MINUTE;
    Do(bake, bake.productionStratTime);
    FactoryAcquireAction take;
    take.facilityId = BAKERY;
    take.showcaseIndexes = {0};
    take.startedAt = take.acquiredAt = NOW + 7 * MINUTE;
    Do(take, take.acquiredAt);
    EXPECT_EQ(Count(BREAD), 1);
    // One for the harvest, three for the milk and four for the bread.
    EXPECT_EQ(Core().xp, xp + 1 + 3 + 4);
    EXPECT_TRUE(warnings.empty()) << warnings[0];
}

// A game that skips the first play sends what is done on its farm.
TEST_F(PlayTest, OnTheFirstDayCropsRipenToo) {
    account = Farms::Create(100000051, "EN", Start::TUTORIAL, NOW);
    // This account is new and did not pass through SetUp, so the bonus has to be cleared again.
    account.offers->decoBonusData->decoBonusBase->id = 0;
    PlantCreateAction plant;
    plant.facilityId = FIRST_FIELD;
    plant.itemId = WHEAT;
    plant.plantedAt = NOW;
    Do(plant, NOW);
    EXPECT_EQ(Facility(FIRST_FIELD).cropEndTime, NOW + MINUTE);
    EXPECT_GT(account.farm->questData->quests.size(), 1u) << "they were replaced by the script's";
}

TEST_F(PlayTest, AQueueMovesUpWhenItsFirstIsHurried) {
    // Enough for three breads, so the queue does not stop for want of something.
    account.farm->itemList->items[WHEAT] = account.farm->itemList->items[MILK] = 5;
    const int jewels = Core().jewelFree;
    FactoryStartAction bake;
    bake.facilityId = BAKERY;
    bake.itemId = BREAD;
    // The three are ordered a second apart, but each waits for the one before: at two minutes a
    // bread they end at 2, 4 and 6 minutes.
    for (int i = 0; i < 3; i++) {
        bake.productionStratTime = NOW + i * 1000;
        Do(bake, bake.productionStratTime);
    }
    EXPECT_EQ(Facility(BAKERY).slots[2]->endTime, NOW + 6 * MINUTE);
    FactoryShortenAction hurry;
    hurry.facilityId = BAKERY;
    // One minute of the first bread is left and costs one jewel. The second then starts at minute
    // 1 instead of 2, so the third ends at 5 instead of 6.
    hurry.shortenedAt = NOW + MINUTE;
    Do(hurry, hurry.shortenedAt);
    EXPECT_EQ(Core().jewelFree, jewels - 1);
    EXPECT_EQ(Facility(BAKERY).slots[1]->startTime, NOW + MINUTE);
    EXPECT_EQ(Facility(BAKERY).slots[2]->endTime, NOW + 5 * MINUTE);
}

TEST_F(PlayTest, ThingsGoToTheStoreRoomAndBack) {
    static constexpr int SUNFLOWER = 4002000;
    const size_t tiles = account.farm->farmData->tiles.size();
    const int coin = Core().coin;
    DecoStoreAction store;
    // A sunflower stands here from the start. It is put back elsewhere below, and then a second
    // one is bought.
    store.x = 23;
    store.y = 18;
    Do(store, NOW);
    EXPECT_EQ(account.farm->farmData->tiles.size(), tiles - 1);
    DecoPutAction put;
    put.decoId = SUNFLOWER;
    put.x = put.y = 27;
    Do(put, NOW);
    DecoCreatePutAction another;
    another.decoId = SUNFLOWER;
    another.x = 28;
    another.y = 27;
    Do(another, NOW);
    // Things owned are counted whether they stand on the farm or not, so the first sunflower is
    // still among the two.
    EXPECT_EQ(account.farm->decoList->ownDecos.Get(SUNFLOWER), 2);
    // Putting back what was stored is free; the 30 coins are for the new one.
    EXPECT_EQ(Core().coin, coin - 30);
    // Of all the quests one alone moves, and by one, though three actions handled a deco.
    for (const auto& quest : account.farm->questData->quests) EXPECT_EQ(quest->progress, quest->id == 1003 ? 1 : 0);
}

TEST_F(PlayTest, WhatTheGameDoesNotOfferIsNotDone) {
    static constexpr int WINDMILL = 4019000;
    // Riches enough that none of the refusals below can come from a lack of money.
    Core().coin = Core().jewelFree = 100000;
    Do(DecoStoreAction(), NOW);  // the first playing puts the records in order

    DecoCreatePutAction withoutRecipe;
    withoutRecipe.decoId = WINDMILL;
    withoutRecipe.x = withoutRecipe.y = 27;
    ExpectRefused(withoutRecipe);

    // The barn stands here, and a building of this kind cannot go to the store room.
    DecoStoreAction barn;
    barn.x = 18;
    barn.y = 10;
    ExpectRefused(barn);

    PlantCreateAction plant;
    plant.facilityId = FIRST_FIELD;
    // Bread is a real item but nothing that grows, so a field must not take it.
    plant.itemId = BREAD;
    ExpectRefused(plant);

    FactoryStartAction tooEarly;
    tooEarly.facilityId = BAKERY;
    // Looks among the things the bakery makes for one above the player's level. Were none found,
    // the id would stay 0 and the refusal would prove nothing about levels, hence the check after
    // the loop.
    for (const Master::Item* item : MasterDataManager::Item.FindByDecoId(1040000))
        if (item->unlockLv > Core().lv) tooEarly.itemId = item->id;
    ASSERT_NE(tooEarly.itemId, 0);
    ExpectRefused(tooEarly);
}

TEST_F(PlayTest, ACropIsTakenWhenItIsRipeOrPaidFor) {
    const int wheat = Count(WHEAT);
    PlantCreateAction plant;
    PlantShortenAction hurry;
    PlantHarvestAction harvest;
    plant.facilityId = hurry.facilityId = harvest.facilityId = FIRST_FIELD;
    plant.itemId = WHEAT;
    Do(plant, NOW);
    // Two seconds short of ripe is still too early, and the crop must stay on the field.
    ExpectRefused(harvest, NOW + MINUTE - 2000);
    // Once paid for, the crop can be taken in the same millisecond.
    Do(hurry, NOW + 5000);
    Do(harvest, NOW + 5000);
    EXPECT_EQ(Count(WHEAT), wheat + 1);
}

// The clock was set to another week and back, or the week has just turned: the two sides hold different bonuses.
TEST_F(PlayTest, WorkEndsAsInTheGameWhicheverWeekTheServerIsIn) {
    // Even weeks have the bonus. If NOW lies in an odd one, a week later is even.
    const int64_t inBonus = Calendar::WeekOf(NOW) % 2 ? NOW + Calendar::WEEK : NOW;
    const UserData::DecoBonusData bonus = Bonuses::DecoBonusAt(inBonus);
    account.farm->decoList->ownDecos.Clear();
    // Exactly one deco that counts for the bonus, so its effect is the same whatever the farm
    // began with.
    account.farm->decoList->ownDecos[bonus.items[0]->decoId] = 1;
    PlantCreateAction plant;
    plant.itemId = WHEAT;
    plant.facilityId = FIRST_FIELD;
    for (const bool gameHasIt : {true, false}) {
        // Puts the server into the week opposite to the game's: without the bonus when the game
        // has it, and with it when the game has not. The flag in the action must decide.
        Farms::Refresh(account, gameHasIt ? inBonus - Calendar::WEEK : inBonus);
        plant.isDecoBonusActive = gameHasIt;
        Do(plant, inBonus);
        // With the bonus 60000 becomes 54000. The id moves on afterwards, because the first field
        // is still taken by its crop in the second round.
        EXPECT_EQ(Facility(plant.facilityId++).cropEndTime - inBonus, gameHasIt ? MINUTE * 9 / 10 : MINUTE);
    }
}

TEST_F(PlayTest, NothingIsPutWhereSomethingStandsOrOnClosedLand) {
    static constexpr int SUNFLOWER = 4002000;
    Core().coin = 1000;
    Core().lv = 12;              // more fields are open
    Do(DecoStoreAction(), NOW);  // the first playing puts the records in order
    DecoCreatePutAction flower;
    flower.decoId = SUNFLOWER;
    FieldPutAction field;
    // A field that is not on the farm yet; level 12 allows it, so a refusal is due to the place
    // alone.
    field.facilityId = FIRST_FIELD + 4;
    DecoMoveAction move;  // of the field at 17, 18
    move.previousX = 17;
    move.previousY = 18;
    // The first and the last cell of another field, the sunflower, the woods.
    for (const auto& [x, y] : {std::pair{19, 17}, {20, 18}, {23, 18}, {32, 32}}) {
        // Fields cover two cells by two: the one at 19, 17 reaches to 20, 18, so both of its
        // corners are tried.
        flower.x = field.x = move.currentX = x;
        flower.y = field.y = move.currentY = y;
        ExpectRefused(flower);
        ExpectRefused(field);
        ExpectRefused(move);
    }
    // Its first cell is free, another is not.
    for (const auto& [x, y] : {std::pair{22, 17}, {29, 27}}) {
        // At 22, 17 the field would also cover 23, 18, where the sunflower stands.
        field.x = x;
        field.y = y;
        ExpectRefused(field);
    }

    // The refusals above have left warnings; from here on there must be none.
    warnings.clear();
    // The field covers 17 to 18 and 18 to 19, so one step down overlaps its own lower half. Its
    // old place must not count as taken.
    move.currentX = 17;
    move.currentY = 19;
    Do(move, NOW);  // half onto its own place
    // Covers 19 to 20 in both directions, touching the moved field on its left and the one at 19,
    // 17 above without sharing a cell.
    field.x = 19;
    field.y = 19;
    Do(field, NOW);  // side by side with two others
    EXPECT_TRUE(warnings.empty()) << warnings[0];
}

TEST_F(PlayTest, TellsWhenTheClientClaimsAnotherState) {
    ItemSellAction sell;
    sell.soldItems[WHEAT] = 1;
    // The sale is valid, but the claimed state is not what the server arrives at, which gives one
    // warning that names the action.
    Do(sell, NOW, "xp=1000000");
    ASSERT_EQ(warnings.size(), 1u);
    EXPECT_NE(warnings[0].find("item-sell"), std::string::npos);
    DecoStoreAction nothing;
    Do(nothing, NOW);  // there is nothing at 0, 0
    // An action that cannot be carried out is logged with its name, and the call still succeeds.
    EXPECT_NE(warnings.back().find("cannot have done this: deco-store"), std::string::npos);
}

}  // namespace Olvo::Server
