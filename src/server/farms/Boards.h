#pragma once
// What hangs on an account's order board and quest board.

#include "server/Account.h"

namespace Olvo::Server::Boards {

// Gives every slot that the level has opened its order or quest, and the quest box its contents.
void Fill(Account& account);

// The one-time quests of the levels above `fromLevel`, up to `toLevel`.
void AddLevelQuests(Account& account, int fromLevel, int toLevel);

// What follows in a slot. Neither is locked, and the board is not changed.
UserData::OrderData NextOrder(Account& account, int orderId);
UserData::QuestData NextQuest(Account& account, const UserData::QuestData& last);  // id 0 after a one-time quest

}  // namespace Olvo::Server::Boards
