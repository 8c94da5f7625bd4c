/*
 * Connects one tile of the game to its picture. A touch asks the game to select the tile, and the
 * answer decides between a ripple and a shake. Removal comes back as an event in two stages.
 */
#include "client/fishing/Tile.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "client/fishing/SelectedFadeOverlay.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/EventTrigger.h"

namespace Olvo::Fishing {

COMPONENT(Tile, Component);

void Tile::Init(std::shared_ptr<NikakudoriTile> newTile, const Sprite* sprite, Vec2 localPosition) {
    tile = std::move(newTile);
    GetNode().Add<EventTrigger>()->Add(PointerKind::Down, [this](PointerEvent&) { OnClick(); });
    GetNode().SetPosition(localPosition);
    charaTileRenderer->SetSprite(sprite);
    selectedFadeOverlay->Init(sprite);
    subscriptions += tile->OnRemoved.Subscribe([this](NikakudoriTile::Removal removal) { OnRemoved(removal); });
}

void Tile::OnClick() {
    if (tile->Select()) selectedFadeOverlay->Select();
    else ShakeHead();
}

void Tile::ShakeHead() {
    static constexpr float DEGREES = 9, SWINGS = 2.5f, SECONDS = 0.35f;
    Tweens::Kill(this);
    Tweens::Value(this, 1, 0, SECONDS, [this](float left) {
        // The factor left falls from 1 to 0, so the swing dies away. It starts and ends upright,
        // and halfway the turn is 9 * 0.5 * sin(2.5 pi) = 4.5 degrees.
        GetNode().SetTurn(DEGREES * left * std::sin(left * SWINGS * 2 * std::numbers::pi_v<float>));
    })->SetEase(Ease::Linear);
}

void Tile::OnRemoved(NikakudoriTile::Removal removal) {
    // A taken tile only stops answering touches and stays visible while the line runs; the other
    // removal fades it and destroys the node.
    if (removal == NikakudoriTile::Removal::TAKEN) charaTileRenderer->touchable = false;
    else Tweens::Fade(charaTileRenderer, 0, FADE_DURATION)->OnComplete([this] { GetNode().Destroy(); });
}

}  // namespace Olvo::Fishing
