/*
 * Keeps the offers of the day with the next day's stock beside them, and turns from one to the
 * other by the device clock. The record comes in through SetEntity, from the user data or from the
 * reply to RequestGet. GetDailyShopServices rolls the day over, builds the offers from what is
 * then current, and last asks for a new list if the day has turned.
 */
#include "rules/shop/DailyShopListService.h"

#include <algorithm>

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/RewardVideosService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/shop/RefetchLimit.h"

namespace Olvo {

using UserData::DailyShopItem;
using UserData::DailyShopList;

namespace {

constexpr int64_t SHOP_DAY = 24 * 3600 * 1000;

struct DailyShopState {
    Rec<DailyShopList> entity = Rec<DailyShopList>::New();
    bool needsFetch = false;
    RefetchLimit refetch;
};
ServiceState<DailyShopState> dailyShopState;

Receives<UserData::UserData2> receiveDailyShop(UserData2Place::DAILY_SHOP, [](UserData::UserData2& data) {
    DailyShopListService::SetEntity(data.dailyShopData);
});

Receives<UserData::SyncData> syncDailyShop(SyncDataPlace::DAILY_SHOP, [](UserData::SyncData& data) {
    if (data.dailyShopData) DailyShopListService::SetSyncData(*data.dailyShopData);
});

// Moves on by one day at most. With an end at hour 100 and now at hour 110, the next items move in
// and the end becomes hour 124. At hour 130 that day is over too, so the end goes to 0 and the
// list is emptied. An end of 0 makes later calls return at once.
void RollOver(int64_t now) {
    DailyShopList& list = *dailyShopState->entity;
    if (list.dailyShopEndTime <= 0 || now <= list.dailyShopEndTime) return;
    dailyShopState->needsFetch = true;
    list.dailyShopEndTime = DateTimeUtil::AddMilliseconds(list.dailyShopEndTime, SHOP_DAY);
    list.dailyShopItems = std::exchange(list.nextDailyShopItems, {});
    if (now <= list.dailyShopEndTime) return;
    list.dailyShopEndTime = 0;
    list.dailyShopItems.SetNull();
}

ShopServiceItem GoodsOf(const DailyShopItem& item) {
    return {
        PresentType(item.presentType), item.targetId, item.amount, item.rewardVideo, item.coinPrice, item.jewelPrice};
}

}  // namespace

// --- One offer ---------------------------------------------------------------------------------

DailyShopListService::DailyShopService::DailyShopService(Rec<DailyShopItem> item, int slotUnlockLv)
    : ShopService(GoodsOf(*item)), item(item), slotUnlockLv(slotUnlockLv) {}

bool DailyShopListService::DailyShopService::IsSlotLocked() const { return CoreDataService::GetLevel() < slotUnlockLv; }

void DailyShopListService::DailyShopService::MarkPurchased(int64_t purchasedAt) {
    // Any value but 0 counts as bought in IsPurchased.
    item->purchasedAt = purchasedAt;
    AllQuestService::Progress(AllQuestService::NoItemRandomQuestType::DAIRY_SHOP, purchasedAt, 1);
}

Net::Api::ShopDailyBuyApi DailyShopListService::DailyShopService::CreateRequest() const {
    Net::Api::ShopDailyBuyApi api;
    api.dailyShopId = item->id;
    return api;
}

// --- The list ----------------------------------------------------------------------------------

void DailyShopListService::SetEntity(Rec<DailyShopList> entity) {
    dailyShopState->entity = std::move(entity);
    dailyShopState->needsFetch = false;
}

// Negative ends are given as 0, which HasEnded takes as an offer without an end.
int64_t DailyShopListService::GetEndTime() { return std::max<int64_t>(dailyShopState->entity->dailyShopEndTime, 0); }

std::vector<std::shared_ptr<DailyShopListService::DailyShopService>> DailyShopListService::GetDailyShopServices() {
    const int64_t now = Clock::DeviceNow();
    // Must come before the offers are built: each one copies the end time of the list in its
    // constructor.
    RollOver(now);
    Log::Plain(Format("GetDailyShopServices {0} {1}", dailyShopState->needsFetch, GetEndTime()));

    std::vector<Rec<DailyShopItem>> items = dailyShopState->entity->dailyShopItems;
    std::ranges::stable_sort(items, {}, [](const Rec<DailyShopItem>& item) { return item->slotId; });
    const bool videoAvailable = RewardVideosService::CanWatchVideo(AdUtil::Type::DAILY_SHOP, now);
    std::vector<std::shared_ptr<DailyShopService>> services;
    for (const Rec<DailyShopItem>& item : items) {
        const Master::DailySlot* slot = MasterDataManager::DailySlot.FindById(item->slotId);
        // An offer with an unknown slot or unknown goods is skipped, and the rest still show.
        if (!slot || !ShopServiceItem::IsKnown(item->presentType, item->targetId, item->amount)) continue;
        if (item->rewardVideo && !videoAvailable) continue;
        services.push_back(std::make_shared<DailyShopService>(item, slot->unlockLv));
        // The locked offer is already in the list, so the player sees what comes next. With unlock
        // levels 1, 5 and 9 at level 3, the first two are given.
        if (services.back()->IsSlotLocked()) break;
    }
    RequestGetIfNeeds();
    return services;
}

void DailyShopListService::RequestGetIfNeeds() {
    if (dailyShopState->needsFetch && dailyShopState->refetch.Pass(Clock::DeviceNow())) RequestGet();
}

void DailyShopListService::RequestGet() {
    // Cleared at sending and not at the reply, so that calls in between don't ask again.
    dailyShopState->needsFetch = false;
    Net::Api::ShopDailyShowApi api;
    api.getAt = Clock::DeviceNow();
    const auto onLoaded = [](const Rec<Net::Api::ShopDailyShowApiResponse>& reply) {
        if (!reply) return;
        SetEntity(Rec<DailyShopList>::New(*reply));
        OnLoaded.Raise();
    };
    ApiHandler::SendQueue(api, onLoaded, Blocker::SHOWN);
}

void DailyShopListService::SetSyncData(const UserData::SyncLatestIdData& dailyShopData) {
    // Stores the new id while comparing the old one, so the same id sent twice asks only once.
    if (std::exchange(dailyShopState->entity->latestId, dailyShopData.latestId) != dailyShopData.latestId) RequestGet();
}

}  // namespace Olvo
