/*
 * Runs the side of a row that shows a quest in progress. Init wires the buttons and follows the
 * progress of the quest; UpdateData redraws the whole side, while a progress event touches only
 * the count, the cleared mark and the buttons. Receiving or swapping changes the quest first and
 * then tells the row through the callback.
 */
#include "client/popups/orders/QuestActiveArea.h"

#include <algorithm>

#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/orders/QuestCommon.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiTextCountTotal.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterRecords.h"
#include "rules/orders/QuestService.h"

namespace Olvo {

COMPONENT(QuestActiveArea, Component);

void QuestActiveArea::Init(std::shared_ptr<QuestService> quest, std::function<void()> onStatusChanged) {
    service = quest;
    receiveButton->OnClick([this, onStatusChanged] {
        service->ReceiveReward(MoveIconLayer::PositionOf(receiveButton->GetNode()));
        // Comes after the reward, since the row reads the new state of the quest to choose its
        // side.
        onStatusChanged();
    });
    // Holds the quest and the callback but not this, because the question is answered later, when
    // this side may be gone.
    const auto swap = [quest, onStatusChanged] {
        quest->Cancel();
        onStatusChanged();
        return true;
    };
    cancelButton->OnClick([swap] {
        if (PopupManager* stack = Popups::Stack())
            stack->CreateTextPopupFromKey("quest_cancel_message", swap, "quest_cancel_button",
                                          PopupManager::PopupCloseType::CANCEL_BUTTON);
    });
    subscriptions += service->OnProgressChanged.Subscribe([this](int count) { OnQuestProgressChanged(count); });
}

void QuestActiveArea::UpdateData() {
    Get<QuestCommon>()->SetData(*service);
    // Progress is capped at the goal: 12 of 10 is shown as 10 of 10.
    OnQuestProgressChanged(std::min(service->GetProgress(), service->GetGoal()));
}

void QuestActiveArea::OnQuestProgressChanged(int count) {
    const bool isCleared = service->IsCleared();
    progressCountTotal->SetCountTotal(count, service->GetGoal());
    clearedImage->SetActive(isCleared);
    receiveButton->GetNode().SetActive(isCleared);
    // A cleared quest is there to be received, and a one-time quest cannot be swapped, so neither
    // offers the cancel button.
    cancelButton->GetNode().SetActive(!isCleared && !service->GetMaster()->oneTime);
}

}  // namespace Olvo
