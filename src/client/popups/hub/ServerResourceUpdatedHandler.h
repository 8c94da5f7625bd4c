#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

class PopupManager;
class UiPopupBase;

// Tells the player, at a quiet moment, that the server has new data, and leads back to the title to fetch it.
class ServerResourceUpdatedHandler : public Component {
public:
    enum class ResourceUpdateStatus { NONE = 0, WAITING = 1, DISPLAYED = 2 };

    void OnServerResourceUpdated();

    void Awake() override;
    void Update() override;

private:
    void OnPopupShown(UiPopupBase& popup);

    Ref<PopupManager> manager;
    int blockCount = 0;  // popups that hold the message back
    ResourceUpdateStatus status = ResourceUpdateStatus::NONE;
};

}  // namespace Olvo
