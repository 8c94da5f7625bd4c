#pragma once

#include "base/Event.h"
#include "base/Types.h"

namespace Olvo::UserData {
struct BonusCampaign;
struct SyncLatestIdData;
}  // namespace Olvo::UserData

namespace Olvo {

// What a campaign adds to each delivered order.
struct BonusTypeValue {
    bool isOrderBonus = false;
    float orderXpBonus = 0;
    float orderCoinBonus = 0;

    static BonusTypeValue Create(int type);
};

class BonusCampaignService {
public:
    static inline Event<int> OnChanged;  // the kind of bonus in force; 0: none

    static void SetEntity(Rec<UserData::BonusCampaign> entity);
    static int GetCurrentBonusType();  // as of the last update
    static int GetBonusType(int64_t now);
    static BonusTypeValue GetBonusTypeValue(int64_t now);
    static bool IsNew();
    static int64_t GetEndTime();

    static void Update(int64_t now);  // once a frame
    static void SetSyncData(const UserData::SyncLatestIdData& syncData);
};

}  // namespace Olvo
