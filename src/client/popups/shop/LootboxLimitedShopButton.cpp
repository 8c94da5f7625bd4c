/*
 * Adds the loot box parts to a limited offer: a banner loaded from the web and a detail button
 * that opens the list of contents. Init sets up the LimitedShopButton, which in turn sets up the
 * ShopButton, so the purchase and the countdown stay with those two.
 */
#include "client/popups/shop/LootboxLimitedShopButton.h"

#include "client/assets/WebImageTextureManager.h"
#include "client/popups/shop/LimitedShopButton.h"
#include "client/popups/shop/ShopDetailPopups.h"
#include "client/ui/UiColors.h"
#include "engine/draw/TexturePicture.h"
#include "engine/scene/ComponentClass.h"
#include "rules/collections/CostumeListService.h"
#include "rules/shop/LimitedShopService.h"

namespace Olvo {

COMPONENT(LootboxLimitedShopButton, Component);

void LootboxLimitedShopButton::Init(std::shared_ptr<LootBoxLimitedShopService> lootBox, std::function<void()> onEnded) {
    service = std::move(lootBox);
    // With a banner the ordinary shop image is hidden; with an empty address it stays and nothing
    // is loaded.
    const bool hasBanner = !service->GetImageUrl().empty();
    Get<LimitedShopButton>()->Init(service, std::move(onEnded),
                                   {.showShopImage = !hasBanner, .onDetailButtonClicked = [this] {
                                        ShopDetailPopups::ShowLootBoxItemPopup(*service);
                                    }});
    if (hasBanner) LoadBanner();
    // The ShopButton greys its own image, not the banner, so the banner is dimmed here.
    if (service->IsPurchased()) shopRawImage->color = Constants::DISABLED_COLOR;
    if (service->GetShopItem().presentType == PresentType::LOOT_BOX_COSTUME)
        subscriptions += CostumeListService::OnCostumeAdded.Subscribe([this](int, auto) { OnCostumeAdded(); });
}

void LootboxLimitedShopButton::LoadBanner() {
    const auto onGetSucceed = [banner = shopRawImage](const std::shared_ptr<Texture>& texture) {
        if (!banner) return;
        banner->texture = texture;
        banner->GetNode().SetActive(true);
    };
    // The routine does not belong to the card and may outlive it, so its callback holds a Ref to
    // the banner and checks it.
    Routines::Persistent().Start(
        WebImageTextureManager::GetTexture(service->GetImageUrl(), onGetSucceed, nullptr, true));
}

void LootboxLimitedShopButton::OnCostumeAdded() {
    // The event comes for other costumes too; the card changes only if its own offer now counts as
    // purchased.
    if (!service->IsPurchased()) return;
    shopRawImage->color = Constants::DISABLED_COLOR;
    Get<ShopButton>()->ShowPurchased();
}

}  // namespace Olvo
