/*
 * Puts a figure into a member of the queue, ties it to an order and plays its walking and idle
 * clips. Init copies the figure and adds a single click handler; SetData later changes the order
 * which that handler reads.
 */
#include "client/popups/events/RequestEventCharacter.h"

#include <algorithm>
#include <utility>

#include "client/farm/characters/CharacterUtil.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/EventTrigger.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(RequestEventCharacter, Component);

void RequestEventCharacter::Init(const Template* figure, OnClick onClick) {
    // Without a template or a copy characterRoot stays null, and the animation methods do nothing.
    if (Node* copy = figure ? Copy(figure, figureParent) : nullptr) {
        copy->SetBranchLayer(GetNode().Layer());
        characterRoot = copy->GetBelow<AnimationRoot>(true);
    }
    eventTrigger->Add(PointerKind::Click, [this, onClick = std::move(onClick)](PointerEvent& event) {
        // orderData is read at the click and not captured, so the handler passes the present
        // order, or nothing if there is none.
        if (event.IsMain() && orderData) onClick(*orderData);
    });
}

void RequestEventCharacter::SetData(Rec<UserData::RequestEventOrder> order) {
    orderData = std::move(order);
    index = orderData ? orderData->index : -1;
    GetNode().SetActive(!orderData.IsNull());
    MoveEnd();
}

// Each begins at another frame, so that they don't breathe and blink in step.
void RequestEventCharacter::SetAnimation(const std::string& name) {
    if (!characterRoot) return;
    const std::string clipName = CharacterUtil::GetAnimationName(name, true);
    const int clip = characterRoot->FindClip(clipName);
    // A missing clip leaves the current animation as it is.
    if (clip == AnimationRoot::NONE) return;
    // Character 3 in a clip of 40 frames begins at 51 % 40 = 11. The max keeps an empty clip from
    // causing a division by zero.
    const float startFrame = float(characterId * 17 % std::max(1, characterRoot->FrameCount(clip)));
    characterRoot->Play(clip, 0, startFrame, MasterDataManager::AnimSpeed.GetAnimSpeed(characterId, clipName));
}

void RequestEventCharacter::ChangeAnimationSpeed(float speed) {
    if (characterRoot) characterRoot->SetSpeed(speed);
}

}  // namespace Olvo
