#pragma once

#include <functional>
#include <vector>

#include "client/popups/kit/UiPopupBase.h"
#include "rules/records/ItemCount.h"

namespace Olvo {

class ItemImageCount;
class UiButton;
class UiItemCount;
class UiItemInfo;

// Lists what is missing for an action and offers to make it up in jewels.
class InsufficientItemPopup : public UiPopupBase {
public:
    // `execute` pays and acts; false when the jewels did not suffice.
    void Init(int insufficientCoin, const std::vector<ItemCount>& insufficientItems, int jewel,
              std::function<bool()> execute);

    void Awake() override;

private:
    ItemImageCount& InstantiateItemImageCount();

    Ref<UiItemCount> buttonText;
    Ref<UiButton> button;
    Ref<Node> itemsLayout;
    Ref<UiItemInfo> itemInfo;
    const Template* itemImageCountPrefab = nullptr;
    FIELDS(InsufficientItemPopup, buttonText, button, itemsLayout, itemInfo, itemImageCountPrefab)
};

}  // namespace Olvo
