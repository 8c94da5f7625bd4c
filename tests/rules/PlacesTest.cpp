// Every place for a login document, a sync marker or the clock has its service. What is not built yet is listed here,
// and has to leave the list when it comes.

#include <gtest/gtest.h>

#include <set>

#include "rules/TimedServices.h"
#include "rules/player/UserGameDataService.h"

namespace Olvo {

template <class Place>
static void ExpectAllTaken(bool (*isTaken)(Place), const std::set<Place>& notBuiltYet) {
    for (int place = 0; place < int(Place::COUNT); place++)
        EXPECT_NE(isTaken(Place(place)), notBuiltYet.contains(Place(place))) << "place " << place;
}

TEST(PlacesTest, TheFarm) {
    std::set<UserData1Place> notBuiltYet;
    notBuiltYet.insert(UserData1Place::FISHING);
    ExpectAllTaken(Receives<UserData::UserData1>::IsTaken, notBuiltYet);
}

TEST(PlacesTest, Offers) {
    std::set<UserData2Place> notBuiltYet;
    notBuiltYet.insert(UserData2Place::DAILY_SHOP);
    notBuiltYet.insert(UserData2Place::LIMITED_SHOP);
    notBuiltYet.insert(UserData2Place::PERMANENT_PACKS);
    notBuiltYet.insert(UserData2Place::LIMITED_PACKS);
    notBuiltYet.insert(UserData2Place::JEWEL_SHOP);
    ExpectAllTaken(Receives<UserData::UserData2>::IsTaken, notBuiltYet);
}

TEST(PlacesTest, ThePresentBox) {
    std::set<GameDataPlace> notBuiltYet;
    ExpectAllTaken(Receives<UserData::GameData>::IsTaken, notBuiltYet);
}

TEST(PlacesTest, TheSync) {
    std::set<SyncDataPlace> notBuiltYet;
    notBuiltYet.insert(SyncDataPlace::DAILY_SHOP);
    notBuiltYet.insert(SyncDataPlace::LIMITED_SHOP);
    notBuiltYet.insert(SyncDataPlace::LIMITED_PACKS);
    notBuiltYet.insert(SyncDataPlace::REQUEST_EVENT);
    notBuiltYet.insert(SyncDataPlace::VISITOR_EVENT);
    notBuiltYet.insert(SyncDataPlace::JEWEL_SHOP);
    ExpectAllTaken(Receives<UserData::SyncData>::IsTaken, notBuiltYet);
}

TEST(PlacesTest, TheClock) {
    std::set<TimedPlace> notBuiltYet;
    notBuiltYet.insert(TimedPlace::LIMITED_SHOP);
    notBuiltYet.insert(TimedPlace::LIMITED_PACKS);
    notBuiltYet.insert(TimedPlace::VISITOR_EVENT);
    ExpectAllTaken(TimedService::IsTaken, notBuiltYet);
}

}  // namespace Olvo
