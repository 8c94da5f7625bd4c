#pragma once

#include <functional>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/EventRecords.h"

namespace Olvo {

class AnimationRoot;
class EventTrigger;
class GroupAlpha;
class RequestDetailArea;
class RequestEventCharacter;
class RequestEventPopupResources;

// The queue and its cards. Who is served walks out to the left and comes back at the end, while the others move up.
class RequestEventCharacterController : public Component {
public:
    static constexpr float CHARACTER_MOVE_TIME = 4, EXIT_TIME = 2.6f, RETURN_TIME = 2, CARD_FADE_TIME = 0.5f;

    using Order = UserData::RequestEventOrder;
    using DeliverAction = std::function<void(const Order& paid, ScreenPosition card)>;

    void Init(const RequestEventPopupResources& resources, DeliverAction onDeliver);

    void MoveCharacters(int index);  // covers the screen until ShowDetailArea
    bool IsMoving() const;
    void ShowDetailArea();  // with the orders as they are now

private:
    void DetailInit();
    void MoveSkip();
    void OnCharacterClick(const Order& order);
    void StartDeliver(const Order& order);
    RequestDetailArea* CardAt(int index) const;
    void Walk(RequestEventCharacter* character, const Node& to, float seconds, Ease ease, std::function<void()> then);
    void WalkUp(RequestEventCharacter* character, int index, float seconds);
    void CreateHeartEffect(const RequestEventCharacter& exitCharacter);

    std::vector<Ref<RequestEventCharacter>> eventCharacterList;
    std::vector<Ref<RequestDetailArea>> cards;    // the front first
    std::vector<Ref<Node>> characterLocatorList;  // the same
    Ref<Node> characterLeftLocator, characterRightLocator, blocker;
    Ref<EventTrigger> bodyClickTrigger;
    Ref<GroupAlpha> requestDetailAreaParent;
    Ref<AnimationRoot> heartEffectObj;
    DeliverAction deliverAction;
    std::vector<TweenRef> runningSequence;
    FIELDS(RequestEventCharacterController, eventCharacterList, cards, characterLocatorList, characterLeftLocator,
           characterRightLocator, blocker, bodyClickTrigger, requestDetailAreaParent, heartEffectObj)
};

}  // namespace Olvo
