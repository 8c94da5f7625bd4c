#pragma once

#include <vector>

#include "base/Fields.h"
#include "client/farm/overlays/FarmUi.h"
#include "engine/scene/SceneSingleton.h"

namespace Olvo {

class Image;

// The head-up display as a whole: which of its parts are to be seen.
class MainUi : public SceneSingleton<MainUi> {
public:
    void FarmUiModeChanged(FarmUi::FarmUiMode mode);
    void PopupVisibleChanged(bool isVisible);
    void SetTouchable(bool on);
    bool IsUnderPopup() const { return popup; }

    void Awake() override;

private:
    void UpdateMainButtonsActive();
    void SetIcon(int iconId);

    Ref<Image> iconImage;
    Ref<Node> coinJewelArea, mainButtons;
    std::vector<Ref<Node>> upperObjects;
    FarmUi::FarmUiMode farmUiMode = FarmUi::FarmUiMode::NORMAL;
    bool popup = false;
    FIELDS(MainUi, iconImage, coinJewelArea, mainButtons, upperObjects)
};

}  // namespace Olvo
