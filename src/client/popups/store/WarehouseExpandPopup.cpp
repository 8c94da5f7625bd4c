/*
 * Offers the next enlargement of the warehouse with its new capacity and price, and passes the
 * purchase to WarehouseService when the button is clicked.
 */
#include "client/popups/store/WarehouseExpandPopup.h"

#include "client/popups/kit/PopupSample.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/UiItemCount.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterRecords.h"
#include "rules/player/WarehouseService.h"

namespace Olvo {

COMPONENT(WarehouseExpandPopup, UiTextButtonPopup);

void WarehouseExpandPopup::Init(std::function<void()> onExecuted) {
    const Master::Warehouse* next = WarehouseService::GetNextWarehouse();
    if (!next) return;
    const int capacity = WarehouseService::GetItemCapacity();
    // The record's capacity is the amount added: 100 now and 50 more reads 100 → 150.
    text->SetText(std::to_string(capacity) + " → " + std::to_string(capacity + next->capacity));
    cost->SetCount(next->requiredItemNum, ItemType::ItemItem::CreateInstance(WarehouseService::GetExpansionItemId()));
    // The popup may be gone by the time the service calls this, so the reference is tested.
    const auto close = [self = Ref<WarehouseExpandPopup>(this)] {
        if (self) self->Close();
    };
    buttonClicked = [close, onExecuted] {
        WarehouseService::ExpandCapacity(close, onExecuted);
        return false;
    };
}

POPUP_SAMPLE(WarehouseExpandPopup) { Popups::Show<WarehouseExpandPopup>(nullptr); }

}  // namespace Olvo
