/*
 * Shows the visitor event's sign and leads into the event. Update polls type and state each frame,
 * since the state is read rather than announced, and swaps the picture when either differs from
 * shown. A click opens the popup, or, while the player can still join, first plays the talk and
 * starts the event. Sync events dim the sign and show the loading node.
 */
#include "client/hud/ShowVisitorEventButton.h"

#include <memory>

#include "client/assets/SpriteManager.h"
#include "client/hud/HudMark.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/talk/WaitForCharaTalk.h"
#include "client/ui/UiColors.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(ShowVisitorEventButton, Component);

void ShowVisitorEventButton::Awake() {
    visitorEventButton->OnClick([this] { OpenPopup(); });
    visitorMark->Follow(VisitorEventService::CanReciveReward, VisitorEventService::OnRewardReceived,
                        VisitorEventService::OnPointChanged, VisitorEventService::OnSyncEnd);
    subscriptions += VisitorEventService::OnSyncStart.Subscribe([this] { SetSyncing(true); });
    subscriptions += VisitorEventService::OnSyncEnd.Subscribe([this] { SetSyncing(false); });
}

void ShowVisitorEventButton::Update() {
    const VisitorEventService::EventState state = VisitorEventService::GetEventState();
    const bool isActive = state != VisitorEventService::EventState::NotHeld && !TutorialService::IsProcessing();
    visitorEventPlace->SetActive(isActive);
    const std::pair<int, int> now{VisitorEventService::GetEventData()->type, int(state)};
    // While hidden, shown keeps its old value; if the same type and state come back, the picture
    // still fits.
    if (!isActive || now == shown) return;
    shown = now;
    visitorPointTarget->SetSprite(SpriteManager::GetVisitorEventButtonSprite(now.first, now.second));
    // The mark follows rewards, points and syncs, not a plain change of state, so it is asked
    // again here.
    visitorMark->Refresh();
}

void ShowVisitorEventButton::SetSyncing(bool isSyncing) {
    visitorLoading->SetActive(isSyncing);
    visitorPointTarget->color = isSyncing ? Constants::DISABLED_COLOR : Color();
}

void ShowVisitorEventButton::OpenPopup() {
    // Nothing to join: the popup opens at once, told whether the event is still locked.
    if (!VisitorEventService::CanJoin())
        return MainPopupManager::ShowVisitorEventPopup(!VisitorEventService::IsUnlocked());
    // Without a master row for this type there is no talk to play, and the click has no effect.
    if (const auto* row = MasterDataManager::VisitorEvent.FindById(VisitorEventService::GetEventData()->type))
        firstEntry.Start(StartCharaTalk(row->charaTalk));
}

Routine ShowVisitorEventButton::StartCharaTalk(int groupId) {
    const WaitForCharaTalk talk(groupId, WaitForCharaTalk::FadeType::Normal, nullptr, BgmType::NONE);
    co_await WaitFor(&talk);
    // Joining is asked again after the talk; if it is no longer possible, StartEvent is skipped
    // and the popup opens all the same.
    if (VisitorEventService::CanJoin()) {  // the guest may have left meanwhile
        // On the heap because the callback may come after the routine has ended.
        const auto hasJoined = std::make_shared<bool>(false);
        VisitorEventService::StartEvent([hasJoined] { *hasJoined = true; });
        while (!*hasJoined) co_await NextFrame();
    }
    MainPopupManager::ShowVisitorEventPopup(false);
}

}  // namespace Olvo
