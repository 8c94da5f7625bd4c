#include "client/popups/settings/TitleMenuPopup.h"

#include "base/Routine.h"
#include "client/popups/kit/Popups.h"
#include "engine/assets/ArchiveCache.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(TitleMenuPopup, MenuPopup);

static Routine ClearAndTellFailure() {
    const Disk::Job<bool> clearing = ArchiveCache::Clear();
    co_await WaitFor(&clearing);
    if (!clearing.Get()) Popups::Tell("cache_clear_failure_message");
}

static bool ClearDownloads() {
    Routines::Persistent().Start(ClearAndTellFailure());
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
