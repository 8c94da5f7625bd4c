#pragma once

#include <string>

#include "rules/shop/ShopService.h"

namespace Olvo {

// An offer with an end.
class LimitedShopService : public ShopService<Net::Api::ShopLimitedBuyApi> {
public:
    static constexpr int PRICE_IN_JEWELS = 2, PRICE_IN_COINS = 3;

    explicit LimitedShopService(Rec<UserData::LimitedShopItem> item);

    int GetId() const { return item->id; }
    bool IsOneTime() const { return item->oneTime; }
    const std::string& GetText() const { return item->text; }  // empty: the good's own name
    int64_t GetStartTime() const { return item->startTime; }
    int64_t GetEndTime() const { return item->endTime; }
    int GetPriceBeforeDiscount() const { return item->beforeDiscount; }  // negative: none
    bool IsPurchased() const override { return item->oneTime && item->purchased; }
    bool HasEnded(int64_t now) const override { return now >= item->endTime; }

protected:
    Rec<UserData::LimitedShopItem> item;

private:
    void MarkPurchased(int64_t) override { item->purchased = item->oneTime; }
    Net::Api::ShopLimitedBuyApi CreateRequest() const override;
};

// The server draws one of its contents, and the opening grants that.
class LootBoxLimitedShopService final : public LimitedShopService {
public:
    using LimitedShopService::LimitedShopService;

    const std::string& GetImageUrl() const { return item->imageUrl; }
    const List<Rec<UserData::LootBoxItem>>& GetLootBoxItems() const { return item->lootBoxItems; }
    bool IsPurchased() const override;  // a box of costumes also when all are owned

private:
    void OnBuySucceeded(const Net::Api::ShopBuyApiResponse& reply, int64_t purchasedAt) override;
};

}  // namespace Olvo
