#include "client/popups/settings/StaffCreditPopup.h"

#include "client/assets/PackageConfig.h"
#include "client/ui/ButtonLongTap.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(StaffCreditPopup, UiPopupBase);

void StaffCreditPopup::Awake() {
    textArea->SetTextFromKey(textAsset);
    subscriptions += logoButton->onLongTap.Subscribe([this] {
        versionText->SetText(PackageConfig::GetBuildVersionText());
        versionText->GetNode().SetActive(true);
    });
}

}  // namespace Olvo
