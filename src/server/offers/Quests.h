#pragma once

#include "rules/records/BoardRecords.h"
#include "server/offers/Draw.h"

namespace Olvo::Server::Quests {

// Kinds of slots; the board sorts by them.
constexpr int ONE_TIME = 0;
constexpr int VIDEO = 1;
constexpr int RANDOM = 2;

constexpr int VIDEO_QUEST_ID = 9001;
constexpr int FIRST_DAY_QUEST_ID = 1000;

// Fewer than the level knows quests, so that a swap always brings another one.
int RandomSlotCount(int level);

// A quest that is on no other slot; id 0 when all are.
UserData::QuestData MakeRandom(const Occasion& occasion, const std::vector<int32_t>& taken);

// The one-time quests that a level brings.
std::vector<UserData::QuestData> OneTime(int fromLevel, int toLevel);
UserData::QuestData MakeVideo();

int NextBox(int boxId);

}  // namespace Olvo::Server::Quests
