/*
 * Draws one slot of a train and reports clicks on it. Init stores the slot and its behaviour,
 * subscribes to status changes and draws the present state at once. Each later change redraws it
 * through UpdateCommon, and if the slot is then loaded its lid drops. The behaviour's function
 * pointers are called without a test, so they must be set whenever a slot is given.
 */
#include "client/popups/station/UiTrainContainer.h"

#include "client/popups/station/TrainContainerHelper.h"
#include "client/ui/UiItemCount.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Button.h"
#include "rules/station/TrainItemServiceBase.h"

namespace Olvo {

COMPONENT(UiTrainContainer, Component);

static constexpr float LID_ANIM_START_Y = 100, LID_ANIM_DURATION = 0.5f, LID_FADE_DURATION = 0.2f;

void UiTrainContainer::Awake() {
    Get<Button>()->OnClick([this] {
        if (service) behavior.Click(service, GetNode());
    });
}

void UiTrainContainer::Init(Slot newService, Behavior newBehavior) {
    if (!newService) return;
    // Taken with the first slot only: later the sprite may be the help one and the lid may be in
    // mid-fall, and neither is a state to return to.
    if (!service) {
        originalContainerSprite = containerImage->GetSprite();
        lidPlace = containerLidImage->GetNode().Offset();
    }
    service = std::move(newService);
    behavior = std::move(newBehavior);
    // Ends the subscription to a former slot, whose changes would otherwise go on redrawing this
    // container.
    subscriptions.End();
    subscriptions += service->OnStatusChanged.Subscribe([this](TrainItemStatus) { StatusChanged(); });
    UpdateCommon();
}

void UiTrainContainer::ShowCheckImage() { loadedCheckImage->GetNode().SetActive(true); }

void UiTrainContainer::UpdateCommon() {
    const TrainItemStatus status = service->GetStatus();
    containerImage->SetSprite(service->HelpRequested() ? containerHelpSprite : originalContainerSprite);
    containerLidImage->GetNode().SetActive(service->Loaded());
    loadedCheckImage->GetNode().SetActive(status == TrainItemStatus::SELF_LOADED);
    helpRequestImage->SetActive(status == TrainItemStatus::WAITING_WITH_HELP);

    const bool showsItem = behavior.IsItemVisible(*service), showsHelper = behavior.IsHelperVisible(*service);
    itemCount->GetNode().SetActive(showsItem);
    if (showsItem) itemCount->SetCount(service->ItemCount(), ItemType::ItemItem::CreateInstance(service->ItemId()));
    trainContainerHelper->GetNode().SetActive(showsHelper);
    if (showsHelper) trainContainerHelper->Show(*service);
    Get<Button>()->SetInteractable(behavior.IsInteractable(*service));
}

void UiTrainContainer::StatusChanged() {
    UpdateCommon();
    if (service->Loaded()) DropLid();
}

void UiTrainContainer::DropLid() {
    Node* lid = &containerLidImage->GetNode();
    Tweens::Kill(lid);
    lid->SetOffset(lidPlace + Vec2{0, LID_ANIM_START_Y});
    containerLidImage->color.a = loadedCheckImage->color.a = 0;
    // The lid falls for 0.5 s and turns opaque in the first 0.2 s; the check mark fades in from
    // 0.5 s to 0.7 s, once the lid is down.
    Tweens::Sequence(lid)
        ->Append(Tweens::Offset(lid, lidPlace, LID_ANIM_DURATION))
        ->Join(Tweens::Fade(containerLidImage, 1, LID_FADE_DURATION))
        ->Insert(LID_ANIM_DURATION, Tweens::Fade(loadedCheckImage, 1, LID_FADE_DURATION));
}

}  // namespace Olvo
