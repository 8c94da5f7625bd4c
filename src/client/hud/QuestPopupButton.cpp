/*
 * Lets the exclamation follow whether a quest reward can be received, asked again after clears,
 * unlocked videos, received rewards and changes in ad availability.
 */
#include "client/hud/QuestPopupButton.h"

#include "client/hud/HudMark.h"
#include "engine/scene/ComponentClass.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/AdUtil.h"

namespace Olvo {

COMPONENT(QuestPopupButton, Component);

void QuestPopupButton::Awake() {
    exclamation->Follow(AllQuestService::CanReceiveReward, AllQuestService::OnCleared, AllQuestService::OnVideoUnlocked,
                        AllQuestService::OnRewardReceived, AdUtil::OnAvailabilityChanged);
}

}  // namespace Olvo
