/*
 * Turns the items of a bonus into rows of a scroll list. Init builds one data object per item, and
 * ChangeContent later draws such an object into a row.
 */
#include "client/popups/decos/DecoBonusItemList.h"

#include "client/assets/SpriteManager.h"
#include "client/ui/UiScrollList.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/decos/DecoListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/records/BonusRecords.h"

namespace Olvo {

COMPONENT(DecoBonusItemList, Component);
COMPONENT(DecoBonusRow, ScrollContentObj);

void DecoBonusItemList::Init(const List<Rec<UserData::DecoBonusItem>>& items) {
    std::vector<std::shared_ptr<DecoBonusItemData>> rows;
    for (const Rec<UserData::DecoBonusItem>& item : items) {
        // An item whose decoration has no master record gets no row, since its name and picture
        // could not be looked up.
        if (!MasterDataManager::Deco.FindById(item->decoId)) continue;
        DecoBonusItemData& row = *rows.emplace_back(std::make_shared<DecoBonusItemData>());
        row.decoId = item->decoId;
        row.bonus = item->ratio;
        // Ownership is counted here once, so an open list keeps its check marks as they were at
        // Init.
        row.check = DecoListService::CountDeco(item->decoId) > 0;
    }
    UiScrollList* scrollList = Get<UiScrollList>();
    scrollList->Init(itemBase);
    scrollList->AddContent(rows);
}

void DecoBonusRow::ChangeContent(ScrollContent& content) {
    const auto& row = static_cast<DecoBonusItemData&>(content);
    decoIcon->SetSprite(SpriteManager::GetDecoThumbSprite(row.decoId));
    nameText->SetText(MasterDataManager::Localize.GetDecoName(row.decoId));
    bonusText->SetTextFromKey("common_percent", row.bonus);
    checkSprite->SetActive(row.check);
}

}  // namespace Olvo
