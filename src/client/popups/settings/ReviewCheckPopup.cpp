#include "client/popups/settings/ReviewCheckPopup.h"

#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/PopupSample.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(ReviewCheckPopup, UiPopupBase);
POPUP_SAMPLE(ReviewCheckPopup) {
    Popups::Show<ReviewCheckPopup>([] {});
}

void ReviewCheckPopup::Init(std::function<void()> onClick) {
    MoveIconLayer::HoldUntilClosed(this);  // it comes right after a level-up
    okButton->OnClick([this, onClick] {
        onClick();
        Close();
    });
}

}  // namespace Olvo
