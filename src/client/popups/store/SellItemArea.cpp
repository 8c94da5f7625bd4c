/*
 * Lets the player pick how many of an item to sell, and sells them. Show opens the balloon and
 * creates the service that prices the item; Hide drops it again. The plus and minus buttons change
 * the number through AddNumber, by a click or, in Update, by being held. Changes pass through
 * UpdatedSellingNumber, which keeps text, buttons and price in step and needs the service to
 * exist.
 */
#include "client/popups/store/SellItemArea.h"

#include <algorithm>

#include "base/Clock.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/ui/UiTextNumber.h"
#include "client/ui/UiUtil.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ItemListService.h"

namespace Olvo {

COMPONENT(SellItemArea, Component);

void SellItemArea::Awake() {
    minusButton->OnClick([this] { AddNumber(-1); });
    plusButton->OnClick([this] { AddNumber(1); });
    sellButton->OnClick([this] { Sell(); });
}

bool SellItemArea::Show(const Master::Item& item, const Node& button) {
    // A second tap on the same item closes the balloon; a tap on another one refills it in place.
    if (service && service->GetItemId() == item.id) {
        Hide();
        return false;
    }
    GetNode().SetActive(true);
    service.emplace(item);
    ownedNumber = ItemListService::CountItem(item.id);
    // Starts at half the stock, rounded down but at least 1: 7 owned gives 3, and 1 owned gives 1.
    sellingNumber = std::max(ownedNumber / 2, 1);
    nameText->SetText(MasterDataManager::Localize.GetItemName(item.id));
    descriptionText->SetText(MasterDataManager::Localize.GetItemGuide(item));
    itemImage->SetSprite(SpriteManager::GetItemSprite(item.id));
    exchangeItemImage->SetSprite(SpriteManager::GetExchangeItemSprite(item));
    UpdatedSellingNumber();
    SetupPosition(button);
    return true;
}

void SellItemArea::Hide() {
    service.reset();
    GetNode().SetActive(false);
}

void SellItemArea::Update() {
    constexpr float FIRST_REPEAT = 0.4f, NEXT_REPEAT = 0.06f;
    // 1 for plus, -1 for minus, 0 when neither or both are pressed. With 0 the timer goes back to
    // 0.4 s and no step follows; a held button steps after that time, then about every 0.06 s.
    const int held =
        (plusButton->GetState() == Button::State::PRESSED) - (minusButton->GetState() == Button::State::PRESSED);
    untilRepeat = held ? untilRepeat - float(Clock::DeltaTime()) : FIRST_REPEAT;
    if (untilRepeat > 0) return;
    untilRepeat = NEXT_REPEAT;
    AddNumber(held);
}

void SellItemArea::AddNumber(int diff) {
    sellingNumber = std::max(std::min(sellingNumber + diff, ownedNumber), 1);
    UpdatedSellingNumber();
}

void SellItemArea::UpdatedSellingNumber() {
    numberText->SetTextFromKey("common_number", sellingNumber);
    minusButton->SetInteractable(sellingNumber > 1);
    plusButton->SetInteractable(sellingNumber < ownedNumber);
    exchangeItemNumberText->SetNumber(service->ConvertToExchangeItemNum(sellingNumber));
}

void SellItemArea::Sell() {
    service->SellItem(sellingNumber, MoveIconLayer::PositionOf(sellButton->GetNode()));
    Hide();
}

// The pointer stays at the button; at the grid's sides the body leans inwards.
void SellItemArea::SetupPosition(const Node& button) {
    UiUtil::MoveUpOrDownPosition(GetNode(), button, -16, true);
    const bool isBelow = button.WorldPosition().y > 0;
    anchorTopImage->SetActive(isBelow);
    anchorButtonImage->SetActive(!isBelow);

    const auto first = button.Parent()->Children().begin();
    // Siblings hidden by the filter are inactive and are skipped: with 7 active ones before this
    // button and 5 columns, it is in column 2.
    const auto before = std::count_if(first, first + ptrdiff_t(button.SiblingIndex()),
                                      [](const Node* other) { return other->IsActiveSelf(); });
    const int column = int(before % gridColumnsCount);
    // 1 in the first column, -1 in the last, 0 between them; with a single column both tests hold
    // and cancel out.
    const int side = (column == 0) - (column == gridColumnsCount - 1);
    const float offset = (backgroundImage->Size().x - button.Size().x) / 2;
    backgroundImage->SetPosition({float(side) * offset, backgroundImage->Position().y});
}

}  // namespace Olvo
