/*
 * Shows the banner while the current campaign type carries an order bonus, and counts down to its
 * end. A change of type switches the banner and its label; the time is worked out anew from the
 * clock on each update.
 */
#include "client/popups/orders/OrderBonusInfo.h"

#include <algorithm>

#include "base/Clock.h"
#include "client/ui/UiTextTime.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/BonusCampaignService.h"

namespace Olvo {

COMPONENT(OrderBonusInfo, Component);

void OrderBonusInfo::Awake() {
    subscriptions += BonusCampaignService::OnChanged.Subscribe([this](int type) { OnBonusCampaignTypeChanged(type); });
    // Applies the type that is already current, without waiting for a change.
    OnBonusCampaignTypeChanged(BonusCampaignService::GetCurrentBonusType());
}

void OrderBonusInfo::OnBonusCampaignTypeChanged(int type) {
    const bool isRunning = BonusTypeValue::Create(type).isOrderBonus;
    GetNode().SetActive(isRunning);
    if (!isRunning) return;
    bonusTypeText->SetText(MasterDataManager::Localize.GetOrderBonusLabel(type));
    UpdateRemaingTime();
}

void OrderBonusInfo::UpdateRemaingTime() {
    // Times are in milliseconds: 90'500 left becomes 90 seconds, and a campaign past its end shows
    // 0 instead of a negative time.
    const int64_t left = std::max<int64_t>(0, BonusCampaignService::GetEndTime() - Clock::DeviceNow());
    remainingTextTime->SetTimeAmount(float(left / 1000));
}

}  // namespace Olvo
