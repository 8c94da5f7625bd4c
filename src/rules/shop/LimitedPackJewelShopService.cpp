/*
 * Holds the limited packs on offer, fetches them again when the next pack has begun or the synced
 * id has changed, and grants a pack that has been paid for. The list, the callbacks waiting for a
 * reply and the fetch limit share one state. Update turns the new-mark on, CheckIfNotSeen turns it
 * off and tells the server, and a fetched list sets it either way. ProcessPurchase grants on a
 * first purchase only; a retry just sends the receipt.
 */
#include "rules/shop/LimitedPackJewelShopService.h"

#include <algorithm>

#include "base/Clock.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/PurchaseMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/PresentDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/shop/ReceiptSender.h"
#include "rules/shop/RefetchLimit.h"
#include "rules/shop/ShopServiceItem.h"

namespace Olvo {

using UserData::IAPLimitedShopData;
using UserData::IAPLimitedShopListData;

namespace {

using LimitedReceiptSender =
    ReceiptSender<Net::Api::IAPLimitedIOSApi, Net::Api::IAPLimitedAndroidApi, Net::Api::IAPLimitedDebugApi>;

struct LimitedPackState {
    Rec<IAPLimitedShopListData> entity = Rec<IAPLimitedShopListData>::New();
    std::vector<LimitedPackJewelShopService::OnPacks> waiting;  // for the list that is on its way
    RefetchLimit refetch;
};
ServiceState<LimitedPackState> limitedPackState;

Receives<UserData::UserData2> receiveLimitedPacks(UserData2Place::LIMITED_PACKS, [](UserData::UserData2& data) {
    // RequestGet sends nothing while a callback is waiting, so one left over from before would
    // hold back the next request.
    limitedPackState->waiting.clear();
    LimitedPackJewelShopService::SetEntity(data.iapLimitedShopData);
});

TimedService timedLimitedPacks(TimedPlace::LIMITED_PACKS, LimitedPackJewelShopService::Update);

void SetHasNewPacks(bool hasNew) {
    // Update can call this again and again; the event is raised only when the mark changes.
    if (hasNew == LimitedPackJewelShopService::HasNewArrival()) return;
    limitedPackState->entity->shopSeen = !hasNew;
    Log::Plain(Format("PurchaseLimitedPackService shopSeen:{0}", !hasNew));
    LimitedPackJewelShopService::OnNewArrivalChanged.Raise(hasNew);
}

bool HasNextPackBegun(int64_t now) {
    const int64_t start = limitedPackState->entity->nextShopStartTime;
    // A start of 0 means that no next pack is known.
    return start != 0 && now >= start;
}

bool IsKnownPack(const IAPLimitedShopData& pack) {
    // One unknown item hides the whole pack, so that nobody pays for goods that can't all be
    // granted.
    return std::ranges::all_of(pack.items, [](const auto& item) {
        return ShopServiceItem::IsKnown(item->presentType, item->targetId, item->amount);
    });
}

// Gives the state that results.
std::string GrantPack(const IAPLimitedShopData& pack, OptionalPosition screenPosition) {
    UpdatedStatus::Ids granted;
    for (const auto& item : pack.items) {
        const auto type = PresentType(item->presentType);
        PresentDataService::Create(type, item->targetId, item->amount, PresentDataService::ReceiveType::NO_ITEM_LIMIT)
            .Receive(0, screenPosition);
        granted.Add(type, item->targetId);
    }
    // Built once after the last item, so that it covers all the goods of the pack.
    return UpdatedStatus::Create(granted);
}

}  // namespace

void LimitedPackJewelShopService::SetEntity(Rec<IAPLimitedShopListData> entity) {
    limitedPackState->entity = std::move(entity);
}

// --- The new-mark ------------------------------------------------------------------------------

bool LimitedPackJewelShopService::HasNewArrival() { return !limitedPackState->entity->shopSeen; }

void LimitedPackJewelShopService::CheckIfNotSeen() {
    if (!HasNewArrival()) return;
    // Cleared before sending, so a second call returns at the check above.
    SetHasNewPacks(false);
    Net::Api::IAPLimitedCheckApi api;
    api.checkedAt = Clock::DeviceNow();
    ApiHandler::SendQueue(api);
}

void LimitedPackJewelShopService::Update(int64_t now) {
    if (HasNextPackBegun(now)) SetHasNewPacks(true);
}

// --- The list ----------------------------------------------------------------------------------

LimitedPackJewelShopService::Packs LimitedPackJewelShopService::GetShopList() {
    std::vector<Rec<IAPLimitedShopData>>& stored = limitedPackState->entity->iapLimitedShopList;
    const int64_t now = Clock::DeviceNow();
    // Erases from the stored list itself, at the very moment of the end: a pack that ends at 5000
    // is gone at 5000. Packs skipped in the loop below stay stored.
    if (const size_t ended = std::erase_if(stored, [now](const auto& pack) { return now >= pack->endTime; }))
        Log::Plain("Remove ", ended, " limited jewel shops");

    Packs packs;
    for (const Rec<IAPLimitedShopData>& pack : stored) {
        const Master::Jewel* jewel = MasterDataManager::Jewel.FindByProductId(pack->productId);
        if (jewel && jewel->shop && IsKnownPack(*pack)) packs.push_back({jewel, pack});
    }
    return packs;
}

bool LimitedPackJewelShopService::RequestGetIfNeeds(OnPacks callback) {
    const int64_t now = Clock::DeviceNow();
    // On false the callback is neither kept nor run, so the caller has to use the list at hand.
    // The limit is asked only once a pack has begun.
    if (!HasNextPackBegun(now) || !limitedPackState->refetch.Pass(now)) return false;
    // Until the reply brings a new start, HasNextPackBegun is false: Update no longer turns the
    // mark on, and further calls here send nothing.
    limitedPackState->entity->nextShopStartTime = 0;
    RequestGet(now, std::move(callback));
    return true;
}

// One list for all who ask: a second reply would offer again what was bought after the first.
void LimitedPackJewelShopService::RequestGet(int64_t now, OnPacks callback) {
    limitedPackState->waiting.push_back(std::move(callback));
    // Only the first to wait sends. Three calls before the reply make the size 1, 2 and 3, with
    // one request, and all three callbacks get their list from it.
    if (limitedPackState->waiting.size() > 1) return;
    Net::Api::IAPLimitedShowApi api;
    api.getAt = now;
    ApiHandler::SendQueue(api, [](const Rec<Net::Api::IAPLimitedShowApiResponse>& reply) {
        if (const Rec<IAPLimitedShopListData> list = reply->iapLimitedShopData) {
            // Must come before SetEntity: it compares with the mark of the old list. After the
            // swap the two would be equal, and the event would not be raised.
            SetHasNewPacks(!list->shopSeen);
            SetEntity(list);
        }
        // Runs even if the reply has no list, with the stored one. The queue is emptied first, so
        // a callback that asks again starts a new request and doesn't change the vector being
        // walked.
        for (const OnPacks& callback : std::exchange(limitedPackState->waiting, {})) callback(GetShopList());
    });
}

void LimitedPackJewelShopService::SetSyncData(const UserData::SyncLatestIdData& syncData, OnPacks callback) {
    // With an unchanged id nothing is sent and the callback is dropped.
    if (std::exchange(limitedPackState->entity->latestId, syncData.latestId) != syncData.latestId)
        RequestGet(Clock::DeviceNow(), std::move(callback));
}

// --- Purchases ---------------------------------------------------------------------------------

std::unique_ptr<IReceiptSender> LimitedPackJewelShopService::ProcessPurchase(const Master::Jewel& jewel,
                                                                             const Rec<IAPLimitedShopData>& pack,
                                                                             OptionalPosition screenPosition,
                                                                             PurchaseCaller caller) {
    auto sender = std::make_unique<LimitedReceiptSender>(jewel.productId, caller);
    // A retry grants nothing here and needs no pack: the shop id in the reply tells which one it
    // was.
    if (caller == PurchaseCaller::RETRY) {
        sender->updatedStatus = UpdatedStatus::CreateDefault();
        sender->onAccepted = [](const Net::Api::IAPLimitedApiResponse& reply) { SucceededRetry(reply.shopId); };
        return sender;
    }
    // A first purchase can't be granted without its pack, since the items are listed only there.
    if (!pack) return nullptr;
    sender->updatedStatus = GrantPack(*pack, screenPosition);
    sender->shopId = pack->id;
    // The pack counts as purchased once the server has accepted the receipt, though its goods were
    // granted before.
    sender->onAccepted = [pack](const auto&) { pack->purchased = true; };
    return sender;
}

void LimitedPackJewelShopService::SucceededRetry(int shopId) {
    auto& stored = limitedPackState->entity->iapLimitedShopList;
    const auto found = std::ranges::find(stored, shopId, [](const auto& pack) { return pack->id; });
    Log::Plain(Format("SucceedeRetry shopId: {0}, found: {1}", shopId, found != stored.end()));
    // The pack may have ended and left the list by now; the event is raised all the same. Packs
    // that can be bought again are not marked.
    if (found != stored.end() && (*found)->oneTime) (*found)->purchased = true;
    OnRetrySucceeded.Raise(shopId);
}

}  // namespace Olvo
