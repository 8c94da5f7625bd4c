/*
 * Shows the icon while the service reports itself available, and opens the confirmation popup for
 * a touch on it, ignoring touches while it is hidden.
 */
#include "client/farm/VideoIconObject.h"

#include "client/farm/FarmPopups.h"
#include "engine/scene/ComponentClass.h"
#include "rules/player/FarmCMService.h"

namespace Olvo {

COMPONENT(VideoIconObject, FarmTouchObject);

void VideoIconObject::ShowWhenAvailable() { iconAnimation->SetActive(FarmCMService::IsAvailable()); }

void VideoIconObject::Touch() {
    if (!iconAnimation->IsActiveSelf()) return;
    FarmTouchObject::Touch();
    FarmPopups::ShowConfirmFarmCMPopup();
}

}  // namespace Olvo
