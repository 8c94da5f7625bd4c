/*
 * Adds a time limit to a ShopButton card. Init passes the offer on to the ShopButton and shows the
 * remaining time, and Update then counts down until the offer ends, destroys the card and tells
 * its owner.
 */
#include "client/popups/shop/LimitedShopButton.h"

#include "base/Clock.h"
#include "client/ui/UiCharaList.h"
#include "client/ui/UiTextTime.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/shop/LimitedShopService.h"

namespace Olvo {

COMPONENT(LimitedShopButton, Component);

void LimitedShopButton::Init(std::shared_ptr<LimitedShopService> offer, std::function<void()> onEnded) {
    Init(std::move(offer), std::move(onEnded), ShopButton::Looks());
}

void LimitedShopButton::Init(std::shared_ptr<LimitedShopService> offer, std::function<void()> onEnded,
                             ShopButton::Looks looks) {
    service = std::move(offer);
    onDestroy = std::move(onEnded);
    // The offer's own text and old price replace those in looks; the image flag and the detail
    // action of the caller are kept.
    looks.text = service->GetText();
    looks.beforeDiscount = service->GetPriceBeforeDiscount();
    Get<ShopButton>()->Init(service, looks);
    onetimeImage->SetActive(service->IsOneTime());
    UpdateActiveAndTime(Clock::DeviceNow());

    const ShopServiceItem& item = service->GetShopItem();
    // The lawn and the character list are optional and serve decorations alone.
    if (item.presentType != PresentType::DECO || !decoLawn || !linkCharaList) return;
    decoLawn->SetActive(true);
    if (const Master::Deco* deco = MasterDataManager::Deco.FindById(item.targetId))
        linkCharaList->SetCharaList(deco->linkChara);
}

void LimitedShopButton::UpdateActiveAndTime(int64_t now) {
    // A bought offer no longer counts down. For the others a difference of 45000 is shown as 45.
    if (!service->IsPurchased()) remainingTextTime->SetTimeAmount(float(service->GetEndTime() - now) / 1000);
}

void LimitedShopButton::Update() {
    if (!service || IsDestroyed()) return;
    const int64_t now = Clock::DeviceNow();
    if (!service->HasEnded(now)) return UpdateActiveAndTime(now);
    // Destroy must come before the callback: the tab counts cards that are not destroyed to decide
    // on its empty text.
    GetNode().Destroy();
    onDestroy();
}

}  // namespace Olvo
