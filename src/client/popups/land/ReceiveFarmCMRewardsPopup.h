#pragma once

#include "client/popups/kit/UiPopupBase.h"
#include "rules/records/PresentType.h"

namespace Olvo {

class Image;
class Text;
class UiButton;

// What the farm's advert has paid.
class ReceiveFarmCMRewardsPopup : public UiPopupBase {
public:
    void Init(int coinCount);
    void AddPresent(PresentType type, int targetId, int amount);
    bool OnBackKeyDown() override;

private:
    Ref<Text> coinCountText, itemCountText;
    Ref<Image> itemImage;
    Ref<Node> plusSign, presentSlot;
    Ref<UiButton> button;
    FIELDS(ReceiveFarmCMRewardsPopup, coinCountText, itemCountText, itemImage, plusSign, presentSlot, button)
};

}  // namespace Olvo
