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
    ExpectAllTaken(Receives<UserData::UserData1>::IsTaken, notBuiltYet);
}

TEST(PlacesTest, Offers) {
    std::set<UserData2Place> notBuiltYet;
    ExpectAllTaken(Receives<UserData::UserData2>::IsTaken, notBuiltYet);
}

TEST(PlacesTest, ThePresentBox) {
    std::set<GameDataPlace> notBuiltYet;
    ExpectAllTaken(Receives<UserData::GameData>::IsTaken, notBuiltYet);
}

TEST(PlacesTest, TheSync) {
    std::set<SyncDataPlace> notBuiltYet;
    ExpectAllTaken(Receives<UserData::SyncData>::IsTaken, notBuiltYet);
}

TEST(PlacesTest, TheClock) {
    std::set<TimedPlace> notBuiltYet;
    ExpectAllTaken(TimedService::IsTaken, notBuiltYet);
}

}  // namespace Olvo
