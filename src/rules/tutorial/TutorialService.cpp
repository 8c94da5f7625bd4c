#include "rules/tutorial/TutorialService.h"

#include <algorithm>

#include "base/Log.h"
#include "rules/Services.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct State {
    bool isProcessing = false;
    int specifiedId = 0;
};
ServiceState<State> state;

Receives<UserData::UserData1> receive(UserData1Place::TUTORIAL,
                                      [](UserData::UserData1& data) { TutorialService::Init(data.coreData->lv); });

}  // namespace

bool TutorialService::IsProcessing() { return state->isProcessing; }

void TutorialService::Init(int level) {
    OnFinished.Clear();
    state->isProcessing = level == 1 && !SkipMode;
    state->specifiedId = 0;
    Log::Plain("TutorialService IsProcessing: ", state->isProcessing ? "True" : "False");
}

void TutorialService::End() {
    state->isProcessing = false;
    OnFinished.Raise();
    OnFinished.Clear();
}

void TutorialService::SetProceedFlag(int specificId) {
    if (state->isProcessing) CurrentCustomProcess(specificId);
}

void TutorialService::SetCustomSpecifiedId(int specifiedId) {
    if (state->specifiedId == specifiedId) return;
    Log::Plain("Tutorial customSpecifiedId: ", specifiedId);
    state->specifiedId = specifiedId;
    OnCustomPhaseStarted.Raise(specifiedId);
}

bool TutorialService::ContainsCurrentCustomSpecfiedId(const std::vector<int>& activeSpecifiedIds) {
    if (!state->isProcessing || state->specifiedId == 0) return false;
    return std::count(activeSpecifiedIds.begin(), activeSpecifiedIds.end(), state->specifiedId) > 0;
}

std::vector<int> TutorialService::GetActiveSpecifiedIds(int decoId) {
    if (decoId == 4002000) return {5000};
    if (decoId == 1040000) return {3000};
    return {};
}

Rec<UserData::OrderData> TutorialService::CreateTutorialOrder() {
    auto order = Rec<UserData::OrderData>::New();
    order->orderId = 1;
    order->ingredients = {Rec<ItemCount>::New(ItemCount{400000, 1})};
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
    reply->rewardBox->recipes = {Rec<RecipeCount>::New(RecipeCount{4002, 1})};
    return reply;
}

}  // namespace Olvo
