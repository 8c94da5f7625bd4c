#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

// Buttons about fish points. What they open stands in its template.
class ExchangePointPopup : public UiPopupBase {
protected:
    void Init(PopupManager& popupManager) override;
};

}  // namespace Olvo
