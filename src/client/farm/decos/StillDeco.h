#pragma once

#include "client/farm/decos/DecoObject.h"

namespace Olvo {

class Picture;
struct Sprite;

// One picture, or a second one for the other way round.
class StillDeco : public DecoObject {
public:
    void Init(const UserData::TileData& tileData) override;
    void Placing(const PlacingDeco& placingDeco, Cell gridPos) override;
    void ObjectFlip() override;

private:
    void LoadPictures();

    Ref<Picture> decoRenderer;
    const Sprite* nonFlipSprite = nullptr;
    const Sprite* flipSprite = nullptr;
    FIELDS(StillDeco, decoRenderer)
};

}  // namespace Olvo
