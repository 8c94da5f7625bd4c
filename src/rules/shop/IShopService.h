#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "rules/player/PresentDataService.h"
#include "rules/player/ScreenPosition.h"
#include "rules/shop/ShopServiceItem.h"

namespace Olvo {

namespace Net::Api {
struct ShopBuyApiResponse;
}

// One offer of a shop that takes coins and jewels. It lives in a shared_ptr: a purchase outlasts its button.
class IShopService : public std::enable_shared_from_this<IShopService> {
public:
    virtual ~IShopService() = default;

    virtual bool IsPurchased() const = 0;
    virtual bool HasEnded(int64_t /*now*/) const { return false; }  // the server would refuse it
    const ShopServiceItem& GetShopItem() const { return shopItem; }
    int GetUnlockLv() const { return unlockLv; }  // 0 unless it sells an item
    int GetRarity() const { return rarity; }      // 0 unless it sells a recipe
    bool IsLocked() const;                        // by the level of its item

    bool CanBuy() const;  // a cap that refuses tells the player

    // Pays, grants and tells the server. `onPurchased` follows at once when that has sold it out; it may be empty.
    void Buy(OptionalPosition screenPosition, int64_t purchasedAt, std::function<void()> onPurchased);

protected:
    using OnReply = std::function<void(const Net::Api::ShopBuyApiResponse&)>;

    explicit IShopService(const ShopServiceItem& shopItem);

    virtual void Send(std::string updatedStatus, int64_t purchasedAt, OnReply onReply) = 0;
    virtual void OnBuySucceeded(const Net::Api::ShopBuyApiResponse& reply, int64_t purchasedAt);

private:
    void Grant(OptionalPosition screenPosition, int64_t purchasedAt);

    ShopServiceItem shopItem;
    int unlockLv = 0, rarity = 0;
    std::optional<PresentDataService> presentDataService;  // a loot box has none: the server draws
};

}  // namespace Olvo
