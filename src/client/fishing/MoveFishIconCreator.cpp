/*
 * Turns each removed pair into a flying icon. After a short wait the icon is copied and sent to
 * its target, and its landing raises the counter and may end the game.
 */
#include "client/fishing/MoveFishIconCreator.h"

#include <utility>

#include "client/fishing/PointNumText.h"
#include "client/popups/kit/MoveIcon.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

namespace Olvo {

COMPONENT(MoveFishIconCreator, Component);

void MoveFishIconCreator::Init(const NikakudoriService& service, std::function<void(GameStatus)> onFinishGame) {
    pointNumText->Init(service.StagePoint());
    OnGameFinished = std::move(onFinishGame);
}

Routine MoveFishIconCreator::Leap(Vec2 position, GameStatus status) {
    co_await Seconds(WAIT_SECONDS);
    MoveIcon::MoveIconParam fish;
    fish.image = fishSprite;
    fish.initialPosition = position;
    fish.target = fishPointTarget;
    fish.imageScale = ICON_SCALE;
    // Each fish carries the status of its own pair, so leaps that overlap can't report each
    // other's.
    fish.onComplete = [this, status] { Land(status); };
    CopyAs<MoveIcon>(moveIconPrefab, &GetNode())->Init(fish);
}

void MoveFishIconCreator::Land(GameStatus status) {
    if (pointNumText) pointNumText->Increment();
    if (status != GameStatus::ONGOING) OnGameFinished(status);
}

}  // namespace Olvo
