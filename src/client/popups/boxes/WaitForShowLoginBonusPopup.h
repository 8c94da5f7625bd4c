#pragma once

#include "base/Routine.h"
#include "rules/records/BonusRecords.h"

namespace Olvo {

// Claims the campaign's next day and shows it. Ends when all is closed, or when the claim has failed.
Routine WaitForShowLoginBonusPopup(Rec<UserData::LoginBonus> loginBonus, bool& isAccepted);

}  // namespace Olvo
