/*
 * Fills the window for one decoration: SetDeco puts its localized name into the message and shows
 * its thumbnail, so a later call simply replaces both.
 */
#include "client/popups/decos/CreatableDecoWindow.h"

#include "client/assets/SpriteManager.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(CreatableDecoWindow, Component);

void CreatableDecoWindow::SetDeco(int decoId) {
    text->SetTextFromKey("popup_ready_craft_deco_message", MasterDataManager::Localize.GetDecoName(decoId));
    image->SetSprite(SpriteManager::GetDecoThumbSprite(decoId));
}

}  // namespace Olvo
