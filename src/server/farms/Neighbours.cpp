/*
 * Keeps a fixed set of accounts that nobody plays, and makes them act as if somebody did. Settle
 * creates whichever are absent, Greet ties them to a newcomer, BeginDay renews the requests for
 * help, and HelpOut lets one of them answer a player's request. Levels, looks and habits come from
 * one constant table, found by the offset of the user id. Event points are not stored but reckoned
 * from the time that has passed, so no job has to run for them.
 */
#include "server/farms/Neighbours.h"

#include <algorithm>

#include "server/Texts.h"
#include "server/farms/FarmPlan.h"
#include "server/farms/Farms.h"
#include "server/offers/Calendar.h"
#include "server/offers/Draw.h"
#include "server/offers/Events.h"
#include "server/offers/Trains.h"

namespace Olvo::Server::Neighbours {

struct Neighbour {
    int level, icon, nickname;
    int costume;  // besides the default looks
    bool isPrivate = false;
    // Needs a level of at least 8: BeginDay takes the first train unasked, and Settle gives one
    // only from that level on.
    bool asksForHelp = false;
};

// The place in the table is the offset from the first user id, so another order would give stored
// accounts the costume and points of somebody else. The private farm stands last, where the draw
// in HelpOut does not reach.
static const Neighbour ALL[COUNT] = {{14, 3, 3, 101},  {9, 1, 2, 201},
                                     {17, 12, 4, 301}, {22, 8, 5, 801, false, true},
                                     {6, 5, 2, 301},   {12, 14, 8, 401},
                                     {15, 2, 4, 501},  {26, 9, 6, 901},
                                     {11, 6, 3, 601},  {19, 15, 9, 501, false, true},
                                     {30, 7, 7, 701},  {24, 11, 5, 201, true}};

static constexpr int VISITOR_LEVEL = 12;                  // they ask for what most visitors have
static constexpr int64_t SETTLED_AT = 1'700'000'000'000;  // before any player came
static constexpr int64_t HELP_COMES_AFTER = 3 * 60 * 1000;

bool IsNeighbour(int userId) { return userId >= Store::FIRST_USER_ID && userId < Store::FIRST_USER_ID + COUNT; }

// Only for ids that pass IsNeighbour: the offset is not checked here.
static const Neighbour& Find(int userId) { return ALL[userId - Store::FIRST_USER_ID]; }

// The experienced ones had guests before the player came: the higher the level, the better the rank.
static void RememberGuests(Account& account, int level, int64_t now) {
    constexpr int LAST_TROPHY = 4;
    // A history that is there stays, so Greet may come here for each newcomer without adding the
    // same visits again.
    if (level < VISITOR_LEVEL || !account.own->history.empty()) return;
    // Level 30 has nobody above and gets rank 1. Level 14 has seven above and gets rank 8, for
    // which the trophy below stops at 4.
    const int rank = 1 + int(std::ranges::count_if(ALL, [level](const Neighbour& one) { return one.level > level; }));
    // The latest visit goes in first, for the first entry is also the one shown as the last event.
    for (int weeks : {2, 3, 4}) {
        const UserData::VisitorEvent visit = Events::VisitorEventAt(now - weeks * Calendar::WEEK, level);
        account.own->history.push_back(Rec<UserData::EventHistory>::New(
            UserData::EventHistory{visit.id, visit.startTime, std::min(rank, LAST_TROPHY), visit.type, rank}));
    }
    account.offers->eventHistoryData->eventHistory = account.own->history[0];
}

void Settle(Store& store) {
    Database::Transaction transaction(store.database);
    for (int i = 0; i < COUNT; i++) {
        if (store.Load(Store::FIRST_USER_ID + i)) continue;  // each by itself: a rescue may have lost one
        const Neighbour& neighbour = ALL[i];
        Account account = Farms::Create(Store::FIRST_USER_ID + i, "JA", Start::NEW, SETTLED_AT);
        UserData::CoreData& core = *account.farm->coreData;
        core.lv = neighbour.level;
        core.icon = neighbour.icon;
        core.nickname = neighbour.nickname;
        core.isFarmPrivate = neighbour.isPrivate;
        UserData::StationData& station = *account.farm->stationData;
        station.station->unlocked = neighbour.level >= 8;
        if (station.station->unlocked)
            station.trains.push_back(Rec<UserData::TrainData>::New(
                Trains::Make({account.userId, std::min(neighbour.level, VISITOR_LEVEL), 0, 1})));
        account.inbox->inboxData->details.clear();
        store.Add(account, "");
        // Each follows the next and the fifth after, round the end of the table: number 11 follows
        // 0 and 4. An id is enough here, as the account behind it may be made only later in the
        // loop.
        for (int other : {1, 5}) store.Follow(account.userId, Store::FIRST_USER_ID + (i + other) % COUNT, SETTLED_AT);
    }
    transaction.Commit();
}

void BeginDay(Store& store, int64_t now) {
    for (int i = 0; i < COUNT; i++) {
        if (!ALL[i].asksForHelp) continue;
        const auto account = store.Load(Store::FIRST_USER_ID + i);
        // Once a day: the time of the last request tells whether today's train is made already.
        // Without this, a second call would wipe out help given since.
        if (!account || Calendar::DayOf(account->own->helpAskedAt) == Calendar::DayOf(now)) continue;
        account->own->helpAskedAt = now;
        UserData::TrainData& train = *account->farm->stationData->trains[0];
        // The old train is overwritten in its record, and its finished slots go with it. The level
        // is capped as in Settle: 22 asks for goods of level 12.
        train = Trains::Make({account->userId, std::min(ALL[i].level, VISITOR_LEVEL), 0, Calendar::DayOf(now)});
        for (int slot : {1, 4}) train.items[size_t(slot)]->helpRequested = true;
    }
}

void Greet(Store& store, int32_t userId, int64_t now) {
    // The first argument follows the second. Number 3 is one of those who ask for help.
    for (int i : {0, 3}) store.Follow(Store::FIRST_USER_ID + i, userId, now);
    for (int i = 0; i < COUNT; i++)
        if (const auto account = store.Load(Store::FIRST_USER_ID + i)) RememberGuests(*account, ALL[i].level, now);
}

void HelpOut(Store& store, Account& account, int64_t now) {
    // Zero means that nothing was ever asked. The time is not reset after the help, so later calls
    // get past this line and rely on the check of each slot.
    if (account.own->helpAskedAt == 0 || now < account.own->helpAskedAt + HELP_COMES_AFTER) return;
    Draw draw("helper", {account.userId, 0, 0, int32_t(account.own->helpAskedAt / 1000)});
    for (const auto& train : account.farm->stationData->trains)
        for (const auto& slot : train->items) {
            if (!slot->helpRequested || slot->helpCompleted || slot->loaded) continue;
            // The upper bound keeps the last neighbour, the private one, out of the draw. Each
            // slot draws anew, so one train can have several helpers.
            const auto helper = store.Load(Store::FIRST_USER_ID + draw.Range(0, COUNT - 2));
            if (!helper) return;
            slot->helpCompleted = true;
            slot->helperId = helper->userId;
            slot->helperName =
                Texts::Get(TextOf("server_farm_", helper->userId - Store::FIRST_USER_ID + 1), account.own->lang);
            slot->helperLang = account.own->lang;
            slot->helperProfileIconId = helper->farm->coreData->icon;
            // One entry for each slot, so a train helped twice is in the list twice.
            account.own->helped.push_back(train->index);
        }
}

void LayFarm(Account& account, const Str& lang, int64_t now) {
    const int number = account.userId - Store::FIRST_USER_ID + 1;
    UserData::UserData1& farm = *account.farm;
    farm.coreData->name = Texts::Get(TextOf("server_farm_", number), lang);
    farm.coreData->nameLang = lang;
    // The plan is loaded into an empty farm, or what the account had before would stand among it.
    // Level, icon and nickname stay as Settle set them.
    farm.farmData->tiles.clear();
    farm.farmData->expansion.clear();
    farm.facilityList->facilities.Clear();
    farm.decoList->ownDecos.Clear();
    FarmPlan(account, now).Load(TextOf("neighbour_", number));
    // The hundreds tell which costumes replace each other: 401 takes the place of a selected one
    // from 400 to 499, and the others stay.
    for (int32_t& costume : farm.costumeList->selectedCostumes)
        if (costume / 100 == Find(account.userId).costume / 100) costume = Find(account.userId).costume;
}

int64_t EventPoints(int userId, int32_t eventId, int64_t elapsed) {
    // The draw is given the neighbour and the event but not the elapsed time: with another pace at
    // each call, points could fall during an event.
    Draw draw("visit points", {userId, 0, 0, eventId});
    const int64_t aDay =
        Find(userId).level * Find(userId).level * draw.Range(15, 35) / 100;  // more and better workshops
    // Multiplied before the division, so parts of a day count. Level 30 with a draw of 20 makes
    // 180 a day, and 90 after half a day. Before the start it is 0.
    return std::max<int64_t>(0, elapsed) * aDay / Calendar::DAY;
}

}  // namespace Olvo::Server::Neighbours
