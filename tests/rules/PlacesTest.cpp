// Every place for a login document, a sync marker or the clock has its service.

#include <gtest/gtest.h>

#include "rules/TimedServices.h"
#include "rules/player/UserGameDataService.h"

namespace Olvo {

template <class Place>
static void ExpectAllTaken(bool (*isTaken)(Place)) {
    for (int place = 0; place < int(Place::COUNT); place++) EXPECT_TRUE(isTaken(Place(place))) << "place " << place;
}

TEST(PlacesTest, TheFarm) { ExpectAllTaken(Receives<UserData::UserData1>::IsTaken); }
TEST(PlacesTest, Offers) { ExpectAllTaken(Receives<UserData::UserData2>::IsTaken); }
TEST(PlacesTest, ThePresentBox) { ExpectAllTaken(Receives<UserData::GameData>::IsTaken); }
TEST(PlacesTest, TheSync) { ExpectAllTaken(Receives<UserData::SyncData>::IsTaken); }
TEST(PlacesTest, TheClock) { ExpectAllTaken(TimedService::IsTaken); }

}  // namespace Olvo
