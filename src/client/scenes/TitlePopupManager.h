#pragma once

#include <optional>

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
};

}  // namespace Olvo
