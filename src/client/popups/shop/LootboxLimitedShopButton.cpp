#include "client/popups/shop/LootboxLimitedShopButton.h"

#include "client/assets/SpriteManager.h"
#include "client/assets/WebImageTextureManager.h"
#include "client/popups/shop/LimitedShopButton.h"
#include "client/popups/shop/ShopDetailPopups.h"
#include "client/ui/UiColors.h"
#include "engine/draw/Image.h"
#include "engine/draw/TexturePicture.h"
#include "engine/scene/ComponentClass.h"
#include "rules/collections/CostumeListService.h"
#include "rules/shop/LimitedShopService.h"

namespace Olvo {

COMPONENT(LootboxLimitedShopButton, Component);

void LootboxLimitedShopButton::Init(std::shared_ptr<LootBoxLimitedShopService> lootBox, std::function<void()> onEnded) {
    service = std::move(lootBox);
    const bool hasBanner = !service->GetImageUrl().empty();
    Get<LimitedShopButton>()->Init(service, std::move(onEnded),
                                   {.showShopImage = !hasBanner, .onDetailButtonClicked = [this] {
                                        ShopDetailPopups::ShowLootBoxItemPopup(*service);
                                    }});
    if (hasBanner) LoadBanner();
    ShowContents();
    if (service->GetShopItem().presentType == PresentType::LOOT_BOX_COSTUME)
        subscriptions += CostumeListService::OnCostumeAdded.Subscribe([this](int, auto) { OnCostumeAdded(); });
}

void LootboxLimitedShopButton::LoadBanner() {
    const auto onGetSucceed = [banner = shopRawImage](const std::shared_ptr<Texture>& texture) {
        if (!banner) return;
        banner->texture = texture;
        banner->GetNode().SetActive(true);
    };
    Routines::Persistent().Start(
        WebImageTextureManager::GetTexture(service->GetImageUrl(), onGetSucceed, nullptr, true));
}

// Picked evenly from the whole list: the rarest alone would promise too much.
void LootboxLimitedShopButton::ShowContents() {
    if (service->IsPurchased()) shopRawImage->color = Constants::DISABLED_COLOR;
    const auto& contents = service->GetLootBoxItems();
    const size_t shown = std::min(contents.size(), contentImages.size());
    for (size_t i = 0; i < contentImages.size(); i++) {
        Image& image = *contentImages[i];
        image.GetNode().SetActive(i < shown);
        if (i >= shown) continue;
        const UserData::LootBoxItem& content = *contents[i * contents.size() / shown];
        const auto type = PresentType(content.presentType);
        image.SetSprite(SpriteManager::GetSprite(type, content.targetId));
        if (type == PresentType::COSTUME && CostumeListService::HasCostume(content.targetId))
            image.color = Constants::DISABLED_COLOR;
    }
}

void LootboxLimitedShopButton::OnCostumeAdded() {
    ShowContents();
    if (service->IsPurchased()) Get<ShopButton>()->ShowPurchased();
}

}  // namespace Olvo
