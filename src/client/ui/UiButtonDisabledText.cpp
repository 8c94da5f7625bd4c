#include "client/ui/UiButtonDisabledText.h"

#include "client/ui/UiButton.h"
#include "client/ui/UiTextOutline.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiButtonDisabledText, Component);

void UiButtonDisabledText::Start() {
    for (const Ref<UiTextOutline>& text : texts) originalColors.push_back(text->GetColor());
    UiButton* button = Get<UiButton>();
    if (!button) return;
    if (!button->IsInteractable()) Show(true);
    subscriptions += button->OnDisabled.Subscribe([this](bool isDisabled) { Show(isDisabled); });
}

void UiButtonDisabledText::Show(bool isDisabled) {
    for (size_t i = 0; i < texts.size(); i++)
        if (texts[i]) texts[i]->SetColor(isDisabled ? disabledTextColor : originalColors[i]);
}

}  // namespace Olvo
