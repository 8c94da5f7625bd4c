/*
 * Shows the menu for one slot at a time and passes the chosen way of loading on to it. The service
 * pointer doubles as the sign that the menu is open: Show sets it and Hide clears it. While open,
 * the menu listens to the slot and closes itself on a status change.
 */
#include "client/popups/station/TrainContainerMenu.h"

#include "base/Clock.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiItemCount.h"
#include "client/ui/UiTextNumber.h"
#include "client/ui/UiUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/player/CoreDataService.h"
#include "rules/station/TrainItemServiceBase.h"

namespace Olvo {

COMPONENT(TrainContainerMenu, Component);

static constexpr float MENU_MARGIN = 16;

void TrainContainerMenu::Awake() {
    loadButton->OnClick([this] { Load(); });
    useCouponButton->OnClick([this] { LoadByCoupon(); });
}

bool TrainContainerMenu::Show(std::shared_ptr<TrainItemServiceBase> newService, const Node& container) {
    // Compared before Hide, which clears the service.
    const bool isSame = newService == service;
    Hide();
    if (isSame) return false;
    service = std::move(newService);
    // However the slot is filled, also by a friend meanwhile: nothing is left to choose.
    slotChanges = service->OnStatusChanged.Subscribe([self = Ref<TrainContainerMenu>(this)](TrainItemStatus) {
        if (self) self->Hide();
    });
    GetNode().SetActive(true);
    xpText->SetNumber(
        CoreDataService::CalcAddXp(service->Xp(), Clock::DeviceNow(), CoreDataService::AddXPType::NONE, 0));
    itemCount->SetCount(service->ItemCount(), ItemType::ItemItem::CreateInstance(service->ItemId()));
    couponItemCount->SetCount(1, ItemType::ItemItem::CreateInstance(TrainItemServiceBase::CouponItemId()));
    // Asks about the count set just above, so the order matters.
    useCouponButton->SetInteractable(couponItemCount->IsEnough());
    SetupPosition(container);
    GetNode().SetScale(0.85f);
    Tweens::Scale(&GetNode(), 1, 0.18f)->SetEase(Ease::OutBack);
    return true;
}

bool TrainContainerMenu::Hide() {
    // Also runs when nothing is shown. Killing the tween and resetting the scale keeps a menu
    // hidden halfway through its opening from staying small.
    slotChanges.End();
    Tweens::Kill(&GetNode());
    GetNode().SetScale(1);
    GetNode().SetActive(false);
    return std::exchange(service, nullptr) != nullptr;
}

// At the ends of the train the balloon leans inwards.
void TrainContainerMenu::SetupPosition(const Node& container) {
    UiUtil::MoveUpOrDownPosition(GetNode(), container, MENU_MARGIN, true);
    const bool isBelow = container.WorldPosition().y > 0;
    anchorTopImage->SetActive(isBelow);
    anchorButtonImage->SetActive(!isBelow);
    const float lean = (GetNode().Size().x - container.Size().x) / 2;
    const int index = service->ItemIndex();
    // With a menu 400 wide and a container 100 wide the lean is 150: slots 0 and 1 get 150, 2 and
    // 3 get 0, later ones -150.
    backgroundImage->SetPosition({index < 2 ? lean : index < 4 ? 0 : -lean, backgroundImage->Position().y});
}

void TrainContainerMenu::Load() {
    // The copy keeps the slot alive during the call, as a status change hides the menu and drops
    // its own pointer.
    if (const auto slot = service) slot->LoadItems(MoveIconLayer::PositionOf(loadButton->GetNode()), nullptr);
}

void TrainContainerMenu::LoadByCoupon() {
    if (const auto slot = service) slot->LoadByCoupon(MoveIconLayer::PositionOf(useCouponButton->GetNode()));
}

}  // namespace Olvo
