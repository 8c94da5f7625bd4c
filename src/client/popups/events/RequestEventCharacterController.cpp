/*
 * Lays out characters and cards from the orders in RequestEventService and animates the queue when
 * somebody is served. A click on a figure or card opens UiRequestCheckPopup, whose callback leads
 * through StartDeliver to the action given to Init. The owner of that action then calls
 * MoveCharacters, waits until IsMoving is false and calls ShowDetailArea, which reads the orders
 * anew. The blocker is up between these two calls, and runningSequence holds the walks that
 * IsMoving and MoveSkip look at.
 */
#include "client/popups/events/RequestEventCharacterController.h"

#include <algorithm>
#include <utility>

#include "client/popups/events/RequestDetailArea.h"
#include "client/popups/events/RequestEventCharacter.h"
#include "client/popups/events/RequestEventPopupResources.h"
#include "client/popups/events/UiRequestCheckPopup.h"
#include "client/popups/kit/Popups.h"
#include "client/sound/SeType.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/EventTrigger.h"
#include "rules/events/RequestEventService.h"
#include "rules/master/KnownItems.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

COMPONENT(RequestEventCharacterController, Component);

void RequestEventCharacterController::Init(const RequestEventPopupResources& resources, DeliverAction onDeliver) {
    deliverAction = std::move(onDeliver);
    for (RequestEventCharacter* character : eventCharacterList)
        character->Init(resources.GetCharacterControlPrefab(character->CharacterId()),
                        [this](const Order& order) { OnCharacterClick(order); });
    // Ends the walks early; IsMoving then turns false and a delivery that waits for it goes on.
    bodyClickTrigger->Add(PointerKind::Click, [this](PointerEvent&) { MoveSkip(); });
    subscriptions += heartEffectObj->OnPlayEnd.Subscribe([this] { heartEffectObj->GetNode().SetActive(false); });
    subscriptions += SpecialItemService::OnEndSpecialItem.Subscribe([this](int itemId) {
        // The cards show XP, so they are filled again when the boost ends. Not while the blocker
        // is up, though: DetailInit would set the walkers back in mid-walk, and ShowDetailArea
        // refreshes the cards anyway.
        if (itemId == KnownItems::XP_BOOST && !blocker->IsActiveSelf()) DetailInit();
    });
    DetailInit();
}

// Who stands ahead is drawn in front: the served one passes behind them.
void RequestEventCharacterController::DetailInit() {
    // A place without an order passes null, and its card hides itself.
    for (size_t i = 0; i < cards.size(); i++)
        cards[i]->Init(RequestEventService::FindOrderAt(int(i)),
                       [this](const Order& order) { OnCharacterClick(order); });
    for (RequestEventCharacter* character : eventCharacterList) {
        const Rec<Order> order = RequestEventService::FindOrderOf(character->CharacterId());
        // An order whose index has no card counts as none, and its character stays away. The same
        // check guards the locator below, so characterLocatorList must be as long as cards.
        const bool hasPlace = order && CardAt(order->index);
        character->SetData(hasPlace ? order : nullptr);
        if (hasPlace) character->GetNode().SetPosition(characterLocatorList[size_t(order->index)]->Position());
    }
    // Falling order, since each MoveToLast puts its node over the earlier ones: places 0 to 4 are
    // moved as 4, 3, 2, 1, 0. Those away, at -1, come last but are hidden.
    std::ranges::stable_sort(eventCharacterList, std::greater(), &RequestEventCharacter::Index);
    for (RequestEventCharacter* character : eventCharacterList) character->GetNode().MoveToLast();
}

RequestDetailArea* RequestEventCharacterController::CardAt(int index) const {
    return index >= 0 && size_t(index) < cards.size() ? cards[size_t(index)].Get() : nullptr;
}

