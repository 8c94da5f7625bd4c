#pragma once

#include "base/Fields.h"
#include "client/tutorial/TutorialArrow.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Beside a UiDisabledOnTutorial: the arrow stands at the control during its steps, unless something covers it.
class UiArrowPositionOnTutorial : public Component {
public:
    enum class ArrowPosition { DEFAULT = 0, CENTER = 1, PLUS_HALF_HEIGHT = 2 };  // the tip: at pivot, middle or edge

    bool CanBeUsed() const;
    TutorialArrow::Spot GetSpot() const;

    void OnEnable() override;

private:
    ArrowPosition arrowPosition = ArrowPosition::PLUS_HALF_HEIGHT;
    bool fromBelow = false;  // where it would hide a price or words
    FIELDS(UiArrowPositionOnTutorial, arrowPosition, fromBelow)
};

ENUM_NAMES(UiArrowPositionOnTutorial::ArrowPosition, DEFAULT, CENTER, PLUS_HALF_HEIGHT)

}  // namespace Olvo
