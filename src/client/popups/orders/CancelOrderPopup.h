#pragma once

#include <memory>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class OrderService;
class UiButton;

// Asks how to get rid of an order: with a wait for the next one, or at once for a video.
class CancelOrderPopup : public UiPopupBase {
public:
    void Init(std::shared_ptr<OrderService> order) { orderService = std::move(order); }

    void Awake() override;

private:
    void WatchVideo();

    Ref<UiButton> okButton, videoButton, cancelButton;
    std::shared_ptr<OrderService> orderService;
    FIELDS(CancelOrderPopup, okButton, videoButton, cancelButton)
};

// On the label of its button: how long the wait is.
class CancelOrderPopupOkText : public Component {
public:
    void Start() override;
};

}  // namespace Olvo
