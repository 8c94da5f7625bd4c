/*
 * Shows a decoration in a window that its button closes. Init must come before Show, as it gives
 * the button its click.
 */
#include "client/popups/boxes/ArrivalCreatableDecoWindow.h"

#include "client/popups/decos/CreatableDecoWindow.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiScaleTween.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ArrivalCreatableDecoWindow, Component);

void ArrivalCreatableDecoWindow::Init(std::function<void()> onClose) {
    button->OnClick([this, onClose] {
        // Hidden before the callback, so that onClose may call Show again without the window
        // vanishing afterwards.
        GetNode().SetActive(false);
        onClose();
    });
}

void ArrivalCreatableDecoWindow::Show(int decoId) {
    GetNode().SetActive(true);
    decoWindow->SetDeco(decoId);
    pulse->DoScaleTween();
}

}  // namespace Olvo
