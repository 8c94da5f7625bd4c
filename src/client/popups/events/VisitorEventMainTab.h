#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Shows the page of the event's state, once the player's points and rank are known.
class VisitorEventMainTab : public Component {
public:
    void Init();
    void Update() override;

private:
    void InitContents();

    Ref<Node> heldContents, aggregatingContents, resultContents;  // their areas fill themselves when they are shown
    Ref<Node> uiLoading;
    bool isWaiting = false;
    FIELDS(VisitorEventMainTab, heldContents, aggregatingContents, resultContents, uiLoading)
};

}  // namespace Olvo
