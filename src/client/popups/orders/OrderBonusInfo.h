#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiText;
class UiTextTime;

// The banner of a campaign that makes orders pay more.
class OrderBonusInfo : public Component {
public:
    void Awake() override;
    void Update() override { UpdateRemaingTime(); }

private:
    void OnBonusCampaignTypeChanged(int type);
    void UpdateRemaingTime();

    Ref<UiText> bonusTypeText;
    Ref<UiTextTime> remainingTextTime;
    FIELDS(OrderBonusInfo, bonusTypeText, remainingTextTime)
};

}  // namespace Olvo
