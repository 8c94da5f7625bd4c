#pragma once

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/fishing/NikakudoriTile.h"

namespace Olvo {

class Image;
class SelectedFadeOverlay;

namespace Fishing {

// A tile on the water. It answers when the finger comes down.
class Tile : public Component {
public:
    static constexpr float FADE_DURATION = 0.25f;

    void Init(std::shared_ptr<NikakudoriTile> newTile, const Sprite* sprite, Vec2 localPosition);

private:
    void OnClick();
    void ShakeHead();
    void OnRemoved(NikakudoriTile::Removal removal);

    Ref<Image> charaTileRenderer;
    Ref<SelectedFadeOverlay> selectedFadeOverlay;
    std::shared_ptr<NikakudoriTile> tile;
    FIELDS(Tile, charaTileRenderer, selectedFadeOverlay)
};

}  // namespace Fishing
}  // namespace Olvo
