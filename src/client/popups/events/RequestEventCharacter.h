/*
 * A member of the queue with its figure, its order and its place. Init comes before SetData, which
 * already plays the idle clip on the figure; the controller then uses SetIndex, MoveStart and
 * MoveEnd while the queue walks.
 */
#pragma once

#include <functional>
#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/records/EventRecords.h"

namespace Olvo {

class AnimationRoot;
class EventTrigger;

// One of the five in the queue. Without a wish they stay away.
class RequestEventCharacter : public Component {
public:
    using OnClick = std::function<void(const UserData::RequestEventOrder&)>;

    void Init(const Template* figure, OnClick onClick);
    void SetData(Rec<UserData::RequestEventOrder> order);

    int CharacterId() const { return characterId; }
    int Index() const { return index; }  // 0: at the front, -1: away
    // Changes the number alone: the node is moved by the controller's tween, and the order keeps
    // its own index.
    void SetIndex(int newIndex) { index = newIndex; }
    Vec2 EffectPosition() const { return effectLocator->WorldPosition(); }

    void MoveStart() { SetAnimation("walk_{0}"); }
    void MoveEnd() { SetAnimation("idle_{0}"); }
    void ChangeAnimationSpeed(float speed);  // until the next animation

private:
    void SetAnimation(const std::string& name);

    // Selects the figure, the order, the animation speed and the starting frame.
    int32_t characterId = 0;
    Ref<Node> figureParent, effectLocator;
    Ref<EventTrigger> eventTrigger;
    // Found by Init in the copied figure, hence not in FIELDS.
    Ref<AnimationRoot> characterRoot;
    Rec<UserData::RequestEventOrder> orderData;
    int index = -1;
    FIELDS(RequestEventCharacter, characterId, figureParent, effectLocator, eventTrigger)
};

}  // namespace Olvo
