#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class CreatableDecoWindow;
class UiButton;
class UiScaleTween;

// Within an opening: what has just arrived is enough for a decoration.
class ArrivalCreatableDecoWindow : public Component {
public:
    void Init(std::function<void()> onClose);
    void Show(int decoId);

private:
    Ref<UiButton> button;
    Ref<CreatableDecoWindow> decoWindow;
    Ref<UiScaleTween> pulse;
    FIELDS(ArrivalCreatableDecoWindow, button, decoWindow, pulse)
};

}  // namespace Olvo
