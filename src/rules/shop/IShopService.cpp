/*
 * Carries out a purchase for coins or jewels. Buy takes the payment, then Grant hands out the
 * goods and calls the subclass's Send, whose reply goes to OnBuySucceeded. The goods are thus
 * granted before the server answers. Buy asks neither CanBuy nor IsLocked; that is left to the
 * caller.
 */
#include "rules/shop/IShopService.h"

#include "base/Log.h"
#include "rules/api/ShopMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/Payments.h"

namespace Olvo {

IShopService::IShopService(const ShopServiceItem& item) : shopItem(item) {
    const PresentType type = item.presentType;
    // Leaves presentDataService empty, which CanBuy, Grant and OnBuySucceeded each check for.
    if (type == PresentType::LOOT_BOX_RECIPE || type == PresentType::LOOT_BOX_COSTUME) return;
    if (type == PresentType::RECIPE) {
        if (const Master::Recipe* recipe = MasterDataManager::Recipe.FindById(item.targetId)) rarity = recipe->rarity;
    } else if (type == PresentType::ITEM) {
        if (const Master::Item* row = MasterDataManager::Item.FindById(item.targetId)) unlockLv = row->unlockLv;
    }
    presentDataService =
        PresentDataService::Create(type, item.targetId, item.amount, PresentDataService::ReceiveType::FROM_SHOP);
}

bool IShopService::IsLocked() const { return CoreDataService::GetLevel() < unlockLv; }

bool IShopService::CanBuy() const { return !presentDataService || presentDataService->CanReceive(); }

void IShopService::Buy(OptionalPosition screenPosition, int64_t purchasedAt, std::function<void()> onPurchased) {
    if (IsPurchased()) return;
    const ShopPrice price = shopItem.GetPrice();
    // The grant is a callback of the payment, and the captured self keeps the offer alive until it
    // has run.
    Payments::UseJewelOrCoin(price.In(ShopPrice::Currency::JEWEL), price.In(ShopPrice::Currency::COIN),
                             UiHandler::ItemUseType::SHOP,
                             [self = shared_from_this(), screenPosition, purchasedAt, onPurchased] {
                                 self->Grant(screenPosition, purchasedAt);
                                 // Asked after Grant, so an offer that is still on sale doesn't
                                 // report itself as sold out.
                                 if (onPurchased && self->IsPurchased()) onPurchased();
                             });
}

void IShopService::Grant(OptionalPosition screenPosition, int64_t purchasedAt) {
    // The goods come first, so that the status is built after they have been received.
    if (presentDataService) presentDataService->Receive(purchasedAt, screenPosition);
    Send(presentDataService ? UpdatedStatus::Create(*presentDataService) : UpdatedStatus::CreateDefault(), purchasedAt,
         [self = shared_from_this(), purchasedAt](const Net::Api::ShopBuyApiResponse& reply) {
             self->OnBuySucceeded(reply, purchasedAt);
         });
}

void IShopService::OnBuySucceeded(const Net::Api::ShopBuyApiResponse& reply, int64_t purchasedAt) {
    Log::Plain("OnBuySucceeded");
    if (presentDataService) presentDataService->ReceiveBoxItem(reply.boxItems, purchasedAt, nullptr);
}

}  // namespace Olvo
