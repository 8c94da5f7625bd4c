#include "client/hud/DecoPopupButton.h"

#include "client/hud/HudMark.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/NotYet.h"
#include "client/popups/kit/UiPopupBase.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/decos/DecoPopupService.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

COMPONENT(DecoPopupButton, Component);

void DecoPopupButton::Awake() {
    exclamation->Follow(DecoPopupService::HasNew, FacilityService::OnPlaced, MoveIconLayer::OnDecoOrRecipeUiUnlocked);
    Get<Button>()->OnClick([this] { OpenCatalogue(); });
}

void DecoPopupButton::OpenCatalogue() {
    UiPopupBase* catalogue = NotYet::Show("DecoPopup");
    if (!catalogue) return;
    catalogueClosed = catalogue->OnDestroying.Subscribe([mark = exclamation](UiPopupBase&) {
        if (mark && !mark->IsDestroyed()) mark->Refresh();
    });
}

}  // namespace Olvo
