/*
 * Holds the news of an update back until no blocking popup is open and no transparent blocker is
 * up, then shows it once. OnServerResourceUpdated only notes the news; Update polls for the
 * moment.
 */
#include "client/popups/hub/ServerResourceUpdatedHandler.h"

#include "client/popups/kit/PopupManager.h"
#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/BlockLayer.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ServerResourceUpdatedHandler, Component);

void ServerResourceUpdatedHandler::Awake() {
    manager = Get<PopupManager>();
    subscriptions += manager->OnPopupShown.Subscribe([this](UiPopupBase& popup) { OnPopupShown(popup); });
}

void ServerResourceUpdatedHandler::OnPopupShown(UiPopupBase& popup) {
    if (!popup.blockResourceUpdated) return;
    blockCount++;
    // Takes back the one counted above, so the count returns to zero when those popups have gone.
    subscriptions += popup.OnDestroying.Subscribe([this](UiPopupBase&) { blockCount--; });
}

void ServerResourceUpdatedHandler::OnServerResourceUpdated() {
    // Repeated news changes nothing while the message waits or after it was shown.
    if (status == ResourceUpdateStatus::NONE) status = ResourceUpdateStatus::WAITING;
}

void ServerResourceUpdatedHandler::Update() {
    if (status != ResourceUpdateStatus::WAITING || blockCount > 0 || BlockLayer::IsTransparentBlocking()) return;
    status = ResourceUpdateStatus::DISPLAYED;
    BlockLayer::HideAllBlocker();
    const auto goBack = [] {
        BlockLayer::LoadTitleScene();
        return true;
    };
    manager->CreateTextPopupFromKey("net_error_data_update", goBack, nullptr, PopupManager::PopupCloseType::NONE);
}

}  // namespace Olvo
