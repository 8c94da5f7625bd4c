/*
 * Writes the level that opens the slot into its label through a localized text key.
 */
#include "client/popups/shop/ShopLockedSlot.h"

#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ShopLockedSlot, Component);

void ShopLockedSlot::Init(int unlockLv) { text->SetTextFromKey("shop_label_slot_unlock_lv", unlockLv); }

}  // namespace Olvo
