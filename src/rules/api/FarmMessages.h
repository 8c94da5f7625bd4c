/*
 * Requests that change the farm, the level or the warehouse, and their answers. Expanding the
 * farm, watching a reward video, levelling up and expanding the warehouse build on
 * AbstractUpdatedStatusApi; privacy, renaming and showing items build on AbstractUserIdApi. Where
 * the server decides the outcome, a response struct of its own carries it; the rest get a bare
 * SessionResponse.
 */
#pragma once
// The farm itself, the level and the warehouse.

#include "base/Clock.h"
#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/BoardRecords.h"
#include "rules/records/CoreData.h"

namespace Olvo::Net::Api {

struct WatchFarmRewardVideoApiResponse : SessionResponse {
    using Base = SessionResponse;
    int32_t presentType = 0;
    int32_t targetId = 0;
    int32_t amount = 0;
    FIELDS(WatchFarmRewardVideoApiResponse, presentType, targetId, amount)
};

struct ItemsShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::CoreData> coreData;
    Map<int32_t> items;
    FIELDS(ItemsShowApiResponse, coreData, items)
};

// A new level can bring orders and quests, and they come with this answer, without a request of
// their own.
struct LevelUpApiResponse : SessionResponse {
    using Base = SessionResponse;
    List<Rec<UserData::OrderData>> newOrders;
    List<Rec<UserData::QuestData>> newQuests;
    FIELDS(LevelUpApiResponse, newOrders, newQuests)
};

struct WarehouseExpandApiResponse : SessionResponse {
    using Base = SessionResponse;
    int32_t expandedWarehouseLevel = 0;
    FIELDS(WarehouseExpandApiResponse, expandedWarehouseLevel)
};

struct FarmExpandApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/farm/expand"};
    // Taken when the object is made, not when it is sent, so a request that waits keeps the time
    // of the action. The constructor's default id of 0 lets generic code make an empty one and
    // fill in the fields afterwards.
    int64_t expandedAt = Clock::DeviceNow();
    int32_t expansionId = 0;
    FIELDS(FarmExpandApi, expandedAt, expansionId)

    explicit FarmExpandApi(int32_t expansionId = 0) : expansionId(expansionId) {}
};

struct FarmPrivateApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/farm/private"};
    bool isPrivate = false;
    FIELDS(FarmPrivateApi, isPrivate)
};

struct FarmRenameApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/farm/rename"};
    Str lang;  // name of a Lang
    Str name;
    FIELDS(FarmRenameApi, lang, name)
};

// Sends only the time; which present was won, and how much of it, comes back in the response.
struct WatchFarmRewardVideoApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = WatchFarmRewardVideoApiResponse;
    static constexpr ApiPath PATH{"api/v1/farm/reward-videos/watch"};
    int64_t watchedAt = 0;
    FIELDS(WatchFarmRewardVideoApi, watchedAt)
};

struct ItemsShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = ItemsShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/items/show"};
    FIELDS(ItemsShowApi)
};

struct LevelUpApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = LevelUpApiResponse;
    static constexpr ApiPath PATH{"api/v1/lvup"};
    // Unlike expandedAt in FarmExpandApi this does not read the clock, so the caller sets it
    // together with newLv.
    int64_t levelUpTime = 0;
    int32_t newLv = 0;
    FIELDS(LevelUpApi, levelUpTime, newLv)
};

// Names no level: the one reached comes back as expandedWarehouseLevel.
struct WarehouseExpandApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = WarehouseExpandApiResponse;
    static constexpr ApiPath PATH{"api/v1/items/warehouse/expand"};
    FIELDS(WarehouseExpandApi)
};

}  // namespace Olvo::Net::Api
