/*
 * Ties the button's mark to new decorations and opens the catalogue on a click. The mark is
 * checked again when a catalogue is destroyed, since no followed event need tell of that.
 */
#include "client/hud/DecoPopupButton.h"

#include "client/hud/HudMark.h"
#include "client/popups/decos/DecoPopup.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "rules/decos/DecoPopupService.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

COMPONENT(DecoPopupButton, Component);

void DecoPopupButton::Awake() {
    exclamation->Follow(DecoPopupService::HasNew, FacilityService::OnPlaced, MoveIconLayer::OnDecoOrRecipeUiUnlocked);
    Get<Button>()->OnClick([this] { OpenCatalogue(); });
    // Read behind the cover of the start, so that the first tap doesn't stop a frame.
    for (const char* name : {"DecoPopup", "DecoCard"}) Template::Find(name)->Plan();
}

void DecoPopupButton::OpenCatalogue() {
    UiPopupBase* catalogue = MainPopupManager::ShowDecoPopup();
    if (!catalogue) return;
    catalogueClosed = catalogue->OnDestroying.Subscribe([mark = exclamation](UiPopupBase&) {
        // The handler holds its own reference to the mark and tests it, as the mark may be gone
        // before the catalogue.
        if (mark && !mark->IsDestroyed()) mark->Refresh();
    });
}

}  // namespace Olvo
