/*
 * Decides what players see of each other: names, whom they can meet, and open requests for help
 * with trains. UpdateHelpFlag asks AsksForHelp about the followed accounts and notes the result in
 * the farm it was given; saving that is left to the store.
 */
#include "server/Social.h"

#include "server/Texts.h"
#include "server/farms/Neighbours.h"

namespace Olvo::Server::Social {

static constexpr int SHOWN = 60;

UserData::CoreData CoreOf(const Account& account, const Str& lang) {
    // This is a copy, so the translated name below never gets into the neighbour's own farm.
    UserData::CoreData core = *account.farm->coreData;
    if (Neighbours::IsNeighbour(account.userId)) {
        // The texts count from 1: FIRST_USER_ID itself gives server_farm_1.
        core.name = Texts::Get(TextOf("server_farm_", account.userId - Store::FIRST_USER_ID + 1), lang);
        core.nameLang = lang;
    }
    return core;
}

bool AsksForHelp(const Account& account, const Account& helper) {
    if (!helper.farm->stationData->station->unlocked) return false;
    for (const auto& train : account.farm->stationData->trains)
        for (const auto& item : train->items)
            if (item->helpRequested && !item->helpCompleted && !item->loaded) return true;
    return false;
}

List<int32_t> Others(Store& store, int32_t userId) {
    auto ids = List<int32_t>::Empty();
    for (int i = 0; i < Neighbours::COUNT; i++) ids.push_back(Store::FIRST_USER_ID + i);
    // Neighbours have the lowest ids, so players are those above the last of them. They fill up
    // the list to at most SHOWN.
    Statement rows =
        store.database
            .Prepare("SELECT userId FROM accounts WHERE userId <> ? AND userId > ? ORDER BY userId DESC LIMIT ?")
            .Bind(userId, ids.back(), SHOWN - Neighbours::COUNT);
    while (rows.Next()) ids.push_back(int32_t(rows.Int(0)));
    return ids;
}

void UpdateHelpFlag(Store& store, Account& account) {
    bool asks = false;
    for (int32_t id : store.GetFollowed(account.userId)) {
        const auto other = store.Load(id);
        // A followed id without an account counts as not asking. The first one that asks ends the
        // search.
        if ((asks = other && AsksForHelp(*other, account))) break;
    }
    account.farm->followingUserData->helpRequested = asks;
}

}  // namespace Olvo::Server::Social
