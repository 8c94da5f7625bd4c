#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiPopupBase;

// Tells what became of a purchase with money, wherever on the farm the player is.
class IAPPopupManager : public Component {
public:
    void Start() override;
    void Update() override;

private:
    void OnProcessPendingPurchase();
    static void OnApiConflicted();
    void OnLimitedPackRetrySucceeded();

    Ref<UiPopupBase> purchasePendingPopup;  // one at a time
};

}  // namespace Olvo
