/*
 * Tracks whether the tutorial runs and which step it is at, and makes the fixed order, quest and
 * reward used in it. Each login calls Init with the player's level, which starts or skips the
 * tutorial. While it runs, SetCustomSpecifiedId announces steps and SetProceedFlag passes flags on
 * to CurrentCustomProcess. End closes it and tells those who wait on OnFinished.
 */
#include "rules/tutorial/TutorialService.h"

#include <algorithm>

#include "base/Log.h"
#include "rules/Services.h"
#include "rules/master/KnownItems.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct TutorialState {
    bool isProcessing = false;
    TutorialStep specifiedId = TutorialStep::NONE;
};
ServiceState<TutorialState> tutorialState;

Receives<UserData::UserData1> receiveTutorial(UserData1Place::TUTORIAL, [](UserData::UserData1& data) {
    TutorialService::Init(data.coreData->lv);
});

}  // namespace

bool TutorialService::IsProcessing() { return tutorialState->isProcessing; }

void TutorialService::Init(int level) {
    // Drops subscribers left from an earlier login whose tutorial never ended; they would
    // otherwise be called at the end of this one.
    OnFinished.Clear();
    tutorialState->isProcessing = level == 1 && !SkipMode;
    // Set directly, so OnCustomPhaseStarted isn't raised for the reset.
    tutorialState->specifiedId = TutorialStep::NONE;
    Log::Plain("TutorialService IsProcessing: ", tutorialState->isProcessing ? "True" : "False");
}

void TutorialService::End() {
    // Cleared before the event, so subscribers that ask IsProcessing already get false. Clearing
    // the event afterwards makes each subscription good for one ending.
    tutorialState->isProcessing = false;
    OnFinished.Raise();
    OnFinished.Clear();
}

void TutorialService::SetProceedFlag(TutorialStep specificId) {
    if (tutorialState->isProcessing) CurrentCustomProcess(specificId);
}

void TutorialService::SetCustomSpecifiedId(TutorialStep specifiedId) {
    // Telling the same step twice doesn't start its phase again.
    if (tutorialState->specifiedId == specifiedId) return;
    Log::Plain("Tutorial customSpecifiedId: ", int(specifiedId));
    tutorialState->specifiedId = specifiedId;
    OnCustomPhaseStarted.Raise(specifiedId);
}

TutorialStep TutorialService::GetCustomSpecifiedId() { return tutorialState->specifiedId; }

bool TutorialService::ContainsCurrentCustomSpecfiedId(const std::vector<TutorialStep>& activeSpecifiedIds) {
    // End leaves the last step in place, so the running flag has to be checked as well.
    if (!tutorialState->isProcessing || tutorialState->specifiedId == TutorialStep::NONE) return false;
    return std::count(activeSpecifiedIds.begin(), activeSpecifiedIds.end(), tutorialState->specifiedId) > 0;
}

// The steps in which this decoration may be placed. Other decorations give an empty list, which
// ContainsCurrentCustomSpecfiedId answers with false.
std::vector<TutorialStep> TutorialService::GetActiveSpecifiedIds(int decoId) {
    if (decoId == KnownDecos::SUNFLOWER) return {TutorialStep::PLACE_DECORATION};
    if (decoId == KnownDecos::BAKERY) return {TutorialStep::PLACE_BAKERY};
    return {};
}

Rec<UserData::OrderData> TutorialService::CreateTutorialOrder() {
    auto order = Rec<UserData::OrderData>::New();
    order->orderId = 1;
    order->ingredients = {Rec<ItemCount>::New(ItemCount{KnownItems::BREAD, 1})};
    order->coin = 5;
    order->xp = 5;
    return order;
}

List<Rec<UserData::OrderData>> TutorialService::CreateTutorialOrders() { return {CreateTutorialOrder()}; }

List<Rec<UserData::QuestData>> TutorialService::CreateTutorialQuests() {
    auto quest = Rec<UserData::QuestData>::New();
    quest->id = 1000;
    quest->goal = 1;
    return {quest};
}

Rec<Net::Api::QuestReceiveApiResponse> TutorialService::CreateQuestResponse() {
    auto reply = Rec<Net::Api::QuestReceiveApiResponse>::New();
    reply->rewardBox = Rec<Net::Api::QuestRewardBox>::New();
    // Gives the recipe of the same sunflower that GetActiveSpecifiedIds ties to PLACE_DECORATION.
    reply->rewardBox->recipes = {Rec<RecipeCount>::New(RecipeCount{KnownDecos::SUNFLOWER_RECIPE, 1})};
    return reply;
}

}  // namespace Olvo
