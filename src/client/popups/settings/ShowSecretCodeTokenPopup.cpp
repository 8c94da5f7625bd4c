#include "client/popups/settings/ShowSecretCodeTokenPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "client/ui/UiUserIdText.h"
#include "engine/scene/ComponentClass.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/login/ModelChangeService.h"
#include "rules/orders/AllQuestService.h"

namespace Olvo {

COMPONENT(ShowSecretCodeTokenPopup, UiPopupBase);
POPUP_SAMPLE(ShowSecretCodeTokenPopup) { Popups::Show<ShowSecretCodeTokenPopup>()->ShowCode("WM23456789"); }

void ShowSecretCodeTokenPopup::Awake() {
    SetLoading(true);
    const int userId = LocalSaveDataService::GetUserId();
    userIdText->SetId(userId);
    if (userId == 0) return;  // the gallery
    ModelChangeService::RequestGetToken([self = Ref<ShowSecretCodeTokenPopup>(this)](const std::string& token) {
        if (self && !self->IsDestroyed()) self->ShowCode(token);
        AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::SHOW_MODEL_CHANGE);  // as the server does
    });
}

void ShowSecretCodeTokenPopup::ShowCode(const std::string& token) {
    secretCodeText->SetText(token);
    SetLoading(false);
}

void ShowSecretCodeTokenPopup::SetLoading(bool loading) {
    layout->SetActive(!loading);
    loadingImage->SetActive(loading);
}

}  // namespace Olvo
