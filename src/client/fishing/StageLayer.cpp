/*
 * Builds the board from a game service and then follows the service's events. Selecting moves one
 * shared frame, and deselecting hides it. A removed pair starts a line effect, and only when the
 * line arrives are the tiles told to vanish and the owner told that the pair is gone.
 */
#include "client/fishing/StageLayer.h"

#include <numeric>
#include <utility>
#include <vector>

#include "base/Random.h"
#include "base/TextOf.h"
#include "client/fishing/RemoveEffects.h"
#include "client/fishing/Tile.h"
#include "client/sound/SeType.h"
#include "client/ui/BlockLayer.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/EventTrigger.h"

namespace Olvo {

COMPONENT(StageLayer, Component);

static std::vector<int> ShuffledTilePictures() {
    static constexpr int FIRST_PICTURE = 100;
    std::vector<int> ids(NikakudoriService::MAX_KINDS);
    std::iota(ids.begin(), ids.end(), FIRST_PICTURE);
    // Shuffles from the back: slot i - 1 swaps with a random slot at or before it, so each picture
    // number stays in the list exactly once.
    for (size_t i = ids.size(); i > 1; i--) std::swap(ids[i - 1], ids[size_t(Random::Range(0, int(i)))]);
    return ids;
}

void StageLayer::Init(std::shared_ptr<NikakudoriService> newService, PairGone onSecondTileRemoved) {
    service = std::move(newService);
    OnSecondTileRemoved = std::move(onSecondTileRemoved);
    subscriptions += service->OnSelected.Subscribe([this](const NikakudoriTile& tile) { OnTileSelected(tile); });
    subscriptions += service->OnDeselected.Subscribe([this] { OnTileDeselected(); });
    subscriptions += service->OnTilesRemoved.Subscribe([this](auto&&... pair) { OnTileRemoved(pair...); });
    // A touch on the water drops the selection. The handler holds its own share of the game, so it
    // doesn't depend on this component for it.
    water->Add<EventTrigger>()->Add(PointerKind::Down, [game = service](PointerEvent&) { game->Deselect(); });
    CreateTiles();
}

void StageLayer::CreateTiles() {
    const std::vector<int> pictures = ShuffledTilePictures();
    auto picture = pictures.begin();
    for (const auto& kind : service->GroupedTiles()) {
        const Sprite* sprite = Sprites::Find(TextOf("tile_", *picture++));
        // The braces make a shared pointer that points at the tile but shares ownership of the
        // service, so any tile on view keeps the whole game alive.
        for (NikakudoriTile* tile : kind.tiles)
            CopyAs<Fishing::Tile>(tilePrefab, &GetNode())
                ->Init({service, tile}, sprite, CreatePosition(tile->Position));
    }
    for (BoardCell cell : service->FixedTiles()) Copy(fixedTilePrefab, &GetNode())->SetPosition(CreatePosition(cell));
}

void StageLayer::OnTileSelected(const NikakudoriTile& tile) {
    selectedTile->SetPosition(CreatePosition(tile.Position));
    selectedTile->SetActive(true);
}

void StageLayer::OnTileDeselected() {
    selectedTile->SetActive(false);
    PlaySe(SeType::FISHING_DESELECT_TILE);
}

void StageLayer::OnTileRemoved(NikakudoriTile& tile1, NikakudoriTile& tile2, const NikakudoriService::Corners& corners,
                               GameStatus status) {
    // Input is blocked as soon as the game is decided, because the line and the fish still have to
    // finish.
    if (status != GameStatus::ONGOING) BlockLayer::ActiveTransparentBlocker();
    selectedTile->SetActive(false);
    // The path is first tile, corners, second tile: two corners give four points and three
    // stretches.
    std::vector<Vec2> positions{CreatePosition(tile1.Position)};
    for (BoardCell corner : corners) positions.push_back(CreatePosition(corner));
    positions.push_back(CreatePosition(tile2.Position));
    CopyAs<RemoveEffects>(removeEffectsPrefab, &GetNode())->Init(positions, [this, &tile1, &tile2, status] {
        tile1.Remove(NikakudoriTile::Removal::COMPLETED);
        tile2.Remove(NikakudoriTile::Removal::COMPLETED);
        PlaySe(SeType::FISHING_REMOVE_TILE);
        OnSecondTileRemoved(GetNode().ToWorld(CreatePosition(tile2.Position)), status);
    });
}

}  // namespace Olvo
