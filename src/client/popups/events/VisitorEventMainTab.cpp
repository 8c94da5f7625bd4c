/*
 * Waits for the player's standing, then shows the page that fits the event's state. Init starts
 * the wait and tries at once, and Update tries again until InitContents ends it.
 */
#include "client/popups/events/VisitorEventMainTab.h"

#include "engine/scene/ComponentClass.h"
#include "rules/events/VisitorEventService.h"

namespace Olvo {

COMPONENT(VisitorEventMainTab, Component);

void VisitorEventMainTab::Init() {
    isWaiting = true;
    Update();
}

void VisitorEventMainTab::Update() {
    if (!isWaiting) return;
    if (!VisitorEventService::Initialized()) return InitContents();
    VisitorEventService::Fetch(VisitorEventService::Standing::STATUS);
    if (VisitorEventService::IsReady(VisitorEventService::Standing::STATUS)) InitContents();
}

void VisitorEventMainTab::InitContents() {
    using enum VisitorEventService::EventState;
    isWaiting = false;
    uiLoading->SetActive(false);
    // Init runs again when aggregating turns into the result, so the page shown before has to be
    // hidden first.
    aggregatingContents->SetActive(false);
    switch (VisitorEventService::GetEventState()) {
        case Held: return heldContents->SetActive(true);
        case Aggregating: return aggregatingContents->SetActive(true);
        case Result: return resultContents->SetActive(true);
        case NotHeld: return;
    }
}

}  // namespace Olvo
