#pragma once

#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/PopupInstraction.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "engine/scene/Scene.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

// Tells of a new profile icon. Outside the main scene it is over at once.
class WaitForGetProfileIconAnim : public PopupInstraction {
public:
    explicit WaitForGetProfileIconAnim([[maybe_unused]] int iconId) : PopupInstraction(ShowMessage()) {}

private:
    static UiPopupBase* ShowMessage() {
        if (!Scene::Find<MainPopupManager>()) return nullptr;
        return Popups::TellText(MasterDataManager::Localize.GetProfileIconName());
    }
};

}  // namespace Olvo
