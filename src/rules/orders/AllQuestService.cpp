/*
 * Runs the quest board from the arrival of its records to the payment of rewards. SetEntity and
 * AddNewQuests turn records into slots through SetQuests, which sets the video quest apart and has
 * RegroupQuests order the rest. A deed or a gained item becomes a QuestKey, and ProgressQuests
 * advances the slots with that key. A reward takes three steps that share one Reward:
 * OnStartReceiveReward pays it, OnReceiveApiSucceeded takes the reply, and FinishReward swaps a
 * filled box for the next.
 */
#include "rules/orders/AllQuestService.h"

#include <algorithm>
#include <tuple>

#include "base/Log.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/FarmMessages.h"
#include "rules/decos/RecipeListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/QuestService.h"
#include "rules/orders/VideoQuestService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {

using QuestRecords = List<Rec<UserData::QuestData>>;

struct AllQuestState {
    // An empty record rather than null, so points and box id can be read before data arrives.
    Rec<UserData::QuestList> entity = Rec<UserData::QuestList>::New();
    AllQuestService::Slots slots;  // those that count the same thing stand together
    std::shared_ptr<VideoQuestService> video = std::make_shared<VideoQuestService>();
};
ServiceState<AllQuestState> allQuestState;

Receives<UserData::UserData1> receiveAllQuest(UserData1Place::QUESTS, [](UserData::UserData1& data) {
    AllQuestService::SetEntity(data.questData);
});

TimedService timedAllQuest(TimedPlace::QUESTS, AllQuestService::Update);

AtRulesStart startAllQuest([] {
    CoreDataService::OnLevelUpReplied.Always(
        [](const Net::Api::LevelUpApiResponse& reply) { AllQuestService::AddNewQuests(reply.newQuests); });
});

// What advances a quest: a kind of deed, or gaining an item.
struct QuestKey {
    // Keeps the number ranges apart: an item with id 201 must not advance the quests for orders,
    // whose type is 201. The order of the names is also the order of the groups in the slots.
    enum class Group { RANDOM, ONE_TIME, ITEM } group;
    int id;
    bool operator==(const QuestKey&) const = default;
};

// Needs a slot with a master. Type 201 gives RANDOM 201 and type 803 gives ONE_TIME 803; a type in
// neither set is keyed by the slot's item.
QuestKey KeyOf(const QuestService& slot) {
    using Random = AllQuestService::NoItemRandomQuestType;
    using OneTime = AllQuestService::NoItemOneTimeQuestType;
    const int type = slot.GetMaster()->type;
    for (Random random : {Random::ORDER, Random::DAIRY_SHOP, Random::TRAIN, Random::GET_RECEIPE})
        if (type == int(random)) return {QuestKey::Group::RANDOM, type};
    if (type >= int(OneTime::CHANGE_NAME) && type <= int(OneTime::EXPAND_WAREHOUSE))
        return {QuestKey::Group::ONE_TIME, type};
    return {QuestKey::Group::ITEM, slot.GetItemId()};
}

// By group, and within it by key in the order in which the keys were first seen.
void RegroupQuests() {
    AllQuestService::Slots& slots = allQuestState->slots;
    // Has to come before KeyOf, which reads the master without a check.
    std::erase_if(slots, [](const auto& slot) { return !slot->GetMaster(); });
    std::vector<QuestKey> seen;
    for (const auto& slot : slots) seen.push_back(KeyOf(*slot));
    const auto rank = [&seen](const QuestService& slot) {
        const QuestKey key = KeyOf(slot);
        // Finds the first place of the key, so equal keys rank equal: item 5, order 201, item 9,
        // item 5 become order 201, item 5, item 5, item 9. The iterators stay valid because seen
        // no longer changes.
        return std::pair(key.group, std::find(seen.begin(), seen.end(), key));
    };
    std::stable_sort(slots.begin(), slots.end(), [&rank](const auto& a, const auto& b) { return rank(*a) < rank(*b); });
}

