/*
 * Fills the panel of the picked order and runs its two buttons. Init wires the ingredients and
 * buttons once, then Show and Hide swap the order that is held. The buttons read that order at the
 * moment of the click, so they need no new wiring when another one is picked.
 */
#include "client/popups/orders/OrderActiveInfo.h"

#include "base/TextOf.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/orders/CancelOrderPopup.h"
#include "client/popups/orders/IngredientCount.h"
#include "client/popups/orders/OrderCustomer.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiItemInfo.h"
#include "client/ui/UiTextBonusNumber.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(OrderActiveInfo, Component);

void OrderActiveInfo::Init() {
    for (IngredientCount* ingredient : ingredients) ingredient->Init(itemInfo);
    fillButton->OnClick([this] { Fill(); });
    cancelButton->OnClick([this] { Popups::Show<CancelOrderPopup>(service); });
}

void OrderActiveInfo::Fill() {
    // The delivery hides this area, which lets go of the order.
    if (const auto order = service) order->FillOrder(MoveIconLayer::PositionOf(fillButton->GetNode()));
    TutorialService::SetProceedFlag(TutorialStep::FILL_ORDER);
}

void OrderActiveInfo::Show(std::shared_ptr<OrderService> order) {
    // The order must not be null: it is read right below, without a check.
    service = std::move(order);
    GetNode().SetActive(true);
    const int customer = CustomerOf(*service);
    customerImage->SetSprite(SpriteManager::GetCommonCharacterIconSprite(customer));
    customerText->SetTextFromKey(TextOf("order_customer_", customer));
    coin->SetNumber(service->GetCoin());
    xp->SetNumber(service->GetXp());
    const auto& asked = service->GetIngredients();
    // Slots without an ingredient are hidden. With four slots and two ingredients, slots 0 and 1
    // are filled and 2 and 3 are switched off; ingredients beyond the last slot are not shown.
    for (size_t i = 0; i < ingredients.size(); i++) {
        ingredients[i]->GetNode().SetActive(i < asked.size());
        if (i < asked.size()) ingredients[i]->SetData(*asked[i]);
    }
}

void OrderActiveInfo::Hide() {
    // With the order let go, a late call of Fill delivers nothing.
    service = nullptr;
    GetNode().SetActive(false);
}

}  // namespace Olvo
