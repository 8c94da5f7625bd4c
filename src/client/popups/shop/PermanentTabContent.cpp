/*
 * Fills the permanent shop once, on Awake: the box comes first, then the items in the order of
 * their constant list. Cards whose offer does not exist remove themselves in ShopButton.
 */
#include "client/popups/shop/PermanentTabContent.h"

#include "client/popups/shop/ShopButton.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/shop/PermanentShopService.h"

namespace Olvo {

COMPONENT(PermanentTabContent, Component);

void PermanentTabContent::Awake() {
    const auto addButton = [this] { return CopyAs<ShopButton>(shopButtonPrefab, permanentScrollContent); };
    addButton()->InitBox(Constants::PERMANENT_SHOP_BOX_ID);
    for (const int itemId : Constants::PERMANENT_SHOP_ITEM_IDS) addButton()->InitItem(itemId);
}

}  // namespace Olvo
