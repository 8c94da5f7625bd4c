#include "client/popups/kit/UiTextPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(UiTextPopup, UiPopupBase);

void UiTextPopup::SetTexts(const std::string& head, const std::string& body) {
    headText->SetText(head);
    bodyText->SetText(body);
    if (scrolled) scrolled->SetHeight(bodyText->PreferredHeight(bodyText->GetNode().Size().x));
}

POPUP_SAMPLE(ShortTextPopup) {
    Popups::Stack()->CreateShortTextPopup(PopupSample::Heading(), PopupSample::Sentence(), false, true);
}

POPUP_SAMPLE(LongTextPopup) {
    std::string tips;
    for (const Master::Tips& tip : MasterDataManager::Tips.GetRows())
        tips += MasterDataManager::Localize.GetTipsText(tip.id) + "\n";
    Popups::Stack()->CreateLongTextPopup(PopupSample::Heading(), tips);
}

}  // namespace Olvo
