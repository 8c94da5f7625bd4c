/*
 * Fills the bonus popup once in Init with the list and the total rate, while the remaining time is
 * rewritten on every Update.
 */
#include "client/popups/decos/DecoBonusPopup.h"

#include "client/popups/decos/DecoBonusItemList.h"
#include "client/popups/kit/PopupSample.h"
#include "client/ui/UiTextTime.h"
#include "engine/scene/ComponentClass.h"
#include "rules/work/DecoBonusService.h"

namespace Olvo {

COMPONENT(DecoBonusPopup, UiPopupBase);

POPUP_SAMPLE(DecoBonusPopup) { Popups::Show<DecoBonusPopup>(); }

void DecoBonusPopup::Init() {
    decoBonusItemList->Init(DecoBonusService::GetBonusItems());
    bonusText->SetTextFromKey("common_percent", DecoBonusService::GetTotalShortenRate());
    UpdateRemainingTime();
}

// The service's value is divided by 1000 first, so 90000 is shown as 90.
void DecoBonusPopup::UpdateRemainingTime() { timeText->SetTimeAmount(DecoBonusService::GetRemainingTime() / 1000); }

}  // namespace Olvo
