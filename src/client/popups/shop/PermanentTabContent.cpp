#include "client/popups/shop/PermanentTabContent.h"

#include "client/popups/shop/ShopButton.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/shop/PermanentShopService.h"

namespace Olvo {

COMPONENT(PermanentTabContent, Component);

void PermanentTabContent::Awake() {
    for (const auto& service : PermanentShopService::GetPermanentShopServices())
        if (auto* button = CopyAs<ShopButton>(shopButtonPrefab, permanentScrollContent)) button->Init(service);
}

}  // namespace Olvo
