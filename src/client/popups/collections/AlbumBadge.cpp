/*
 * Keeps its node active according to AlbumListService::HasNew, checked at Awake and on two events.
 */
#include "client/popups/collections/AlbumBadge.h"

#include "client/popups/kit/MoveIconLayer.h"
#include "engine/scene/ComponentClass.h"
#include "rules/collections/AlbumListService.h"

namespace Olvo {

COMPONENT(AlbumBadge, Component);

void AlbumBadge::Awake() {
    subscriptions += MoveIconLayer::OnAlbumUiUnlocked.Subscribe([this] { UpdateExclamation(); });
    // Acts only when the last new page is gone; news that arrives waits for the other event.
    subscriptions += AlbumListService::OnHasNewChanged.Subscribe([this](bool hasNew) {
        if (!hasNew) UpdateExclamation();
    });
    UpdateExclamation();
}

void AlbumBadge::UpdateExclamation() { GetNode().SetActive(AlbumListService::HasNew()); }

}  // namespace Olvo
