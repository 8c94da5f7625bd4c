#pragma once

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class TrainItemServiceBase;
class UiButton;
class UiItemCount;
class UiTextNumber;

// The balloon at a tapped container: load it with its goods or with a coupon.
class TrainContainerMenu : public Component {
public:
    // False: it was shown for this slot already, and is hidden now.
    bool Show(std::shared_ptr<TrainItemServiceBase> newService, const Node& container);
    bool Hide();  // false: it was not shown

    void Awake() override;

protected:
    std::shared_ptr<TrainItemServiceBase> service;

private:
    void SetupPosition(const Node& container);
    void Load();
    void LoadByCoupon();

    Ref<UiTextNumber> xpText;
    Ref<UiItemCount> itemCount, couponItemCount;
    Ref<UiButton> loadButton, useCouponButton;
    Ref<Node> backgroundImage, anchorTopImage, anchorButtonImage;
    Subscription slotChanges;
    FIELDS(TrainContainerMenu, xpText, itemCount, couponItemCount, loadButton, useCouponButton, backgroundImage,
           anchorTopImage, anchorButtonImage)
};

}  // namespace Olvo
