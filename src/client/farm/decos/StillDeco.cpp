/*
 * Turns a decoration by exchanging two pictures if its record has FlipImage, and by the base
 * class's mirroring otherwise.
 */
#include "client/farm/decos/StillDeco.h"

#include "client/assets/SpriteManager.h"
#include "engine/draw/Outline.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(StillDeco, DecoObject);

void StillDeco::Init(const UserData::TileData& tileData) {
    DecoObject::Init(tileData);
    LoadPictures();
}

void StillDeco::Placing(const PlacingDeco& placingDeco, Cell gridPos) {
    DecoObject::Placing(placingDeco, gridPos);
    LoadPictures();
}

void StillDeco::LoadPictures() {
    if (!FlipImage()) return;
    nonFlipSprite = SpriteManager::GetDecoSprite(DecoId());
    flipSprite = SpriteManager::GetDecoSprite(DecoId(), true);
    // SetFlip ran before the pictures were there, so the side it chose is shown only now.
    ObjectFlip();
}

void StillDeco::ObjectFlip() {
    if (!FlipImage()) return DecoObject::ObjectFlip();
    if (!flipSprite) return;  // comes with the pictures
    decoRenderer->SetSprite(Flip ? flipSprite : nonFlipSprite);
    if (Outline* outline = spriteLocator->Get<Outline>()) outline->SetSprite(decoRenderer->GetSprite());
}

}  // namespace Olvo
