/*
 * Switches the animation on its node on and off as a VisibilityWatch reports it seen or unseen.
 */
#include "client/farm/decos/DecoBecame.h"

#include "engine/draw/AnimationRoot.h"
#include "engine/draw/VisibilityWatch.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(DecoBecame, Component);

constexpr Vec2 EXTENT{800, 900};  // of the largest building, with room

void DecoBecame::Awake() {
    ss6Root = Get<AnimationRoot>();
    if (!ss6Root) return;
    VisibilityWatch* watch = GetNode().Add<VisibilityWatch>();
    watch->extent = EXTENT;
    subscriptions += watch->OnChanged.Subscribe([this](bool visible) {
        if (ss6Root) ss6Root->SetEnabled(visible);
    });
    // OnChanged tells only of later changes, so the state at the start is set by hand, after the
    // extent it depends on.
    ss6Root->SetEnabled(watch->IsVisible());
}

void DecoBecame::OnDestroy() { ss6Root = nullptr; }

}  // namespace Olvo
