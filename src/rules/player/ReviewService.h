#pragma once

#include <functional>

namespace Olvo {

// Asks the player, once some levels are reached, to rate the game in the store.
class ReviewService {
public:
    static void EnableReview();     // the reached level asks for it
    static void ReviewStart();      // offers it when it is armed
    static void OfferReview();      // at the player's own wish, also a second time
    static void TestReviewStart();  // for developers: whatever its state
    static void ReviewCheck(std::function<void()> onExcuted);
    static bool IsReviewed();
};

}  // namespace Olvo
