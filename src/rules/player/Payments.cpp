/*
 * Takes payment before the paid effect happens, in jewels directly or in coins through the UI
 * handler.
 */
#include "rules/player/Payments.h"

#include "base/Clock.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

int64_t Payments::ShortenCommon(int64_t endTime) {
    // Read once, so the price and the returned finishing time rest on the same moment.
    const int64_t now = Clock::DeviceNow();
    if (endTime <= now) return 0;
    const int price = MasterDataManager::Setting.GetTimeShortenJewel(endTime - now);
    return CoreDataService::UseJewel(price) ? now : 0;
}

// True for a timer that has already ended, where ShortenCommon returns 0 because nothing is paid.
bool Payments::HasEnoughJewelToShorten(int64_t endTime) {
    const int64_t now = Clock::DeviceNow();
    if (endTime <= now) return true;
    return CoreDataService::CanUseJewel(MasterDataManager::Setting.GetTimeShortenJewel(endTime - now));
}

// A jewel price wins over a coin price; with neither, the action runs at once.
bool Payments::UseJewelOrCoin(int jewel, int coin, UiHandler::ItemUseType itemUseType, std::function<void()> action) {
    if (jewel > 0) {
        if (!CoreDataService::UseJewel(jewel)) return false;
        if (itemUseType == UiHandler::ItemUseType::SHOP) AttributionManager::SendJewelShopEvent(jewel);
    } else if (coin > 0) {
        return UiHandler::ExecuteUseItemAction({coin, {}}, itemUseType, std::move(action));
    }
    action();
    return true;
}

}  // namespace Olvo
