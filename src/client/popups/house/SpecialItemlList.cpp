/*
 * Lists four boost items and lets the player use one of each kind at a time. Each button polls its
 * item's stock and remaining time in Update, so it switches between the use button and the
 * countdown without being told of a change. A tap opens a confirmation, which carries out the use.
 */
#include "client/popups/house/SpecialItemlList.h"

#include "client/popups/hub/MainPopupManager.h"
#include "client/ui/UiItemCount.h"
#include "client/ui/UiScrollList.h"
#include "client/ui/UiTextTime.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ItemListService.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

COMPONENT(SpecialItemlList, Component);
COMPONENT(SpecialItemButton, ScrollContentObj);

void SpecialItemlList::Init() {
    using enum SpecialItemService::SpecialItemId;
    std::vector<std::shared_ptr<SpecialItemButtonData>> rows;
    for (const auto id : {INCREMENT_CROPS_HAVEST, INCREMENT_ANIMAL_ACQUIRE, FAST_KITCHEN_PRODUCTION, INCREMENT_GET_XP})
        if (MasterDataManager::Item.FindById(int(id)))
            rows.emplace_back(std::make_shared<SpecialItemButtonData>())->itemId = int(id);
    Get<UiScrollList>()->Init(scrollItemBase);
    Get<UiScrollList>()->AddContent(rows);
}

void SpecialItemButton::Awake() {
    useButton->OnClick([this] { OnClick(); });
}

void SpecialItemButton::Update() {
    // itemId is 0 until ChangeContent has run, and there is nothing to poll before that.
    if (itemId) SetStatus();
}

void SpecialItemButton::ChangeContent(ScrollContent& content) {
    itemId = static_cast<SpecialItemButtonData&>(content).itemId;
    itemNameText->SetText(MasterDataManager::Localize.GetItemName(itemId));
    descText->SetText(MasterDataManager::Localize.GetItemGuide(*MasterDataManager::Item.FindById(itemId)));
    uiItemCount->SetCount(ItemListService::CountItem(itemId), ItemType::ItemItem::CreateInstance(itemId));
    SetStatus();
}

void SpecialItemButton::SetStatus() {
    const int count = ItemListService::CountItem(itemId);
    // The text is set again only when the stock differs from the number shown, since this runs on
    // each Update.
    if (count != uiItemCount->GetCount()) uiItemCount->SetCount(count);
    const float timeLeft = SpecialItemService::GetTimeLeft(SpecialItemService::SpecialItemId(itemId));
    const bool isRunning = timeLeft > 0;
    usedFrame->SetActive(isRunning);
    timeAreaObj->SetActive(isRunning);
    if (isRunning) timeLeftText->SetTimeAmount(timeLeft);
    // While the boost runs, the button is hidden altogether; with no boost and a stock of 0 it is
    // visible but disabled.
    useButton->GetNode().SetActive(!isRunning);
    useButton->SetInteractable(count > 0);
}

void SpecialItemButton::OnClick() {
    const auto& texts = MasterDataManager::Localize;
    // Copies the id, so the confirmation uses the item that was tapped, even if this button has
    // since been given another row.
    const auto use = [id = itemId] {
        SpecialItemService::UseSpecialItem(id);
        return true;
    };
    MainPopupManager::CreateTextItemCountPopup(texts.GetText("common_use_item_confirm", texts.GetItemName(itemId)),
                                               texts.GetText("popup_purlin_use"),
                                               ItemType::ItemItem::CreateInstance(itemId), 1, use);
}

}  // namespace Olvo
