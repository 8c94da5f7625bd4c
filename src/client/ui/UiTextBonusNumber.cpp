#include "client/ui/UiTextBonusNumber.h"

#include <cmath>

#include "base/DateTimeUtil.h"
#include "client/ui/UiColors.h"
#include "engine/scene/ComponentClass.h"
#include "rules/orders/BonusCampaignService.h"
#include "rules/player/CoreDataService.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

COMPONENT(UiTextBonusNumber, UiText);

void UiTextBonusNumber::Awake() {
    UiText::Awake();
    subscriptions += BonusCampaignService::OnChanged.Subscribe([this](int) { Refresh(); });
    subscriptions += SpecialItemService::OnEndSpecialItem.Subscribe([this](int itemId) {
        if (itemId == int(SpecialItemService::SpecialItemId::INCREMENT_GET_XP)) Refresh();
    });
}

void UiTextBonusNumber::SetNumber(int newNumber) {
    if (newNumber == number) return;
    number = newNumber;
    Refresh();
}

void UiTextBonusNumber::Refresh() {
    if (number < 0) return;
    const int64_t now = DateTimeUtil::DeviceUnixTime();
    const BonusTypeValue value = BonusCampaignService::GetBonusTypeValue(now);
    const bool isXp = bonusNumberType == BonusNumberType::ORDER_XP;
    const float bonus = isXp ? value.orderXpBonus : value.orderCoinBonus;
    SetText(std::to_string(isXp ? CoreDataService::CalcAddXp(number, now, CoreDataService::AddXPType::ORDER, 0)
                                : number + int(std::floor(bonus * float(number)))));
    if (!originalColor) originalColor = color;
    color = bonus > 0 ? Constants::BONUS_CAMPAIGN_COLOR : *originalColor;
}

}  // namespace Olvo
