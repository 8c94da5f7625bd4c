/*
 * Shows the boat once fishing is unlocked, at once or when the event comes, and opens the fishing
 * popup when it is touched.
 */
#include "client/farm/BoatObject.h"

#include "client/farm/FarmPopups.h"
#include "engine/scene/ComponentClass.h"
#include "rules/fishing/FishingService.h"

namespace Olvo {

COMPONENT(BoatObject, FarmTouchObject);

void BoatObject::Awake() {
    boatAnimation->SetActive(FishingService::IsUnlocked());
    subscriptions += FishingService::OnUnlocked.Subscribe([this] { boatAnimation->SetActive(true); });
}

void BoatObject::Touch() {
    // A boat that is still hidden ignores the touch.
    if (!boatAnimation->IsActiveSelf()) return;
    FarmTouchObject::Touch();
    FarmPopups::ShowFishingPopup();
}

}  // namespace Olvo
