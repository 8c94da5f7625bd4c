/*
 * Fills a popup with live widgets from the master items and fixed sample numbers. The items become
 * shared contents for the list, and the icon slots reuse the same contents. Pages and dots are
 * tied by an event, so turning a page moves the marked dot.
 */
#include "client/gallery/KitPopup.h"

#include "base/DateTimeUtil.h"
#include "client/ui/ScrollIndicator.h"
#include "client/ui/SnapScrollView.h"
#include "client/ui/UiGauge.h"
#include "client/ui/UiItemCount.h"
#include "client/ui/UiItemIcon.h"
#include "client/ui/UiItemInfo.h"
#include "client/ui/UiScrollList.h"
#include "client/ui/UiText.h"
#include "client/ui/UiTimeGauge.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

struct KitContent : ScrollContent {
    const Master::Item* item = nullptr;
};

class KitRow : public ScrollContentObj {
    void ChangeContent(ScrollContent& content) override {
        // The cast is unchecked: this row may only be given KitContent, with its item already set.
        const Master::Item& item = *static_cast<KitContent&>(content).item;
        icon->SetSprite(item.id, true);
        nameText->SetText(MasterDataManager::Localize.GetItemName(item.id));
        price->SetCount(item.orderCoin);
    }

    Ref<UiItemIcon> icon;
    Ref<UiText> nameText;
    Ref<UiItemCount> price;
    FIELDS(KitRow, icon, nameText, price)
};

COMPONENT(KitRow, ScrollContentObj);
COMPONENT(KitPopup, UiPopupBase);

void KitPopup::Init(PopupManager& popupManager) {
    UiPopupBase::Init(popupManager);
    std::vector<std::shared_ptr<KitContent>> contents;
    for (const Master::Item* item : MasterDataManager::Item.GetValues()) {
        contents.push_back(std::make_shared<KitContent>());
        contents.back()->item = item;
    }
    list->Init(Template::Find("KitRow"));
    list->AddContent(contents);

    const int pageCount = int(pages->Content()->ChildCount());
    // Pages count from 0, so four children give a last page of 3, but four dots.
    pages->SetMaxPage(pageCount - 1);
    dots->Init(pageCount);
    subscriptions += pages->OnPageChanged.Subscribe([this] { dots->SetSelectedIndex(pages->GetPage()); });

    const int64_t now = DateTimeUtil::DeviceUnixTime();
    // The span is 100,000 long and began 40,000 ago, so the gauge opens with 40 percent gone.
    timer->Init(now - 40'000, now + 60'000);
    progress->SetValue(0.7f);
    for (size_t i = 0; i < slots.size(); i++) {
        // Takes every third item and wraps round at the end: with ten items, slot 4 shows item 12
        // % 10 = 2. Slots need at least one item in the list.
        const int itemId = contents[i * 3 % contents.size()]->item->id;
        slots[i]->SetSprite(itemId, true);
        slots[i]->SetRaycastHitEnabled(true);
        UiItemInfoTrigger* trigger = slots[i]->GetNode().Add<UiItemInfoTrigger>();
        trigger->Init(itemInfo);
        trigger->SetItemId(itemId);
    }
    for (const Ref<UiItemCount>& price : prices) price->SetCount(120);
}

}  // namespace Olvo