void RequestEventCharacterController::OnCharacterClick(const Order& order) {
    PlaySe(SeType::COMMON_OK);
    // The answer may come when this component has gone, so the callback tests a Ref first. It also
    // keeps its own copy of the order.
    Popups::Show<UiRequestCheckPopup>(order, [self = Ref<RequestEventCharacterController>(this), order] {
        if (self) self->StartDeliver(order);
    });
}

void RequestEventCharacterController::StartDeliver(const Order& order) {
    // The card switches to its loading image before the action runs, because its position is an
    // argument. Without a card nothing is delivered.
    if (RequestDetailArea* card = CardAt(order.index)) deliverAction(order, card->StartDeliver());
}

// --- The queue moves -------------------------------------------------------------------------

void RequestEventCharacterController::MoveCharacters(int index) {
    blocker->SetActive(true);
    // A fade still under way would work on the same alpha as the new one.
    Tweens::Kill(requestDetailAreaParent);
    Tweens::Fade(requestDetailAreaParent, 0, CARD_FADE_TIME);
    int last = 0;
    // Taken before the loop, as WalkUp changes the indices. With places 0 to 4 and 0 served, last
    // is 4: the others go to 0 to 3 and the served one returns to 4.
    for (const RequestEventCharacter* character : eventCharacterList) last = std::max(last, character->Index());
    for (RequestEventCharacter* character : eventCharacterList) {
        if (character->Index() > index) {
            WalkUp(character, character->Index() - 1, CHARACTER_MOVE_TIME);
        } else if (character->Index() == index) {
            CreateHeartEffect(*character);
            // Out in 2.6 seconds, a jump to the right, then in within 2: at 4.6 seconds this ends
            // after the others, who take 4.
            Walk(character, *characterLeftLocator, EXIT_TIME, Ease::Linear, [this, character, last] {
                character->GetNode().SetPosition(characterRightLocator->Position());
                WalkUp(character, last, RETURN_TIME);
            });
        }
    }
}

void RequestEventCharacterController::Walk(RequestEventCharacter* character, const Node& to, float seconds, Ease ease,
                                           std::function<void()> then) {
    character->MoveStart();
    // Only x is moved. Finished tweens stay in the list until MoveSkip takes it, so IsMoving asks
    // each one whether it runs.
    runningSequence.push_back(
        Tweens::PositionX(&character->GetNode(), to.Position().x, seconds)->SetEase(ease)->OnComplete(std::move(then)));
}

void RequestEventCharacterController::WalkUp(RequestEventCharacter* character, int index, float seconds) {
    // The new place counts from the start of the walk, not from its end. It must be a valid one,
    // as the locator is read without a check.
    character->SetIndex(index);
    Walk(character, *characterLocatorList[size_t(index)], seconds, Ease::OutQuad,
         [character] { character->MoveEnd(); });
}

void RequestEventCharacterController::CreateHeartEffect(const RequestEventCharacter& exitCharacter) {
    heartEffectObj->GetNode().Parent()->SetWorldPosition(exitCharacter.EffectPosition());
    // The end of the last run has hidden the node, so it is shown again before Play.
    heartEffectObj->GetNode().SetActive(true);
    heartEffectObj->Play("effect", 1);
}

bool RequestEventCharacterController::IsMoving() const {
    return std::ranges::any_of(runningSequence, &Tween::IsRunning);
}

// The end of the walk out begins the walk in.
void RequestEventCharacterController::MoveSkip() {
    // The list is taken out before the loop because completing a walk can call Walk, which adds to
    // runningSequence. The served character's return is added in this way, and the next pass
    // completes it.
    while (!runningSequence.empty())
        for (const TweenRef& move : std::exchange(runningSequence, {}))
            if (move->IsRunning()) move->Complete();
}

void RequestEventCharacterController::ShowDetailArea() {
    // Comes before DetailInit: completing the walks later would move characters that have just
    // been put in their places.
    MoveSkip();
    DetailInit();
    Tweens::Kill(requestDetailAreaParent);
    Tweens::Fade(requestDetailAreaParent, 1, CARD_FADE_TIME);
    blocker->SetActive(false);
}

}  // namespace Olvo
