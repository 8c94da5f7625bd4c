/*
 * Ranks an account among neighbours and other players in its visitor event. Ranking builds the
 * sorted table from the store, and UpdateRank takes from it the account's rank and the number of
 * players ahead. FinalRank works without the store: it adds that saved number to the neighbours'
 * points at the end of the event. Both ways must treat ties alike, or the final rank would not fit
 * the table.
 */
#include "server/farms/Visitors.h"

#include <algorithm>

#include "server/Social.h"
#include "server/farms/Neighbours.h"

namespace Olvo::Server::Visitors {

static int64_t PointsOfNeighbour(int userId, const UserData::VisitorEvent& event, int64_t now) {
    // Points stop growing at the end of the event, so any later time gives the final score.
    return Neighbours::EventPoints(userId, event.id, std::min(now, event.endTime) - event.startTime);
}

std::vector<UserData::SocialVisitorEventStatus> Ranking(Store& store, const Account& account, int64_t now) {
    const UserData::VisitorEvent& event = *account.offers->visitorEventData->visitorEvent;
    std::vector<UserData::SocialVisitorEventStatus> rows;
    const auto add = [&](const Account& one) {
        const UserData::VisitorEventData& data = *one.offers->visitorEventData;
        const bool isNeighbour = Neighbours::IsNeighbour(one.userId);
        // Neighbours have no status of their own to check. Players need to have joined, and the
        // same event.
        if (!isNeighbour && (!data.status->initialized || data.visitorEvent->id != event.id)) return;
        const UserData::CoreData core = Social::CoreOf(one, account.own->lang);
        const int64_t points = isNeighbour ? PointsOfNeighbour(one.userId, event, now) : data.status->point;
        rows.push_back({core.icon, core.isFarmPrivate, core.name, core.nameLang, core.nickname, points, 0, one.userId});
    };
    for (const int32_t id : Social::Others(store, account.userId))
        if (const auto other = store.Load(id)) add(*other);
    // Added last: the stable sort then leaves the account behind all who have equal points.
    add(account);
    std::stable_sort(rows.begin(), rows.end(), [](const auto& a, const auto& b) { return a.point > b.point; });
    for (size_t i = 0; i < rows.size(); i++) rows[i].rank = int32_t(i) + 1;
    return rows;
}

void UpdateRank(Store& store, Account& account, int64_t now) {
    UserData::VisitorEventStatus& status = *account.offers->visitorEventData->status;
    if (!status.initialized) return;
    account.own->playersAhead = 0;
    // The rank is overwritten row by row until the account's own row ends the walk. With a
    // neighbour, a player and a neighbour before it, the rank is 4 and playersAhead is 1.
    for (const auto& row : Ranking(store, account, now)) {
        status.rank = row.rank;
        if (row.userId == account.userId) return;
        if (!Neighbours::IsNeighbour(row.userId)) account.own->playersAhead++;
    }
}

int FinalRank(const Account& account) {
    const UserData::VisitorEventData& data = *account.offers->visitorEventData;
    int rank = 1 + account.own->playersAhead;
    for (int i = 0; i < Neighbours::COUNT; i++)
        rank += PointsOfNeighbour(Store::FIRST_USER_ID + i, *data.visitorEvent, NEVER) >= data.status->point;
    return rank;
}

}  // namespace Olvo::Server::Visitors
