#include "rules/orders/AllQuestService.h"

#include "rules/Services.h"
#include "rules/api/FarmMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {

constexpr int QUEST_KIND_VIDEO = 1;

struct AllQuestState {
    Rec<UserData::QuestList> entity = Rec<UserData::QuestList>::New();
    List<Rec<UserData::QuestData>> tutorialQuests;
};
ServiceState<AllQuestState> allQuestState;

Receives<UserData::UserData1> receiveAllQuest(UserData1Place::QUESTS, [](UserData::UserData1& data) {
    allQuestState->entity = data.questData;
    allQuestState->tutorialQuests = TutorialService::CreateTutorialQuests();
});

AtRulesStart startAllQuest([] {
    CoreDataService::OnLevelUpReplied.Always([](const Net::Api::LevelUpApiResponse& reply) {
        List<Rec<UserData::QuestData>>& quests = allQuestState->entity->quests;
        quests.insert(quests.end(), reply.newQuests.begin(), reply.newQuests.end());
    });
});

const List<Rec<UserData::QuestData>>& GetQuests() {
    return TutorialService::IsProcessing() ? allQuestState->tutorialQuests : allQuestState->entity->quests;
}

bool IsItemQuest(int type) {
    using Random = AllQuestService::NoItemRandomQuestType;
    using OneTime = AllQuestService::NoItemOneTimeQuestType;
    for (Random other : {Random::ORDER, Random::DAIRY_SHOP, Random::TRAIN, Random::GET_RECEIPE})
        if (type == int(other)) return false;
    return type < int(OneTime::CHANGE_NAME) || type > int(OneTime::EXPAND_WAREHOUSE);
}

// A locked slot counts nothing, unless its quest comes only once. True when the goal is reached by this.
bool Count(UserData::QuestData& quest, const Master::Quest& master, int count, int64_t time) {
    if (!master.oneTime && time < quest.lockEndTime) return false;
    if (quest.progress >= quest.goal) return false;
    quest.progress += count;
    return quest.progress >= quest.goal;
}

template <class Wanted>
void ProgressAll(Wanted wanted, int count, int64_t time) {
    for (const Rec<UserData::QuestData>& quest : GetQuests()) {
        if (quest->id == 0 || quest->kind == QUEST_KIND_VIDEO) continue;
        const Master::Quest* master = MasterDataManager::Quest.FindById(quest->id);
        if (!master || !wanted(*quest, *master) || !Count(*quest, *master, count, time)) continue;
        AllQuestService::OnCleared.Raise(MasterDataManager::Localize.GetQuestName(master->id, quest->itemId));
    }
}

void ProgressType(int type, int count, int64_t time) {
    auto wanted = [type](const UserData::QuestData&, const Master::Quest& master) { return master.type == type; };
    ProgressAll(wanted, count, time);
}

}  // namespace

void AllQuestService::Progress(NoItemOneTimeQuestType questType) { ProgressType(int(questType), 1, 0); }

void AllQuestService::Progress(NoItemRandomQuestType questType, int64_t time, int count) {
    ProgressType(int(questType), count, time);
}

void AllQuestService::ProgressAcquireItem(int itemId, int count, int64_t time) {
    ProgressAll([itemId](const UserData::QuestData& quest,
                         const Master::Quest& master) { return IsItemQuest(master.type) && quest.itemId == itemId; },
                count, time);
}

}  // namespace Olvo
