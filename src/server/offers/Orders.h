#pragma once

#include "rules/records/BoardRecords.h"
#include "server/offers/Draw.h"

namespace Olvo::Server::Orders {

int SlotCount(int level);
UserData::OrderData Make(const Occasion& occasion);  // the slot is the note's number, from 1

}  // namespace Olvo::Server::Orders