void SetQuests(AllQuestService::Slots current, const QuestRecords& newQuests) {
    bool hasVideo = false;
    for (const Rec<UserData::QuestData>& quest : newQuests) {
        if (quest->kind != AllQuestService::QUEST_KIND_VIDEO) current.push_back(std::make_shared<QuestService>(quest));
        else if (!std::exchange(hasVideo, true)) allQuestState->video->SetData(quest);
    }
    allQuestState->slots = std::move(current);
    RegroupQuests();
}

void ProgressQuests(QuestKey key, int count, int64_t time) {
    // Goes over a copy, so a listener of OnCleared can add or regroup quests without upsetting the
    // loop. Each match gets the full count: gaining 3 of an item counts 3 towards every quest for
    // it.
    for (const auto& slot : AllQuestService::Slots(allQuestState->slots))
        if (slot->GetMaster() && KeyOf(*slot) == key && slot->Progress(count, time))
            AllQuestService::OnCleared.Raise(slot->GetQuestName());
}

}  // namespace

void AllQuestService::SetEntity(Rec<UserData::QuestList> entity) {
    allQuestState->entity = entity;
    // SetQuests touches the video quest only when the list has one, so the earlier one has to be
    // cleared first.
    allQuestState->video->Reset();
    if (!TutorialService::IsProcessing()) return SetQuests({}, entity->quests);
    SetQuests({}, TutorialService::CreateTutorialQuests());
    TutorialService::OnFinished.Always([entity] { SetQuests({}, entity->quests); });
}

void AllQuestService::AddNewQuests(const QuestRecords& newQuests) {
    if (newQuests.empty()) return;
    QuestRecords& kept = allQuestState->entity->quests;
    kept.insert(kept.end(), newQuests.begin(), newQuests.end());
    // Existing slots are passed on as they are; only the new records get new services.
    SetQuests(allQuestState->slots, newQuests);
}

void AllQuestService::OnQuestDataUpdated() {
    Log::Plain("OnQuestDataUpdated");
    std::erase_if(allQuestState->entity->quests, [](const auto& quest) { return quest->id == 0; });
    RegroupQuests();
}

void AllQuestService::Update(int64_t now) {
    if (allQuestState->video->Update(now)) OnVideoUnlocked.Raise();
}

// --- Progress ---

void AllQuestService::Progress(NoItemOneTimeQuestType questType) {
    ProgressQuests({QuestKey::Group::ONE_TIME, int(questType)}, 1, 0);
}

void AllQuestService::Progress(NoItemRandomQuestType questType, int64_t time, int count) {
    ProgressQuests({QuestKey::Group::RANDOM, int(questType)}, count, time);
}

void AllQuestService::ProgressAcquireItem(int itemId, int count, int64_t time) {
    ProgressQuests({QuestKey::Group::ITEM, itemId}, count, time);
}

// --- The board ---

const AllQuestService::Slots& AllQuestService::GetCurrentServices() { return allQuestState->slots; }

AllQuestService::Slots AllQuestService::GetSortedQuests() {
    Slots sorted = allQuestState->slots;
    const auto rank = [](const QuestService& slot) {
        // False sorts before true, so cleared quests stand first, then kind and index decide.
        return std::tuple(!slot.IsCleared(), slot.GetKind(), slot.GetIndex());
    };
    std::stable_sort(sorted.begin(), sorted.end(),
                     [&rank](const auto& a, const auto& b) { return rank(*a) < rank(*b); });
    return sorted;
}

const std::shared_ptr<VideoQuestService>& AllQuestService::GetVideoQuestService() { return allQuestState->video; }

bool AllQuestService::CanReceiveReward() {
    const Slots& slots = allQuestState->slots;
    return allQuestState->video->IsAvailable() ||
           std::any_of(slots.begin(), slots.end(), [](const auto& slot) { return slot->IsCleared(); });
}

