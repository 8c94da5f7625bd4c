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

bool UiDisabledOnTutorial::IsItsTurn() const {
    return std::ranges::any_of(activeSpecifiedIds, [](int32_t id) {
        return TutorialService::ContainsCurrentCustomSpecfiedId({TutorialStep(id)});
    });
}

void UiDisabledOnTutorial::Start() {
    if (!TutorialService::IsProcessing()) return Destroy();
    SetUsable(IsItsTurn());
    subscriptions += TutorialService::OnCustomPhaseStarted.Subscribe([this](TutorialStep) { SetUsable(IsItsTurn()); });
    subscriptions += TutorialService::OnFinished.Subscribe([this] {
        SetUsable(true);
        Destroy();
    });
}

void UiDisabledOnTutorial::SetUsable(bool isUsable) const {
    if (Selectable* control = Get<Selectable>()) control->SetInteractable(isUsable);
}

}  // namespace Olvo
