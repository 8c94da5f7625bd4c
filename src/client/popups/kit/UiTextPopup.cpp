#include "client/popups/kit/UiTextPopup.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTextPopup, UiPopupBase);

void UiTextPopup::SetTexts(const std::string& head, const std::string& body) {
    headText->SetText(head);
    bodyText->SetText(body);
    if (scrolled) scrolled->SetHeight(bodyText->PreferredHeight(bodyText->GetNode().Size().x));
}

}  // namespace Olvo
