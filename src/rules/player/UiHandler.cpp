/*
 * Compares a price with what the player holds and either pays at once or asks to cover the gap
 * with jewels. ExecuteUseItemAction splits coins and items into a held and a missing part; the
 * held part is spent in both cases, and the missing part is converted to a jewel price for the
 * question. The action runs only after the payment.
 */
#include "rules/player/UiHandler.h"

#include <algorithm>

#include "rules/master/MasterDataManager.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

// onExecute is called without a check, so it must not be empty. False means only that the action
// did not run at once: it may still run when the player agrees.
bool UiHandler::ExecuteUseItemAction(const AllItemCounts& required, ItemUseType itemUseType,
                                     std::function<void()> onExecute) {
    const auto [coin, insufficientCoin] = Diff(CoreDataService::GetCoin(), required.coin);
    const auto [items, insufficientItems] = GetHavingAndInsufficient(required.items);
    if (insufficientCoin == 0 && insufficientItems.empty()) {
        UseItems(coin, items);
        onExecute();
        return true;
    }
    const int jewel = ConvertToJewel(insufficientCoin, insufficientItems);
    // The callback keeps its own copies of the amounts, since it can run after this function has
    // returned. They are the amounts counted when the question was asked.
    ConfirmToUseJewel(insufficientCoin, insufficientItems, jewel, [=, coin = coin, items = items] {
        // Jewels go first: if they cannot be paid, coins and items stay untouched and the action
        // does not run.
        if (!CoreDataService::UseJewel(jewel)) return false;
        UseItems(coin, items);
        onExecute();
        SendAttributionEvent(itemUseType, jewel);
        return true;
    });
    return false;
}

// Holding 30 of a required 100 gives {30, 70}; holding 150 gives {100, 0}. The first part never
// exceeds the requirement.
std::pair<int, int> UiHandler::Diff(int currentNum, int requiredNum) {
    return {std::min(currentNum, requiredNum), std::max(requiredNum - currentNum, 0)};
}

// Entries are compared one by one with the whole holding, so an item id should be listed once. A
// partly held item appears in both results.
std::pair<UiHandler::Items, UiHandler::Items> UiHandler::GetHavingAndInsufficient(const Items& requiredItems) {
    Items having, insufficient;
    for (const ItemCount& item : requiredItems) {
        const auto [held, missing] = Diff(ItemListService::CountItem(item.itemId), item.count);
        if (held > 0) having.push_back({item.itemId, held});
        if (missing > 0) insufficient.push_back({item.itemId, missing});
    }
    return {having, insufficient};
}

void UiHandler::UseItems(int coin, const Items& itemCounts) {
    if (coin > 0) CoreDataService::UseCoin(coin);
    if (!itemCounts.empty()) ItemListService::UseItems(itemCounts);
}

int UiHandler::ConvertToJewel(int insufficientCoin, const Items& insufficientItems) {
    int64_t jewel = MasterDataManager::Setting.ConvertCoinToJewelCount(insufficientCoin);
    for (const ItemCount& missing : insufficientItems)
        if (const Master::Item* item = MasterDataManager::Item.FindById(missing.itemId))
            jewel += int64_t(item->jewel) * missing.count;
    // Summed in 64 bits and capped, so a huge shortage cannot wrap round to a small or negative
    // price.
    return int(std::min<int64_t>(jewel, INT32_MAX));
}

void UiHandler::SendAttributionEvent(ItemUseType itemUseType, int jewelCount) {
    // Jewels spent during the tutorial are not reported.
    if (TutorialService::IsProcessing()) return;
    switch (itemUseType) {
        case ItemUseType::ORDER:
        case ItemUseType::PRODUCTION:
        case ItemUseType::TRAIN: return AttributionManager::SendJewelCompensateItemEvent(jewelCount);
        case ItemUseType::EXPAND_GARDEN: return AttributionManager::SendJewelExpandGardenEvent(jewelCount);
        case ItemUseType::EXPAND_STORAGE: return AttributionManager::SendJewelExpandStorageEvent(jewelCount);
        case ItemUseType::SHOP: return AttributionManager::SendJewelShopEvent(jewelCount);
        case ItemUseType::NONE:
        case ItemUseType::REQUEST_EVENT: return;
    }
}

}  // namespace Olvo
