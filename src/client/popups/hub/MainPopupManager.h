#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class PopupManager;
struct ApiResponseError;

// What the farm's scene shows as popups.
class MainPopupManager : public Component {
public:
    PopupManager& GetPopupManager() const;

    // Its only way out is the title.
    void ShowNetworkError(const ApiResponseError& error);
    void ShowReviewCheckPopup(std::function<void()> onOk);

    void Awake() override;
    void OnDestroy() override;
};

}  // namespace Olvo
