/*
 * Locks the control on its node while the tutorial runs, except during the steps it was given. A
 * new phase or a new list of steps works the lock out again, and the component removes itself when
 * there is no tutorial or it has finished.
 */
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
    Refresh();
}

// An empty list gives false, so the control then stays locked for the whole tutorial.
bool UiDisabledOnTutorial::IsItsTurn() const {
    return std::ranges::any_of(activeSpecifiedIds, [](int32_t id) {
        return TutorialService::ContainsCurrentCustomSpecfiedId({TutorialStep(id)});
    });
}

// At once: a second click can hit what the first one has just opened.
void UiDisabledOnTutorial::Awake() {
    Refresh();
    if (!TutorialService::IsProcessing()) return Destroy();
    subscriptions += TutorialService::OnCustomPhaseStarted.Subscribe([this](TutorialStep) { Refresh(); });
    subscriptions += TutorialService::OnFinished.Subscribe([this] {
        // Has to come before Destroy, since this component can't correct the lock once it is gone.
        Refresh();
        Destroy();
    });
}

void UiDisabledOnTutorial::Refresh() const {
    if (Selectable* control = Get<Selectable>()) control->SetLocked(TutorialService::IsProcessing() && !IsItsTurn());
}

}  // namespace Olvo
