#pragma once

#include "rules/records/BoardRecords.h"
#include "server/offers/Draw.h"

namespace Olvo::Server::Orders {

constexpr int CROP_ORDERS = 2;  // so many notes always ask for crops alone: the fields are all it takes to go on

enum class Goods { ANY, CROPS };

int SlotCount(int level);
UserData::OrderData Make(const Occasion& occasion, Goods goods);  // the slot is the note's number, from 1
bool AsksOnlyForCrops(const UserData::OrderData& order);

}  // namespace Olvo::Server::Orders
