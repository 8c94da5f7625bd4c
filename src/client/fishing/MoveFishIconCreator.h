#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/fishing/NikakudoriService.h"

namespace Olvo {

class PointNumText;

// For each pair a fish leaps into the bucket and is counted there. The game ends when the deciding one has landed.
class MoveFishIconCreator : public Component {
public:
    static constexpr float ICON_SCALE = 0.2f, WAIT_SECONDS = 0.5f;

    using GameStatus = NikakudoriService::GameStatus;
    void Init(const NikakudoriService& service, std::function<void(GameStatus)> onFinishGame);
    void OnTileRemoved(Vec2 position, GameStatus status) { StartRoutine(Leap(position, status)); }

private:
    Routine Leap(Vec2 position, GameStatus status);
    void Land(GameStatus status);

    const Template* moveIconPrefab = nullptr;
    const Sprite* fishSprite = nullptr;
    Ref<Node> fishPointTarget;
    Ref<PointNumText> pointNumText;
    std::function<void(GameStatus)> OnGameFinished;
    FIELDS(MoveFishIconCreator, moveIconPrefab, fishSprite, fishPointTarget, pointNumText)
};

}  // namespace Olvo
