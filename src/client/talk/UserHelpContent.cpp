/*
 * Fills one help sheet from its master row, with text and picture both found by names built from
 * the row's numbers.
 */
#include "client/talk/UserHelpContent.h"

#include "client/assets/AssetBundleManager.h"
#include "client/assets/SpriteManager.h"
#include "client/ui/UiText.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterRecords.h"

namespace Olvo {

COMPONENT(UserHelpContent, Component);

void UserHelpContent::Init(const Master::UserHelp& page) {
    helpText->SetTextFromKey(Format("user_help_{0}", page.id));
    // Zero or less means a page without a picture: its node is switched off and no atlas is asked
    // for.
    helpImage->GetNode().SetActive(page.helpImage > 0);
    if (page.helpImage <= 0) return;
    // The name ends in the language, so pictures differ by language.
    helpImage->SetSprite(Sprites::Find(AssetBundleManager::GetUserHelpSpriteAtlas(page.groupId),
                                       Format("image_help_{0}_{1}", page.helpImage, SpriteManager::GetLangName())));
}

}  // namespace Olvo
