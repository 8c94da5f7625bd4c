/*
 * Declares the countdown that works beside a ShopButton and shares its offer with it.
 */
#pragma once

#include <functional>
#include <memory>

#include "base/Fields.h"
#include "client/popups/shop/ShopButton.h"

namespace Olvo {

class LimitedShopService;
class UiCharaList;
class UiTextTime;

// Beside a ShopButton: counts down to the offer's end, then takes the card away.
class LimitedShopButton : public Component {
public:
    void Init(std::shared_ptr<LimitedShopService> offer, std::function<void()> onEnded);
    void Init(std::shared_ptr<LimitedShopService> offer, std::function<void()> onEnded, ShopButton::Looks looks);

    void Update() override;

private:
    void UpdateActiveAndTime(int64_t now);

    Ref<Node> onetimeImage;
    Ref<UiTextTime> remainingTextTime;
    // Either may be missing from a template; the decoration part is then skipped.
    OptRef<Node> decoLawn;
    OptRef<UiCharaList> linkCharaList;
    std::shared_ptr<LimitedShopService> service;
    // Called once the offer has ended and the node is destroyed, but not when the shelf is
    // cleared.
    std::function<void()> onDestroy;
    FIELDS(LimitedShopButton, onetimeImage, remainingTextTime, decoLawn, linkCharaList)
};

}  // namespace Olvo
