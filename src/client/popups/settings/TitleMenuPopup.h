#pragma once

#include "client/popups/kit/MenuPopup.h"

namespace Olvo {

class Button;

// The title's menu. Only here can the downloads be cleared: on the farm they are in use.
class TitleMenuPopup : public MenuPopup {
public:
    void Init(PopupManager& popupManager) override;

private:
    Ref<Button> clearCacheButton;
    FIELDS(TitleMenuPopup, clearCacheButton)
};

}  // namespace Olvo
