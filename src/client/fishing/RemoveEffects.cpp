/*
 * Puts a twinkle at each end of a path, runs the line along it, and on arrival plays both and
 * calls back.
 */
#include "client/fishing/RemoveEffects.h"

#include "client/fishing/RemoveLine.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(RemoveEffects, Component);

void RemoveEffects::Init(const std::vector<Vec2>& positions, std::function<void()> onFinished) {
    root1->GetNode().SetPosition(positions.front());
    root2->GetNode().SetPosition(positions.back());
    line->Init(positions, [this, onFinished] {
        Twinkle(*root1);
        Twinkle(*root2);
        onFinished();
    });
}

void RemoveEffects::Twinkle(AnimationRoot& root) {
    root.GetNode().SetActive(true);
    root.Play("correct", 1);
    subscriptions += root.OnPlayEnd.Subscribe([this] {
        // Both twinkles share this count: the first to end leaves 1, the second reaches 0 and
        // destroys the node.
        if (--endCount == 0) GetNode().Destroy();
    });
}

}  // namespace Olvo
