/*
 * Controls one row of the quest board and turns it between the quest and the wait for the next
 * one. Both sides get the same callback, which comes back here after a change; the row then
 * compares the clock with the end of the lock, or folds away when no further quest will come.
 */
#include "client/popups/orders/QuestArea.h"

#include "base/Clock.h"
#include "client/popups/orders/QuestActiveArea.h"
#include "client/popups/orders/QuestLockedArea.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/LayoutElement.h"
#include "rules/master/MasterRecords.h"
#include "rules/orders/QuestService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(QuestArea, Component);

void QuestArea::Init(std::shared_ptr<QuestService> quest, int64_t now) {
    service = std::move(quest);
    // A service without a quest record has nothing to show, so the row goes before its sides are
    // set up.
    if (!service->GetMaster()) return GetNode().Destroy();
    // Checked before use, since a side or an open dialog may call back after the row has gone.
    const auto onStatusChanged = [self = Ref<QuestArea>(this)] {
        if (self) self->OnStatusChanged();
    };
    activeArea->Init(service, onStatusChanged);
    lockedArea->Init(service, onStatusChanged);
    UpdateData(now);
    TutorialService::SetProceedFlag(TutorialStep::OPEN_QUESTS);
    TutorialService::SetProceedFlag(TutorialStep::QUESTS_REOPENED);
}

// The sides are turned first: a wait that turns out to be over turns them back.
void QuestArea::UpdateData(int64_t now) {
    // At the very moment the lock ends the row already counts as open.
    const bool isLocked = now < service->GetLockEndTime();
    activeArea->GetNode().SetActive(!isLocked);
    lockedArea->GetNode().SetActive(isLocked);
    if (isLocked) lockedArea->UpdateData();
    else activeArea->UpdateData();
}

void QuestArea::OnStatusChanged() {
    const Master::Quest* master = service->GetMaster();
    // A one-time quest has no successor, so its row leaves instead of turning to the wait.
    if (!master || master->oneTime) RemoveArea();
    else UpdateData(Clock::DeviceNow());
}

void QuestArea::RemoveArea() {
    // Both sides vanish at once, leaving only the background to fade.
    activeArea->GetNode().SetActive(false);
    lockedArea->GetNode().SetActive(false);
    const auto setHeight = [this](float height) { Get<LayoutElement>()->SetPreferredHeight(height); };
    // After half a second the background fades for 0.3 seconds, then the height shrinks to 0 in
    // another 0.3. The node is destroyed only at the end, after 1.1 seconds, so that the rows
    // below can close up smoothly.
    Tweens::Sequence(this)
        ->AppendInterval(0.5f)
        ->Append(Tweens::Fade(background, 0, 0.3f))
        ->Append(Tweens::Value(this, GetNode().Size().y, 0, 0.3f, setHeight))
        ->OnComplete([this] { GetNode().Destroy(); });
}

}  // namespace Olvo
