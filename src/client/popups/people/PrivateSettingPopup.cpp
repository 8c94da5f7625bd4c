#include "client/popups/people/PrivateSettingPopup.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Toggle.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(PrivateSettingPopup, UiPopupBase);

void PrivateSettingPopup::Start() {
    privateToggle->SetOnQuietly(CoreDataService::GetEntity()->isFarmPrivate);
    subscriptions += privateToggle->OnChanged.Subscribe(CoreDataService::FarmPrivateSetting);
}

}  // namespace Olvo
