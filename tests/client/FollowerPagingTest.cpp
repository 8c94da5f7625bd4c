/*
 * Checks which page of followers is asked for next, given how many are there, how many
 * placeholders show and how much time has passed.
 */
#include "client/popups/people/FollowerPaging.h"

#include <gtest/gtest.h>

#include <utility>

namespace Olvo {

static std::pair<int, int> PairOf(FollowerPaging::Page page) { return {page.offset, page.count}; }

TEST(FollowerPagingTest, FewPlaceholdersWaitAndManyDoNot) {
    FollowerPaging paging(20, 8);
    EXPECT_EQ(PairOf(paging.Next(0, 5, 0)), std::pair(0, 5));
    EXPECT_EQ(paging.Next(0, 5, 6).count, 0) << "they are on their way";
    paging.Arrived({0, 5}, 5);
    EXPECT_EQ(paging.Next(5, 2, 4.9f).count, 0);
    // The times add up: 4.9 and 0.2 together end the wait.
    EXPECT_EQ(PairOf(paging.Next(5, 2, 0.2f)), std::pair(5, 2));
    // Entries 5 and 6 are already asked for, so the page starts at 7.
    EXPECT_EQ(PairOf(paging.Next(5, 12, 0)), std::pair(7, 8));
    EXPECT_EQ(PairOf(paging.Next(5, 25, 0)), std::pair(15, 5)) << "no more than are listed";
    EXPECT_EQ(paging.Next(5, 25, 6).count, 0);
}

TEST(FollowerPagingTest, AfterAShortPageTheNextOneWaits) {
    FollowerPaging paging(30, 20);
    paging.Arrived(paging.Next(0, 15, 0), 2);
    EXPECT_EQ(paging.Next(2, 13, 4.9f).count, 0);
    EXPECT_EQ(PairOf(paging.Next(2, 13, 0.2f)), std::pair(2, 13));
}

}  // namespace Olvo
