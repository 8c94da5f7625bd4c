/*
 * Follows the inbox through its events: the mark shows while the list has entries, and the loading
 * picture from the start of a fetch until the refreshed event.
 */
#include "client/hud/InboxPopupButton.h"

#include "client/hud/HudMark.h"
#include "engine/scene/ComponentClass.h"
#include "rules/boxes/InboxService.h"

namespace Olvo {

COMPONENT(InboxPopupButton, Component);

void InboxPopupButton::Awake() {
    exclamation->Follow([] { return !InboxService::InboxList().empty(); }, InboxService::OnRefreshedInbox);
    subscriptions += InboxService::OnStartInboxReflash.Subscribe([this] { loading->SetActive(true); });
    subscriptions += InboxService::OnRefreshedInbox.Subscribe([this] { loading->SetActive(false); });
}

}  // namespace Olvo
