#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Button;

// The buttons along the edges. Some are there only once the player has come far enough.
class MainButtons : public Component {
public:
    void Awake() override;

private:
    void InitStationButton();
    void InitMiniGameButton();
    void ShowAfterTutorial(bool on);

    std::vector<Ref<Node>> hiddenOnTutorial;
    Ref<Button> stationButton, miniGameButton;
    FIELDS(MainButtons, hiddenOnTutorial, stationButton, miniGameButton)
};

}  // namespace Olvo
