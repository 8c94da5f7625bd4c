#pragma once

#include <functional>
#include <optional>

#include "base/Event.h"
#include "base/Routine.h"
#include "engine/scene/Component.h"

namespace Olvo {

class PopupManager;
struct ApiResponseError;

// The title's messages, beside the popup stack of the scene.
class TitlePopupManager : public Component {
public:
    PopupManager& GetPopupManager() const;

    void ShowNetworkError(const ApiResponseError& error);
    void ShowModelChangedMessage(bool success, const std::optional<ApiResponseError>& error);
    bool ShowConfirmExitPopup();  // for the back key: always true
    void ShowUnsupportedPopup();
    void ShowRequestIdfaPopupAndLogin(std::function<void()> loginAction);  // tells what the phone is about to ask
    void TellOfDamagedSave();  // if there was one; offers the farm of a lost one
    void AskToLeaveLostFarm();
    void OfferAnotherFarm();  // the server knows no farm that the save opens

    Event<> OnBegunAnew;

private:
    void OfferLostFarm();
    Routine AskToLeaveSave(const char* key, const char* buttonKey, std::function<bool()> leave);
    Routine BeginAnew();

    bool isOffered = false;  // the farm that was last played here, and its button was not tapped
};

}  // namespace Olvo
