/*
 * Shows the item, amount and character of one order and, on OK, has UiHandler take the items
 * before the caller's callback delivers them. Init stores the order and the callback that OnOk
 * works with later.
 */
#include "client/popups/events/UiRequestCheckPopup.h"

#include <utility>

#include "base/Clock.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/UiItemCount.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/events/RequestEventService.h"
#include "rules/master/KnownItems.h"
#include "rules/player/UiHandler.h"

namespace Olvo {

COMPONENT(UiRequestCheckPopup, UiPopupBase);

POPUP_SAMPLE(UiRequestCheckPopup) {
    Popups::Show<UiRequestCheckPopup>(UserData::RequestEventOrder{2, 0, 3, KnownItems::BREAD, 12}, nullptr);
}

void UiRequestCheckPopup::Awake() {
    buttonOk->OnClick([this] { OnOk(); });
    buttonCancel->OnClick([this] { Close(); });
}

void UiRequestCheckPopup::Init(const UserData::RequestEventOrder& order, std::function<void()> onPaid) {
    orderData = order;
    okAction = std::move(onPaid);
    itemCount->SetCount(order.itemAmount, ItemType::ItemItem::CreateInstance(order.itemId));
    charaImage->SetSprite(SpriteManager::GetCommonCharacterIconSprite(order.charaId));
}

void UiRequestCheckPopup::OnOk() {
    // Without a callback, as in the sample, or once the event is no longer held, OK just closes
    // and no items are used.
    if (!okAction || !RequestEventService::IsHeld(Clock::DeviceNow())) return Close();
    // The callback is copied and the popup is held by a checked Ref, so the delivery still runs if
    // the popup has gone by then.
    const auto onExecute = [self = Ref<UiRequestCheckPopup>(this), deliver = okAction] {
        deliver();
        if (self) self->Close();
    };
    UiHandler::ExecuteUseItemAction({0, {{orderData.itemId, orderData.itemAmount}}},
                                    UiHandler::ItemUseType::REQUEST_EVENT, onExecute);
}

}  // namespace Olvo
