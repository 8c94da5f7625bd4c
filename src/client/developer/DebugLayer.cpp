#include "client/developer/DebugLayer.h"

#include "base/Log.h"
#include "client/developer/UiDebugMenu.h"
#include "client/popups/kit/ButtonPopupList.h"
#include "client/popups/kit/Popups.h"
#include "client/scenes/GameInitializer.h"
#include "client/ui/BackKeyHandlers.h"
#include "client/ui/ButtonLongTap.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/login/DevelopSettingService.h"

namespace Olvo {

COMPONENT(DebugLayer, Component);

static const Subscription bringsDebugLayer = GameInitializer::OnStarted.Subscribe([](Node& eternal) {
    DevelopSettingService::Load(Log::IsEnabled());
    Copy(Template::Find("DebugLayer"), &eternal);
});

void DebugLayer::Awake() {
    subscriptions += openBtn->onLongTap.Subscribe([this] { debugMenu->Open(); });
}

void DebugLayer::Update() {
    PopupManager* stack = Popups::Stack();
    if (!stack || stack == joined.Get()) return;
    joined = stack;
    SetPopupManager(*stack);
    if (auto* handlers = Scene::Find<BackKeyHandlers>()) SetBackKeyHandler(*handlers);
}

void DebugLayer::SetPopupManager(PopupManager& popupManager) {
    auto* list = debugMenu->Get<ButtonPopupList>();
    list->RemoveAndAddListener([menu = debugMenu] { menu->Close(); });
    list->Init(popupManager);
}

void DebugLayer::SetBackKeyHandler(BackKeyHandlers& handlers) {
    handlers.AddHandler([menu = debugMenu] { return menu && menu->OnBackKeyDown(); });
}

}  // namespace Olvo
