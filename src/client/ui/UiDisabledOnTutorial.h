#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/tutorial/TutorialStep.h"

namespace Olvo {

// Beside a button or toggle: in the first-play tutorial it can be used only during these steps.
//     <Add class="UiDisabledOnTutorial" activeSpecifiedIds="3000, 5000"/>
class UiDisabledOnTutorial : public Component {
public:
    void SetActiveSpecifiedIds(const std::vector<TutorialStep>& steps);
    bool IsItsTurn() const;

    void Awake() override;

private:
    void Refresh() const;

    std::vector<int32_t> activeSpecifiedIds;
    FIELDS(UiDisabledOnTutorial, activeSpecifiedIds)
};

}  // namespace Olvo
