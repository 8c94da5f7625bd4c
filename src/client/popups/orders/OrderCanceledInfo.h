#pragma once

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class OrderService;
class UiButton;
class UiTimeGauge;
class UiTimeShortenText;

// The picked note waits for its next order; jewels bring it at once.
class OrderCanceledInfo : public Component {
public:
    void Show(std::shared_ptr<OrderService> order);
    void Hide();

    void Awake() override;

private:
    Ref<UiButton> useJewelButton;
    Ref<UiTimeShortenText> timeShortenText;
    Ref<UiTimeGauge> timeGauge;
    std::shared_ptr<OrderService> service;
    FIELDS(OrderCanceledInfo, useJewelButton, timeShortenText, timeGauge)
};

}  // namespace Olvo
