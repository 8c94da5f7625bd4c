#include "client/popups/settings/TitleMenuPopup.h"

#include "client/popups/kit/Popups.h"
#include "engine/assets/ArchiveCache.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(TitleMenuPopup, MenuPopup);

static bool ClearDownloads() {
    if (!ArchiveCache::Clear()) Popups::Tell("cache_clear_failure_message");
    return true;
}

void TitleMenuPopup::Init(PopupManager& popupManager) {
    MenuPopup::Init(popupManager);
    clearCacheButton->OnClick([popups = Ref<PopupManager>(&popupManager)] {
        popups->CreateTextPopupFromKey("cache_clear_message", ClearDownloads, "cache_clear_button_clear",
                                       PopupManager::PopupCloseType::CANCEL_BUTTON);
    });
}

}  // namespace Olvo
