#pragma once

#include <functional>
#include <optional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Picture;
class Text;
struct Sprite;

// Flies from where something was gained to its counter, which then pulses.
class MoveIcon : public Component {
public:
    struct MoveIconParam {
        bool isCoreOrItem = false;  // coins, jewels, experience, items: gone when their totals are fetched anew
        const Sprite* image = nullptr;
        int count = 0;
        std::optional<Vec2> initialPosition;  // in the world
        Ref<Node> target;
        float imageScale = 1;
        std::function<void()> onComplete;
        std::function<void()> onStart = nullptr;  // it has left the queue
    };
    void Init(const MoveIconParam& newParam);

    void Update() override;

private:
    void Jump();
    void Sparkle();
    void OnMoveCompleted();

    Ref<Picture> spriteRenderer;
    Ref<Text> text;
    const Template* landingEffect = nullptr;
    Ref<Node> target;
    Vec2 position;  // the target's
    std::function<void()> onComplete;
    double startTime = 0;
    bool isFlying = false, jumped = false;
    FIELDS(MoveIcon, spriteRenderer, text, landingEffect)
};

}  // namespace Olvo
