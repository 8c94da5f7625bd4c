#pragma once

#include "rules/records/BonusRecords.h"
#include "server/offers/Draw.h"

namespace Olvo::Server::Bonuses {

// Adds the campaigns that run now and drops those that are over; what was received stays.
void TurnLoginBonuses(UserData::LoginBonusData& data, int64_t createdAt, const Str& lang, int64_t now);

// On Wednesdays and Saturdays orders pay more. Else the id is 0.
UserData::BonusCampaign OrderBonusAt(int64_t now);

// Every second week some decorations shorten production. Else the id is 0.
UserData::DecoBonusData DecoBonusAt(int64_t now);

}  // namespace Olvo::Server::Bonuses
