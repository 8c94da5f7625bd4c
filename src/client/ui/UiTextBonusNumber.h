#pragma once

#include <optional>

#include "client/ui/UiText.h"

namespace Olvo {

// The reward of an order, with the campaign and the boosts of this moment.
class UiTextBonusNumber : public UiText {
public:
    enum class BonusNumberType { ORDER_XP = 0, ORDER_COIN = 1 };

    void SetNumber(int newNumber);

    void Awake() override;

private:
    void Refresh();

    BonusNumberType bonusNumberType = BonusNumberType::ORDER_XP;
    int number = -1;
    std::optional<Color> originalColor;
    FIELDS(UiTextBonusNumber, bonusNumberType)
};
ENUM_NAMES(UiTextBonusNumber::BonusNumberType, ORDER_XP, ORDER_COIN)

}  // namespace Olvo