int AllQuestService::GetQuestPoint() { return allQuestState->entity->questPoint; }
int AllQuestService::GetQuestBoxId() { return allQuestState->entity->questBoxId; }

int AllQuestService::GetBoxQuestPoint() {
    const Master::Box* box = MasterDataManager::Box.FindById(GetQuestBoxId());
    return box ? box->questPoint : 0;
}

// --- Rewards ---

std::string AllQuestService::OnStartReceiveReward(Reward& reward) {
    const Master::Quest& master = *reward.master;
    // Pays at most one of the two: with both set, the coins win. Experience comes on top.
    if (master.rewardCoin > 0) CoreDataService::AddCoin(master.rewardCoin, reward.position);
    else if (master.rewardJewel > 0) CoreDataService::AddFreeJewel(master.rewardJewel, reward.position);
    if (master.rewardXp > 0) {
        const int xp =
            CoreDataService::CalcAddXp(master.rewardXp, reward.receivedAt, CoreDataService::AddXPType::NONE, 0);
        CoreDataService::AddXp(xp, reward.position);
    }

    UserData::QuestList& board = *allQuestState->entity;
    // The points are added now, but the box's price goes off only in FinishReward. With 95 points,
    // a reward of 10 and a box at 100, the total stands at 105 until then, and 5 remain.
    board.questPoint += master.rewardPoint;
    const int needed = GetBoxQuestPoint();
    // A need of 0 means that no box was found; without this test a total of 0 or more would fill
    // it.
    if (needed == 0 || board.questPoint < needed) return UpdatedStatus::CreateDefault();

    const auto [recipes, xp] = RecipeListService::AddRecipesFromQuestBox(RecipeListService::ToCounts(board.boxItems));
    // A box that isn't null tells FinishReward later that this reward has filled one.
    reward.box = Rec<RecievedQuestBox>::New(RecievedQuestBox{board.questBoxId, reward.receivedAt, recipes, xp});
    std::vector<int> recipeIds;
    for (const RecipeCount& recipe : recipes) recipeIds.push_back(recipe.recipeId);
    return UpdatedStatus::CreateRecipes(recipeIds);
}

void AllQuestService::OnReceiveApiSucceeded(const Reward& reward, const Reply& sent) {
    const Reply reply = TutorialService::IsProcessing() ? TutorialService::CreateQuestResponse() : sent;
    // This box comes with the quest itself and is separate from the one that points fill.
    const int boxId = reward.master->rewardBoxId;
    if (boxId <= 0) return FinishReward(reward, reply);

    const List<Rec<RecipeCount>> recipes = reply->rewardBox->recipes;
    // FinishReward waits until the handler calls back. The lambda copies reward and reply, as the
    // references may be gone by then.
    if (UiHandler::ReceiveBox)
        return UiHandler::ReceiveBox(boxId, recipes, reward.receivedAt, [=] { FinishReward(reward, reply); });
    RecipeListService::ReceiveBoxUnseen(RecipeListService::ToCounts(recipes), reward.receivedAt);
    FinishReward(reward, reply);
}

void AllQuestService::FinishReward(const Reward& reward, const Reply& reply) {
    // Asked before Raise, as a listener may leave while it is being told.
    const bool isWatched = !OnRewardReceived.IsEmpty();
    OnRewardReceived.Raise(*reward.master, GetQuestPoint(), reward.position, reward.box);
    if (!reward.box.IsNull()) {
        UserData::QuestList& board = *allQuestState->entity;
        // The price has to go off before questBoxId changes, because GetBoxQuestPoint looks the
        // box up by that id.
        board.questPoint -= GetBoxQuestPoint();
        board.questBoxId = reply->questBoxId;
        board.boxItems = reply->boxItems;
    }
    // Comes after the board's changes, so the callback already finds the new box and the reduced
    // points.
    reward.onApiReceived(reply->quest);
    if (!reward.box.IsNull() && !isWatched) RecipeListService::ClearPending(reward.receivedAt);  // nobody will show it
}

}  // namespace Olvo
