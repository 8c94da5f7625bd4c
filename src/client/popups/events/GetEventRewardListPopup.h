/*
 * A popup that gets its presents through Init and its list, button and text node through FIELDS.
 */
#pragma once

#include <vector>

#include "base/Fields.h"
#include "client/popups/kit/UiPopupBase.h"
#include "rules/records/Amounts.h"

namespace Olvo {

class Button;
class GetItemScrollList;

// What a step of an event's ladder has paid.
class GetEventRewardListPopup : public UiPopupBase {
public:
    // isChangeXp decides whether changeXpText shows; RequestEventPopup passes
    // result.isAnyChangedToXP for it.
    void Init(const std::vector<PresentData>& presentDatas, bool isChangeXp);
    void Awake() override;

private:
    using UiPopupBase::Init;

    Ref<GetItemScrollList> itemList;
    Ref<Button> okButton;
    Ref<Node> changeXpText;
    FIELDS(GetEventRewardListPopup, itemList, okButton, changeXpText)
};

}  // namespace Olvo
