#pragma once

#include "base/Types.h"
#include "rules/work/ProductionTime.h"

namespace Olvo::UserData {
struct DecoBonusData;
struct DecoBonusItem;
struct SyncLatestIdData;
}  // namespace Olvo::UserData

namespace Olvo {

// A time in which listed decorations that the player owns shorten every production.
class DecoBonusService {
public:
    static int GetTotalShortenRate();  // percent
    static bool IsDecoBonusActive(int64_t now);
    static ProductionTime GetProductionTime(int prodTime, int64_t now);
    static float GetRemainingTime();  // milliseconds
    static const List<Rec<UserData::DecoBonusItem>>& GetBonusItems();

    static void UpdateData(Rec<UserData::DecoBonusData> data);
    static void GetDecoBonus();  // from the server
    static void SetSyncData(const UserData::SyncLatestIdData& syncData);
};

}  // namespace Olvo
