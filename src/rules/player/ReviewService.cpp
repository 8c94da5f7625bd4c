/*
 * Offers the player a rating popup and marks the account as reviewed once the server has been
 * told. EnableReview arms a flag, ReviewStart uses it up and shows the popup unless the mark is
 * set, and the popup's callback queues ReviewCheck before it opens the store page. The mark sits
 * in the record taken from the login document.
 */
#include "rules/player/ReviewService.h"

#include "base/Log.h"
#include "rules/Outside.h"
#include "rules/Services.h"
#include "rules/api/AccountMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {
struct ReviewState {
    Rec<UserData::ReviewData> entity;
    bool isReviewEnable = false;
};
ServiceState<ReviewState> reviewState;
}  // namespace

static Receives<UserData::UserData2> receiveReview(UserData2Place::REVIEW, [](UserData::UserData2& data) {
    reviewState->entity = data.reviewData;
});

static void OpenStorePage() { Outside::OpenUrl(MasterDataManager::Localize.GetText("url_app_store_android")); }

static void OpenReviewCheckPopup() {
    ReviewService::ReviewCheck(nullptr);
    OpenStorePage();  // does not wait for the answer
}

void ReviewService::EnableReview() { reviewState->isReviewEnable = true; }
bool ReviewService::IsReviewed() { return reviewState->entity->isReviewed; }

void ReviewService::ReviewStart() {
    if (!reviewState->isReviewEnable) return;
    // Cleared before the reviewed check, so one arming gives at most one offer.
    reviewState->isReviewEnable = false;
    if (IsReviewed()) return;
    Log::Plain("Open Review Popup.");
    OfferReview();
}

void ReviewService::OfferReview() { Outside::ShowReviewCheckPopup(OpenReviewCheckPopup); }

void ReviewService::TestReviewStart() { Outside::ShowReviewCheckPopup(OpenStorePage); }

void ReviewService::ReviewCheck(std::function<void()> onExcuted) {
    // For a reviewed player nothing is queued and onExcuted is not called.
    if (IsReviewed()) return;
    ApiHandler::SendQueue(
        Net::Api::ReviewCheckApi(),
        [entity = reviewState->entity, onExcuted] {
            entity->isReviewed = true;
            if (onExcuted) onExcuted();
        },
        Blocker::SHOWN);
}

}  // namespace Olvo
