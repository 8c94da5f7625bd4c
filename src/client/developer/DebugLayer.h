#pragma once

#include "base/Fields.h"
#include "engine/scene/SceneSingleton.h"

namespace Olvo {

class BackKeyHandlers;
class ButtonLongTap;
class PopupManager;
class UiDebugMenu;

// The developer's layer over all scenes.
class DebugLayer : public SceneSingleton<DebugLayer> {
public:
    void SetPopupManager(PopupManager& popupManager);
    void SetBackKeyHandler(BackKeyHandlers& handlers);

    void Awake() override;
    void Update() override;

private:
    Ref<UiDebugMenu> debugMenu;
    Ref<ButtonLongTap> openBtn;
    Ref<PopupManager> joined;  // of the scene that is shown
    FIELDS(DebugLayer, debugMenu, openBtn)
};

}  // namespace Olvo
