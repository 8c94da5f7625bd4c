/*
 * Makes the data for the quest board's slots: random quests, one-time quests and the video quest.
 * Random ones are drawn from what the level knows minus what is taken, and "bring" quests then get
 * an item as well. Nothing is stored here, so the caller keeps track of the taken ids and the
 * counters.
 */
#include "server/offers/Quests.h"

#include <algorithm>

#include "rules/master/MasterDataManager.h"

namespace Olvo::Server::Quests {

// What the "bring" quests want, by their type.
static constexpr int BRING_CROPS = 101, BRING_ANIMAL_PRODUCTS = 102, BRING_WORKSHOP_PRODUCTS = 103;
static constexpr int HUT = 3, FACTORY = 4;
static constexpr int MAX_RANDOM_SLOTS = 4;

// Products are told apart by the building that makes them; one whose maker is unknown is left out.
// Any type but the first two counts as workshop goods, so ask IsBring first.
static std::vector<const Master::Item*> Wanted(int type, int level) {
    if (type == BRING_CROPS) return MakeableItems(level, 1);
    std::vector<const Master::Item*> wanted;
    for (const Master::Item* item : MakeableItems(level, 2)) {
        const Master::Deco* maker = MasterDataManager::Deco.FindById(item->decoId);
        if (maker && maker->facilityType == (type == BRING_ANIMAL_PRODUCTS ? HUT : FACTORY)) wanted.push_back(item);
    }
    return wanted;
}

static bool IsBring(int type) { return type >= BRING_CROPS && type <= BRING_WORKSHOP_PRODUCTS; }

static std::vector<const Master::Quest*> RandomQuests(int level) {
    std::vector<const Master::Quest*> known;
    for (const Master::Quest* quest : MasterDataManager::Quest.GetValues())
        if (quest->randomQuest && quest->unlockLv <= level) known.push_back(quest);
    return known;
}

// One quest stays in reserve: 3 known quests give 2 slots, 5 or more give 4, none or one gives 0.
int RandomSlotCount(int level) { return std::clamp(int(RandomQuests(level).size()) - 1, 0, MAX_RANDOM_SLOTS); }

UserData::QuestData MakeRandom(const Occasion& occasion, const std::vector<int32_t>& taken) {
    Draw draw("quest", occasion);
    std::vector<const Master::Quest*> fit = RandomQuests(occasion.level);
    // Only ids in `taken` are kept out. A quest that is being swapped away must be among them, or
    // it can come straight back.
    std::erase_if(fit, [&taken](const auto* quest) { return std::count(taken.begin(), taken.end(), quest->id) > 0; });
    UserData::QuestData data;
    // Set before the early return, so that a slot without a quest still knows its place.
    data.kind = RANDOM;
    data.index = occasion.slot;
    if (fit.empty()) return data;
    const Master::Quest& quest = *draw.Pick(fit);
    data.id = quest.id;
    data.goal = quest.requiredNum;
    if (IsBring(quest.type)) {
        const auto items = Wanted(quest.type, occasion.level);
        if (!items.empty()) data.itemId = draw.Pick(items)->id;
    }
    return data;
}

// Both ends are included: 4 to 6 brings the quests of three levels. Start one above the level
// already handled, or its quests come twice.
std::vector<UserData::QuestData> OneTime(int fromLevel, int toLevel) {
    std::vector<UserData::QuestData> quests;
    for (const Master::Quest* quest : MasterDataManager::Quest.GetValues()) {
        if (!quest->oneTime || quest->id == FIRST_DAY_QUEST_ID) continue;
        if (quest->unlockLv < fromLevel || quest->unlockLv > toLevel) continue;
        UserData::QuestData data;
        data.id = quest->id;
        data.kind = ONE_TIME;
        // The last two digits give the place: quest 1023 goes to 23.
        data.index = quest->id % 100;
        data.goal = quest->requiredNum;
        quests.push_back(data);
    }
    return quests;
}

UserData::QuestData MakeVideo() {
    UserData::QuestData data;
    data.id = VIDEO_QUEST_ID;
    data.kind = VIDEO;
    data.goal = 1;
    return data;
}

// Goes round from 1 to 5, and any number outside starts again at 1.
int NextBox(int boxId) { return boxId >= 5 || boxId < 1 ? 1 : boxId + 1; }

}  // namespace Olvo::Server::Quests
