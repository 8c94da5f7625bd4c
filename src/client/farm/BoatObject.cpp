#include "client/farm/BoatObject.h"

#include "client/farm/FarmPopups.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(BoatObject, FarmTouchObject);

void BoatObject::Awake() {
    ShowWhenUnlocked();
    subscriptions += CoreDataService::OnLevelChanged.Subscribe([this](int) { ShowWhenUnlocked(); });
}

void BoatObject::ShowWhenUnlocked() {
    boatAnimation->SetActive(CoreDataService::GetLevel() >=
                             MasterDataManager::Setting.GetIntValue("nikakudori_unlock_lv"));
}

void BoatObject::Touch() {
    if (!boatAnimation->IsActiveSelf()) return;
    FarmTouchObject::Touch();
    FarmPopups::ShowFishingPopup();
}

}  // namespace Olvo
