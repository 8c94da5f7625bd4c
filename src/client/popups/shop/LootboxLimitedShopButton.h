#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class LootBoxLimitedShopService;
class TexturePicture;

// Beside a LimitedShopButton: the banner of a loot box, and a glimpse of what is in it.
class LootboxLimitedShopButton : public Component {
public:
    void Init(std::shared_ptr<LootBoxLimitedShopService> lootBox, std::function<void()> onEnded);

private:
    void LoadBanner();
    void ShowContents();
    void OnCostumeAdded();

    Ref<TexturePicture> shopRawImage;
    std::vector<Ref<Image>> contentImages;
    std::shared_ptr<LootBoxLimitedShopService> service;
    FIELDS(LootboxLimitedShopButton, shopRawImage, contentImages)
};

}  // namespace Olvo
