#pragma once

#include "client/farm/overlays/FarmUiObject.h"

namespace Olvo {

class DecoObject;
class Text;
class UiButton;
class UiItemCount;
struct PlacingDeco;

// Stands beside a decoration that is moved or placed: the price, and what can be done.
class UiDecoMove : public FarmUiObject {
public:
    using FarmUiObject::Init;
    void Init(DecoObject& moveDeco, const PlacingDeco* placingDeco);
    void SetConfirmBtnEnable(bool enable);
    void LateUpdate() override;

private:
    void ShowPrice(const PlacingDeco* placingDeco);
    void KeepDecoInSight();
    bool HidesDeco() const;

    static inline bool isAtTop = false;  // each copy has an overlay of its own
    Ref<DecoObject> deco;
    Ref<UiButton> confirmButton, flipButton, storeButton, cancelButton;
    Ref<Text> textBody;  // where there is no price
    Ref<UiItemCount> textNumber;
    Ref<Node> buyTextParent;
    FIELDS(UiDecoMove, confirmButton, flipButton, storeButton, cancelButton, textBody, textNumber, buyTextParent)
};

}  // namespace Olvo
