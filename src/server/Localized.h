#pragma once

#include "rules/records/InboxRecords.h"

namespace Olvo::Server {

// Messages are stored as keys of texts and sent in the player's language.
Rec<UserData::InboxData> Localized(const UserData::InboxData& inbox, const Str& lang);
Rec<UserData::InboxHistoryData> Localized(const UserData::InboxHistoryData& history, const Str& lang);

}  // namespace Olvo::Server
