/*
 * Fills a popup with one picture and count for each missing thing, coins first, and puts the jewel
 * price on its button. Pressing the button runs the caller's action, and the popup closes only
 * when that returns true. The amounts are fixed in Init and not worked out again, so the
 * subscriptions made in Awake close the popup once coins or some item increase.
 */
#include "client/popups/kit/InsufficientItemPopup.h"

#include <algorithm>

#include "client/popups/kit/PopupSample.h"
#include "client/ui/ItemImageCount.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiItemCount.h"
#include "client/ui/UiItemInfo.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/master/KnownItems.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"

namespace Olvo {

COMPONENT(InsufficientItemPopup, UiPopupBase);

// After any gain the list may no longer be true.
void InsufficientItemPopup::Awake() {
    subscriptions += CoreDataService::OnCoinCountChanged.Subscribe([this](int, int diff, OptionalPosition) {
        if (diff > 0) Close();
    });
    // One rising entry in the batch is enough; a batch with diffs of -2 and -1 leaves the popup
    // open.
    subscriptions += ItemListService::OnItemCountsChanged.Subscribe([this](const auto& changes, OptionalPosition) {
        if (std::ranges::any_of(changes, [](const auto& change) { return change.diff > 0; })) Close();
    });
}

void InsufficientItemPopup::Init(int insufficientCoin, const std::vector<ItemCount>& insufficientItems, int jewel,
                                 std::function<bool()> execute) {
    if (insufficientCoin > 0) InstantiateItemImageCount().InitCoin(insufficientCoin);
    for (const ItemCount& item : insufficientItems)
        InstantiateItemImageCount().InitItem(item.itemId, item.count, itemInfo);
    buttonText->SetCount(jewel);
    button->OnClick([this, execute] {
        // The destroyed test comes first, so a click that arrives too late does not run `execute`.
        if (!IsDestroyed() && execute()) Close();
    });
}

ItemImageCount& InsufficientItemPopup::InstantiateItemImageCount() {
    return *CopyAs<ItemImageCount>(itemImageCountPrefab, itemsLayout);
}

POPUP_SAMPLE(InsufficientItemPopup) {
    const std::vector<ItemCount> missing = {{KnownItems::WHEAT, 12}, {KnownItems::MILK, 2}, {KnownItems::SPADE, 1}};
    Popups::Show<InsufficientItemPopup>(12500, missing, 27, [] { return true; });
}

}  // namespace Olvo
