#pragma once

#include <memory>

#include "base/Fields.h"
#include "base/Routine.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Button;
class TexturePicture;
class RequestEventTexturesLoader;

// Leads to the wishes. It stands on a node above its place, which it shows once the event's pictures have come.
class ShowRequestEventButton : public Component {
public:
    void Awake() override;
    void OnEnable() override { Update(); }
    void Update() override;

private:
    using Loader = std::shared_ptr<RequestEventTexturesLoader>;

    void Reload();
    Routine StartLoadTexture(Loader loader);
    static Routine OpenPopup(Loader loader);

    Ref<Node> requestEventPlace;
    Ref<Button> requestEventButton;
    Ref<TexturePicture> requestEventImage;
    Loader texturesLoader;
    RoutineOwner loading, opening;  // they go on while the buttons hide behind a popup
    FIELDS(ShowRequestEventButton, requestEventPlace, requestEventButton, requestEventImage)
};

}  // namespace Olvo
