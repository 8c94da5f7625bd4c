/*
 * Covers the colour of some texts while the button on the same node is disabled, and takes the
 * cover off when it is enabled again.
 */
#include "client/ui/UiButtonDisabledText.h"

#include "client/ui/UiButton.h"
#include "client/ui/UiTextOutline.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiButtonDisabledText, Component);

void UiButtonDisabledText::Start() {
    UiButton* button = Get<UiButton>();
    if (!button) return;
    // The event tells only of changes, so a button that is already off is handled here.
    if (!button->IsInteractable()) Show(true);
    subscriptions += button->OnDisabled.Subscribe([this](bool isDisabled) { Show(isDisabled); });
}

void UiButtonDisabledText::Show(bool isDisabled) {
    for (const Ref<UiTextOutline>& text : texts)
        if (text) text->CoverColor(isDisabled ? std::optional(disabledTextColor) : std::nullopt);
}

}  // namespace Olvo
