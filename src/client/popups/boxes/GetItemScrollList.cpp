/*
 * Fills a scroll view with a row for each present of a positive amount and fits the viewport to
 * them. Init wraps the presents in row records and hands them to the list; ChangeContent turns
 * such a record into text and icon.
 */
#include "client/popups/boxes/GetItemScrollList.h"

#include <utility>

#include "client/assets/SpriteManager.h"
#include "client/ui/UiScrollList.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/ScrollView.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(GetItemScrollList, Component);
COMPONENT(GetItemScrollItem, ScrollContentObj);

void GetItemScrollList::Init(const std::vector<PresentData>& presents) {
    UiScrollList* list = Get<UiScrollList>();
    ScrollView* view = list->GetScrollView();
    // An earlier Init may have shrunk the viewport, so this is undone before the height is
    // measured below.
    view->Viewport()->SetSizeDelta({});
    list->Init(scrollItemBase);
    list->RemoveAll();

    std::vector<std::shared_ptr<GetItemScrollItemData>> rows;
    for (const PresentData& present : presents)
        if (present.presentAmount > 0)
            rows.emplace_back(std::make_shared<GetItemScrollItemData>())->presentData = present;
    list->AddContent(rows);

    // Measured once the rows are in. A viewport of 300 over 196 of content has 104 to spare and
    // loses that height; over 392 it has -92 and scrolls instead.
    const float spare = view->Viewport()->Size().y - view->Content()->Size().y;
    view->vertical = spare < 0;
    if (spare > 0) view->Viewport()->SetSizeDelta({0, -spare});
}

void GetItemScrollItem::ChangeContent(ScrollContent& content) {
    const PresentData& present = static_cast<GetItemScrollItemData&>(content).presentData;
    const auto type = PresentType(present.presentType);
    const auto& texts = MasterDataManager::Localize;
    countText->SetText(texts.GetPresentName(type, present.presentCode) + " " +
                       texts.GetText("common_number", present.presentAmount));
    itemIcon->SetSprite(SpriteManager::GetSprite(type, present.presentCode));
}

}  // namespace Olvo
