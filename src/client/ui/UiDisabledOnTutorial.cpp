#include "client/ui/UiDisabledOnTutorial.h"

#include <algorithm>

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Selectable.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(UiDisabledOnTutorial, Component);

void UiDisabledOnTutorial::SetActiveSpecifiedIds(const std::vector<TutorialStep>& steps) {
    activeSpecifiedIds.clear();
    for (const TutorialStep step : steps) activeSpecifiedIds.push_back(int32_t(step));
}

void UiDisabledOnTutorial::Start() {
    if (!TutorialService::IsProcessing()) return Destroy();
    std::vector<TutorialStep> steps;
    for (const int32_t id : activeSpecifiedIds) steps.push_back(TutorialStep(id));
    SetUsable(TutorialService::ContainsCurrentCustomSpecfiedId(steps));
    subscriptions += TutorialService::OnCustomPhaseStarted.Subscribe(
        [this, steps](TutorialStep step) { SetUsable(std::ranges::find(steps, step) != steps.end()); });
    subscriptions += TutorialService::OnFinished.Subscribe([this] {
        SetUsable(true);
        Destroy();
    });
}

void UiDisabledOnTutorial::SetUsable(bool isUsable) const {
    if (Selectable* control = Get<Selectable>()) control->SetInteractable(isUsable);
}

}  // namespace Olvo
