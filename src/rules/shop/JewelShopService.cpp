/*
 * Joins the three kinds of products sold for money into one sorted list, and sends each paid
 * purchase to the code for its kind. The store and the switch share one state, and the store gets
 * OnProcessPurchase as its callback when it is started. InitiatePurchaseJewel checks the caps and
 * hands the product to the store; OnProcessPurchase later gives back the sender for the receipt.
 * The lists mix master rows with limited packs, which may have to be fetched first.
 */
#include "rules/shop/JewelShopService.h"

#include <algorithm>
#include <climits>
#include <tuple>

#include "rules/Services.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/player/WarehouseService.h"
#include "rules/records/PresentType.h"
#include "rules/records/UserDocuments.h"
#include "rules/shop/LimitedPackJewelShopService.h"
#include "rules/shop/PermanentJewelShopService.h"
#include "rules/shop/PermanentPackJewelShopService.h"

namespace Olvo {

using Master::JewelShopManager;

namespace {

using LimitedPacks = LimitedPackJewelShopService::Packs;

struct JewelShopState {
    bool isEnabled = false;
    IIAPWrapper* iapWrapper = nullptr;
};
ServiceState<JewelShopState> jewelShopState;

Receives<UserData::UserData2> receiveJewelShop(UserData2Place::JEWEL_SHOP, [](UserData::UserData2& data) {
    JewelShopService::Init(data.iapActivationData->enable,
                           JewelShopService::FindStore ? JewelShopService::FindStore() : nullptr);
});

Receives<UserData::SyncData> syncLimitedPacks(SyncDataPlace::LIMITED_PACKS, [](UserData::SyncData& data) {
    if (data.iapLimitedShopData) JewelShopService::SetSyncData(*data.iapLimitedShopData);
});

Receives<UserData::SyncData> syncJewelShop(SyncDataPlace::JEWEL_SHOP, [](UserData::SyncData& data) {
    if (data.iapActivationData) JewelShopService::SetSyncData(data.iapActivationData->enable);
});

void SetJewelShopEnabled(bool enable) {
    // The flag is already changed when listeners run, and setting the same value again raises
    // nothing.
    if (std::exchange(jewelShopState->isEnabled, enable) != enable) JewelShopService::IsEnableChanged.Raise(enable);
}

void StartStore() {
    if (IIAPWrapper* store = jewelShopState->iapWrapper) store->Init(JewelShopService::OnProcessPurchase);
}

// What the store has no price for is not sold.
void AddRow(JewelShopService::Rows& rows, const Master::Jewel& jewel, Rec<UserData::IAPLimitedShopData> limited) {
    // Without a store no product has a price, so the list comes out empty.
    const IIAPWrapper* store = jewelShopState->iapWrapper;
    const auto price = store ? store->GetLocalizedPriceString(jewel.productId) : std::nullopt;
    if (!price) return;
    rows.push_back({&jewel, *price, store->IsPending(jewel.productId),
                    PermanentPackJewelShopService::IsRecentPurchased(jewel.productId), std::move(limited)});
}

JewelShopService::Rows GetSortedJewelList(const Master::Rows<Master::Jewel>& jewelList, const LimitedPacks& limited) {
    JewelShopService::Rows rows;
    for (const Master::Jewel* jewel : jewelList) {
        const bool isKnown =
            jewel->type == JewelShopManager::TYPE_JEWEL || jewel->type == JewelShopManager::TYPE_PERMANENT;
        // Permanent packs that have been bought drop out here, as do rows of a type not listed
        // above.
        if (isKnown && !PermanentPackJewelShopService::IsPurchased(jewel->productId)) AddRow(rows, *jewel, nullptr);
    }
    for (const auto& pack : limited)
        if (pack.jewel->type == JewelShopManager::TYPE_LIMITED) AddRow(rows, *pack.jewel, pack.limitedShopData);
    // Sorts by descending keys: true before false, then the higher type number, then the later
    // start. Of two one-time packs of the same type that start at 200 and 100, the one at 200
    // comes first. Equal keys keep the order in which the rows were added.
    std::ranges::stable_sort(rows, std::greater(), [](const JewelShopService::JewelShopData& row) {
        return std::tuple(row.IsOneTime(), row.jewel->type, row.limitedShopData->startTime);
    });
    return rows;
}

void OnLoadedLimitedList(const LimitedPacks& packs) {
    JewelShopService::OnPermanentLimitedPackLoaded.Raise(
        GetSortedJewelList(MasterDataManager::Jewel.GetAvailablePermanentShops(), packs));
}

// Adds in 64 bits, then cuts to 1,073,741,823, half of what an int holds. So 1,000,000,000 plus
// 100,000,000 gives 1,073,741,823, and a later sum of two such totals still fits an int.
void AddCapped(int& sum, int amount) { sum = int(std::min<int64_t>(int64_t(sum) + amount, INT_MAX / 2)); }

}  // namespace

bool JewelShopService::JewelShopData::IsOneTime() const {
    // A limited pack goes by its own data, even where the master row says otherwise.
    return limitedShopData ? limitedShopData->oneTime : jewel->onetime;
}

// --- The switch --------------------------------------------------------------------------------

void JewelShopService::Init(bool enable, IIAPWrapper* iapWrapper) {
    // Set before the switch, so that listeners of IsEnableChanged and StartStore find the new
    // store.
    jewelShopState->iapWrapper = iapWrapper;
    SetJewelShopEnabled(enable);
    if (enable) StartStore();
}

bool JewelShopService::IsEnabled() { return jewelShopState->isEnabled; }

void JewelShopService::SetSyncData(bool enable) {
    // The old switch must be read before the next line changes it, or the store would not start
    // when the shop is turned on. A repeated "on" doesn't start it again.
    if (enable && !IsEnabled()) StartStore();
    SetJewelShopEnabled(enable);
}

// --- Lists -------------------------------------------------------------------------------------

void JewelShopService::SetSyncData(const UserData::SyncLatestIdData& syncData) {
    LimitedPackJewelShopService::SetSyncData(syncData, OnLoadedLimitedList);
}

void JewelShopService::RequestGetSortedAllShops(std::function<void(const Rows&)> callback) {
    const auto onPacks = [callback](const LimitedPacks& packs) {
        callback(GetSortedJewelList(MasterDataManager::Jewel.GetAvailableNonLimitedShops(), packs));
    };
    // The callback runs before this returns when no fetch is sent, and otherwise with the reply,
    // so callers must be ready for both.
    if (!LimitedPackJewelShopService::RequestGetIfNeeds(onPacks)) onPacks(LimitedPackJewelShopService::GetShopList());
}

void JewelShopService::RequestGetPermanentLimitedPackShopsIfNeeds() {
    LimitedPackJewelShopService::RequestGetIfNeeds(OnLoadedLimitedList);
}

// --- Purchases ---------------------------------------------------------------------------------

bool JewelShopService::CanPurchase(const JewelShopData& data) {
    // A limited pack is judged by its own items alone; the amounts in the master row are not
    // looked at.
    if (data.limitedShopData) return CanPurchase(*data.limitedShopData);
    const Master::Jewel& jewel = *data.jewel;
    // Stops at the first cap that refuses, so the player is told of one at most. A product without
    // hammers skips the item check.
    return CoreDataService::CanPurchaseJewelCoin(jewel.jewel + jewel.exJewel, jewel.coin) &&
           (jewel.hammer <= 0 ||
            ItemListService::CanPurchaseItem(WarehouseService::GetExpansionItemId(), jewel.hammer));
}

bool JewelShopService::CanPurchase(const UserData::IAPLimitedShopData& limitedShopData) {
    int jewels = 0, coins = 0;
    Map<int32_t> items;
    // Adds up the amounts before any cap is asked, because rows that fit one by one may not fit
    // together: two rows of 30 of the same item are checked as 60. Paid and free jewels share one
    // sum. Other kinds of goods are not checked here.
    for (const auto& item : limitedShopData.items) {
        const auto type = PresentType(item->presentType);
        if (type == PresentType::JEWEL_PAID || type == PresentType::JEWEL_FREE) AddCapped(jewels, item->amount);
        if (type == PresentType::COIN) AddCapped(coins, item->amount);
        if (type == PresentType::ITEM) AddCapped(items[item->targetId], item->amount);
    }
    const auto fits = [](const auto& item) { return ItemListService::CanPurchaseItem(item.first, item.second); };
    return CoreDataService::CanPurchaseJewelCoin(jewels, coins) && std::all_of(items.begin(), items.end(), fits);
}

bool JewelShopService::InitiatePurchaseJewel(const JewelShopData& data, OptionalPosition screenPosition,
                                             std::function<void()> onSucceeded) {
    IIAPWrapper* store = jewelShopState->iapWrapper;
    // On false the store was not called, and onSucceeded is dropped without being run.
    if (!store || !CanPurchase(data)) return false;
    store->InitiatePurchase(data.jewel->productId, data.limitedShopData, screenPosition, std::move(onSucceeded));
    // True means that the store has been asked, not that the purchase is done.
    return true;
}

std::unique_ptr<IReceiptSender> JewelShopService::OnProcessPurchase(
    const Master::Jewel& jewel, const Rec<UserData::IAPLimitedShopData>& limitedShopData,
    OptionalPosition screenPosition, PurchaseCaller caller) {
    // First purchases and retries both pass here; the caller value is handed on, and the code of
    // each kind deals with it.
    switch (jewel.type) {
        case JewelShopManager::TYPE_JEWEL:
            return PermanentJewelShopService::ProcessPurchase(jewel, screenPosition, caller);
        case JewelShopManager::TYPE_PERMANENT:
            return PermanentPackJewelShopService::ProcessPurchase(jewel, screenPosition, caller);
        case JewelShopManager::TYPE_LIMITED:
            return LimitedPackJewelShopService::ProcessPurchase(jewel, limitedShopData, screenPosition, caller);
        default: return nullptr;
    }
}

}  // namespace Olvo
