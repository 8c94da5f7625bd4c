/*
 * Seats a character on the decoration for a fixed time, then hides it and ends the link. The
 * character must be set before StartCharaLink, which otherwise cancels at once.
 */
#include "client/farm/decos/LinkStillDeco.h"

#include "client/farm/characters/Character.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterRecords.h"

namespace Olvo {

COMPONENT(LinkStillDeco, StillDeco);

constexpr float SITTING = 8;  // seconds

void LinkStillDeco::InitParam(const Master::Deco& deco) {
    StillDeco::InitParam(deco);
    // With fewer than two numbers the locator stays where it was.
    if (deco.linkOffset.size() >= 2)
        characterLocator->SetPosition({float(deco.linkOffset[0]), float(deco.linkOffset[1])});
}

void LinkStillDeco::Touch() {
    StillDeco::Touch();
    link.Call(*this);
}

void LinkStillDeco::StartCharaLink(EndAction endAction, CancelAction cancelAction) {
    if (!link.linkCharacter) return cancelAction();
    link.Begin(std::move(endAction), std::move(cancelAction));
    link.Run(*this, Sit());
}

Routine LinkStillDeco::Sit() {
    Character& sitting = *link.linkCharacter;
    sitting.GetNode().SetWorldPosition(characterLocator->WorldPosition());
    sitting.SetAnimation(Flip ? Character::MoveDirection::Left : Character::MoveDirection::Right, "idle_{0}_chair");
    sitting.SetAlpha(Character::VISIBLE);
    // One above the seat's own order, so that the character is drawn in front of it.
    sitting.SetSortingOrder(sortingOrder() + 1);
    sitting.SetActive(true);
    co_await Seconds(SITTING);
    // Read again after the wait, because the link may have lost its character in the meantime.
    if (Character* still = link.linkCharacter) {
        still->SetActive(false);
        still->SetAlpha(0);
    }
    co_await link.End();
}

}  // namespace Olvo
