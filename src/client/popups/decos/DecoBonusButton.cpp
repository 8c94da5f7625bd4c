/*
 * Opens the bonus popup from a button whose visibility is worked out in Awake and again on every
 * Update.
 */
#include "client/popups/decos/DecoBonusButton.h"

#include "base/Clock.h"
#include "client/popups/decos/DecoBonusPopup.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/UiButton.h"
#include "engine/scene/ComponentClass.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/DecoBonusService.h"

namespace Olvo {

COMPONENT(DecoBonusButton, Component);

void DecoBonusButton::Awake() {
    button->OnClick([] { Popups::Show<DecoBonusPopup>(); });
    SetActive();
}

void DecoBonusButton::SetActive() {
    // Both must hold: the bonus is active by the device clock, and no tutorial is being processed.
    button->GetNode().SetActive(DecoBonusService::IsDecoBonusActive(Clock::DeviceNow()) &&
                                !TutorialService::IsProcessing());
}

}  // namespace Olvo
