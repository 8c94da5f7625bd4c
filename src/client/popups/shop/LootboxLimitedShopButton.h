#pragma once

#include <functional>
#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class LootBoxLimitedShopService;
class TexturePicture;

// Beside a LimitedShopButton: the banner of a loot box, and the way to the list of what may be in it.
class LootboxLimitedShopButton : public Component {
public:
    void Init(std::shared_ptr<LootBoxLimitedShopService> lootBox, std::function<void()> onEnded);

private:
    void LoadBanner();
    void OnCostumeAdded();

    Ref<TexturePicture> shopRawImage;
    std::shared_ptr<LootBoxLimitedShopService> service;
    FIELDS(LootboxLimitedShopButton, shopRawImage)
};

}  // namespace Olvo
