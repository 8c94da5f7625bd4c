#pragma once

#include "base/Fields.h"
#include "engine/draw/DrawItem.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Picture;

// Marks the footprint of a decoration, and whether it may stand there. Drawn for 4 x 4 cells.
class SelectTile : public Component {
public:
    void SetSize(int iSize);
    void SetPossible(bool iIs);
    bool IsSetPossible() const;
    void FlashingStart();
    void LieOnTop(SortingLayer layer);  // of something flat, which would hide it

private:
    Color possibleColor, possibleFlashingColor{1, 1, 1, 0.5f};
    Color impossibleColor, impossibleFlashingColor{1, 1, 1, 0.5f};
    Ref<Picture> movePossibleSprite, moveImpossibleSprite;
    FIELDS(SelectTile, possibleColor, possibleFlashingColor, impossibleColor, impossibleFlashingColor,
           movePossibleSprite, moveImpossibleSprite)
};

}  // namespace Olvo
