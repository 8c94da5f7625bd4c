/*
 * Draws one note of the order board and keeps it in step with its order. Init finds the order by
 * its id and subscribes to its status and to the toggle; from then on Refresh switches the note
 * between its open, waiting and delivered looks. Picking the note hands the order to the callback
 * of the board and starts a pulse, which stops when the note is let go.
 */
#include "client/popups/orders/OrderToggle.h"

#include "client/assets/SpriteManager.h"
#include "client/popups/orders/OrderCustomer.h"
#include "client/ui/UiColors.h"
#include "client/ui/UiTextBonusNumber.h"
#include "client/ui/UiTimeGauge.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Toggle.h"
#include "rules/orders/AllOrderService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(OrderToggle, Component);

void OrderToggle::Init(std::function<void(std::shared_ptr<OrderService>)> clickOrder) {
    service = AllOrderService::GetOrderService(orderId);
    toggle = Get<Toggle>();
    subscriptions += service->OnStatusChanged.Subscribe([this](OrderService::OrderStatus status) {
        Refresh(status);
        // Only a change to Normal swings the note. The Refresh at the end of Init does not, so
        // orders that were already there hang still when the board opens.
        if (status == OrderService::OrderStatus::Normal) PinUp();
    });
    subscriptions += toggle->OnChanged.Subscribe([this, clickOrder](bool on) {
        // The board hears only of a note switched on; the animation and the tutorial flag follow
        // both ways.
        if (on) clickOrder(service);
        SwitchAnimation(on);
        TutorialService::SetProceedFlag(TutorialStep::PICK_ORDER);
    });
    // Has to come before Refresh, which makes a Normal note pressable again.
    toggle->SetInteractable(false);
    Refresh(service->GetStatus());
}

void OrderToggle::Enable() { toggle->SetInteractable(true); }

void OrderToggle::Refresh(OrderService::OrderStatus status) {
    using enum OrderService::OrderStatus;
    // A slot without an order shows no note at all.
    GetNode().SetActive(status != None);
    if (status == Locked || status == LoadingAfterCanceled) {
        lockTimeGauge->Init(service->GetLockStartTime(), service->GetLockEndTime());
        SetCanceled(true);
    } else if (status == LoadingAfterFilled) {
        // A delivered note is let go, blocked and emptied. It stays so until Normal arrives with
        // the next order and fills it again.
        toggle->SetOn(false);
        toggle->SetInteractable(false);
        activeLayout->SetActive(false);
    } else if (status == Normal) {
        SetCanceled(false);
        SetNumber();
        ShowCustomerAndGoods();
        toggle->SetInteractable(true);
    }
    // Runs for every status, because the mark depends on the order that the service now holds.
    RefreshReadyCheck();
}

void OrderToggle::SetCanceled(bool canceled) {
    orderMemoImage->color = canceled ? Constants::DISABLED_COLOR : Color();
    activeLayout->SetActive(!canceled);
    lockedLayout->SetActive(canceled);
}

// The texts themselves follow campaigns and boosts.
void OrderToggle::SetNumber() {
    coinText->SetNumber(service->GetCoin());
    xpText->SetNumber(service->GetXp());
}

void OrderToggle::ShowCustomerAndGoods() {
    customerImage->SetSprite(SpriteManager::GetCommonCharacterIconSprite(CustomerOf(*service)));
    const auto& goods = service->GetIngredients();
    // Pictures beyond the goods of this order are hidden, as the note may have shown a longer list
    // before.
    for (size_t i = 0; i < goodsImages.size(); i++) {
        goodsImages[i]->GetNode().SetActive(i < goods.size());
        if (i < goods.size()) goodsImages[i]->SetSprite(SpriteManager::GetItemSprite(goods[i]->itemId));
    }
}

void OrderToggle::RefreshReadyCheck() { readyImage->SetActive(service->IsComplete()); }

void OrderToggle::SwitchAnimation(bool selected) {
    Node* memo = &orderMemoImage->GetNode();
    if (!selected) {
        // The member is cleared along with the kill, so that the next pick builds a new sequence.
        if (scaleSeq) std::exchange(scaleSeq, nullptr)->Kill();
        memo->SetScale(1);
    } else if (!scaleSeq) {
        // Grows to 1.1 and back to 1, 0.24 seconds each way, so one beat lasts 0.48 seconds. The
        // check above keeps a second sequence from starting on top of a running one.
        scaleSeq = Tweens::Sequence(memo)
                       ->Append(Tweens::Scale(memo, MAX_SCALE, ANIME_TIME))
                       ->Append(Tweens::Scale(memo, 1, ANIME_TIME))
                       ->SetLoops(Tween::ENDLESS);
    }
}

// A new note swings on its pin.
void OrderToggle::PinUp() {
    Node* memo = &orderMemoImage->GetNode();
    memo->SetTurn(14);
    // Turns from 14 back to 0 in 0.45 seconds; OutBack runs a little past 0 before it settles,
    // which makes the swing.
    Tweens::Turn(memo, 0, 0.45f)->SetEase(Ease::OutBack);
}

}  // namespace Olvo
