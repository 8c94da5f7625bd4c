#include "client/ui/UiTab.h"

#include "client/ui/UiToggle.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTab, Component);

void UiTab::Awake() {
    UiToggle* toggle = GetToggle();
    SetContentActive(toggle->IsOn());
    subscriptions += toggle->OnChanged.Subscribe([this](bool isOn) { SetContentActive(isOn); });
    const float height = GetNode().Size().y;
    subscriptions += toggle->OnPressed.Subscribe(
        [this, height](bool isPressed) { GetNode().SetHeight(isPressed ? height - float(movementDown) : height); });
}

void UiTab::SetContentActive(bool isOn) {
    for (Node* content : tabContents)
        if (content) content->SetActive(isOn);
}

}  // namespace Olvo
