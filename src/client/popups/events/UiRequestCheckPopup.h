/*
 * Declares the popup that stands between a wish and its delivery, holding the order from Init
 * until the player decides.
 */
#pragma once

#include <functional>

#include "base/Fields.h"
#include "client/popups/kit/UiPopupBase.h"
#include "rules/records/EventRecords.h"

namespace Olvo {

class Button;
class Image;
class UiItemCount;

// Asks before a wish is handed over, and takes the items.
class UiRequestCheckPopup : public UiPopupBase {
public:
    void Init(const UserData::RequestEventOrder& order, std::function<void()> onPaid);
    void Awake() override;

private:
    using UiPopupBase::Init;
    void OnOk();

    Ref<Button> buttonOk, buttonCancel;
    Ref<UiItemCount> itemCount;
    Ref<Image> charaImage;
    // A copy, so the caller's order need not live as long as the popup.
    UserData::RequestEventOrder orderData;
    // May be empty; OK then closes without using items.
    std::function<void()> okAction;
    FIELDS(UiRequestCheckPopup, buttonOk, buttonCancel, itemCount, charaImage)
};

}  // namespace Olvo
