#include "client/popups/settings/JewelDetailPopup.h"

#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(JewelDetailPopup, UiPopupBase);

void JewelDetailPopup::Awake() {
    static constexpr const char* KEY = "jewel_detail_status_suffix";
    totalText->SetTextFromKey(KEY, CoreDataService::GetJewel());
    paidText->SetTextFromKey(KEY, CoreDataService::GetEntity()->jewelPaid);
    freeText->SetTextFromKey(KEY, CoreDataService::GetEntity()->jewelFree);
}

}  // namespace Olvo
