/*
 * Fills a row with one face for each character id. Images already below the node are used first,
 * further ones are created, and those left over are destroyed.
 */
#include "client/ui/UiCharaList.h"

#include "client/assets/SpriteManager.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiCharaList, Component);

void UiCharaList::SetCharaList(const std::vector<int>& charaIds) {
    std::vector<Image*> images = GetNode().AllBelow<Image>();
    // A destroyed image must not be reused: the face given to it would be lost and the row too
    // short.
    std::erase_if(images, [](const Image* image) { return image->IsDestroyed(); });
    for (size_t i = 0; i < charaIds.size(); i++) {
        const Sprite* face = SpriteManager::GetCommonCharacterIconSprite(charaIds[i]);
        if (i < images.size()) {
            images[i]->SetSprite(face);
            continue;
        }
        Image* image = Node::Create("face", &GetNode())->Add<Image>();
        image->touchable = false;
        image->SetSprite(face);
        image->SetNativeSize();
    }
    // With 2 ids and 5 images, those at 2 to 4 go; with no ids, all of them go.
    for (size_t i = charaIds.size(); i < images.size(); i++) images[i]->GetNode().Destroy();
}

}  // namespace Olvo
