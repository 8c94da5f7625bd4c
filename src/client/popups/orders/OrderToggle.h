/*
 * Declares a note that shows one order and can be picked. The board calls Init first, which finds
 * the order and the toggle that the other methods use without a check, then Enable, and
 * RefreshReadyCheck whenever the item counts change.
 */
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/orders/OrderService.h"

namespace Olvo {

class Image;
class Toggle;
class Tween;
class UiTextBonusNumber;
class UiTimeGauge;

// One note of the order board.
class OrderToggle : public Component {
public:
    // The callback gets the order each time the note is switched on.
    void Init(std::function<void(std::shared_ptr<OrderService>)> clickOrder);
    void Enable();
    void RefreshReadyCheck();

private:
    static constexpr float ANIME_TIME = 0.24f, MAX_SCALE = 1.1f;

    void Refresh(OrderService::OrderStatus status);
    void SetCanceled(bool canceled);
    void SetNumber();
    void ShowCustomerAndGoods();
    void SwitchAnimation(bool selected);
    void PinUp();

    // Comes in through FIELDS and must be set before Init, which looks up the order by it.
    int32_t orderId = 0;
    Ref<Image> orderMemoImage, customerImage;
    std::vector<Ref<Image>> goodsImages;
    Ref<Node> readyImage, activeLayout, lockedLayout;
    Ref<UiTextBonusNumber> coinText, xpText;
    Ref<UiTimeGauge> lockTimeGauge;
    // Not among the FIELDS: Init takes it from the component's own node.
    Ref<Toggle> toggle;
    std::shared_ptr<OrderService> service;
    // Null while no pulse runs, which is how SwitchAnimation knows whether to start one.
    std::shared_ptr<Tween> scaleSeq;
    FIELDS(OrderToggle, orderId, orderMemoImage, customerImage, goodsImages, readyImage, activeLayout, lockedLayout,
           coinText, xpText, lockTimeGauge)
};

}  // namespace Olvo
