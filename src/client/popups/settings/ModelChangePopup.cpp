#include "client/popups/settings/ModelChangePopup.h"

#include "client/popups/kit/Popups.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiInputUserIdField.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/login/ModelChangeService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(ModelChangePopup, UiPopupBase);

void ModelChangePopup::Awake() {
    replaceWarning->SetActive(LocalSaveDataService::GetUserId() > 0);
    subscriptions += inputSecretCodeField->OnChanged.Subscribe([this](const std::string& typed) {
        const std::string capitals = ModelChangeService::InCapitals(typed);
        if (capitals != typed) inputSecretCodeField->ReplaceText(capitals);
    });
    button->OnClick([this] {
        if (CheckInput()) StartRoutine(Transfer());
    });
}

bool ModelChangePopup::OnBackKeyDown() {
    if (isTransferring || inputUserIdField->IsFocused() || inputSecretCodeField->IsFocused()) return true;
    return UiPopupBase::OnBackKeyDown();
}

bool ModelChangePopup::CheckInput() const {
    const auto refuse = [](const char* key, int length) {
        Popups::TellText(MasterDataManager::Localize.GetText(key, length));
        return false;
    };
    const int digits = inputUserIdField->MaxCharacters();
    if (int(std::to_string(inputUserIdField->GetInputId()).size()) < digits)
        return refuse("model_change_user_id_input_error", digits);
    const int limit = inputSecretCodeField->GetCharacterLimit();
    if (inputSecretCodeField->GetLength() != limit) return refuse("model_change_secret_code_input_error", limit);
    return true;
}

Routine ModelChangePopup::Transfer() {
    const TransparentBlock block;
    SetTransferring(true);
    const auto close = [self = Ref<ModelChangePopup>(this)] {
        if (self) self->Close();
    };
    const RoutineHandle request =
        ModelChangeService::RequestChange(inputUserIdField->GetInputId(), inputSecretCodeField->GetText(), close);
    co_await WaitFor(&request);
    SetTransferring(false);
}

void ModelChangePopup::SetTransferring(bool on) {
    isTransferring = on;
    button->SetInteractable(!on);
    loadingImg->SetActive(on);
}

}  // namespace Olvo
