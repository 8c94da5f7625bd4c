#include "client/ui/UiTextCountTotal.h"

#include "base/CommonUtil.h"
#include "client/ui/UiGauge.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTextCountTotal, UiText);

void UiTextCountTotal::SetCountTotal(int count, int newTotal) {
    total = newTotal;
    SetCount(count);
}

void UiTextCountTotal::SetCount(int count) {
    if (count < total && changeColorWhenNotEnough)
        SetText(CommonUtil::CreateNotEnoughColorText(std::to_string(count)) + "/" + std::to_string(total));
    else SetTextFromKey("common_ratio", count, total);
    if (gauge) gauge->SetValue(total == 0 ? 0 : float(count) / float(total));
}

}  // namespace Olvo
