/*
 * Switches its own node by the bonus that holds at the device's present time, once at Awake and
 * again whenever the campaign service reports a change.
 */
#include "client/hud/OrderBonusCampaignImage.h"

#include "base/Clock.h"
#include "engine/scene/ComponentClass.h"
#include "rules/orders/BonusCampaignService.h"

namespace Olvo {

COMPONENT(OrderBonusCampaignImage, Component);

void OrderBonusCampaignImage::Awake() {
    subscriptions += BonusCampaignService::OnChanged.Subscribe([this](int) { Refresh(); });
    Refresh();
}

void OrderBonusCampaignImage::Refresh() {
    GetNode().SetActive(BonusCampaignService::GetBonusTypeValue(Clock::DeviceNow()).isOrderBonus);
}

}  // namespace Olvo
