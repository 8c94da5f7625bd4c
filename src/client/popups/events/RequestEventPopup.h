/*
 * The popup of the wish event, tied by Init to the event that runs at that moment. Update watches
 * the end of that event every frame, while a confirmed order runs as a coroutine: Deliver awaits
 * HandOver and then refreshes the queue.
 */
#pragma once

#include <vector>

#include "base/Fields.h"
#include "base/Routine.h"
#include "client/popups/kit/UiPopupBase.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/EventRecords.h"

namespace Olvo {

class Button;
class Image;
class RequestEventCharacterController;
class TexturePicture;
class UiGauge;
class UiText;
class UiTextTime;
class RequestEventPopupResources;

// Five neighbours queue up with their wishes. It closes itself when the event is over.
class RequestEventPopup : public UiPopupBase {
public:
    static constexpr float MOVE_ICON_SCALE = 0.8f;

    void Init(const RequestEventPopupResources& resources, bool locked);
    void Update() override;

private:
    using UiPopupBase::Init;
    using Order = UserData::RequestEventOrder;
    class PointIcon;

    void CloseWithAllAbove();
    void SetPoint();
    // Both arguments come by value, since a coroutine goes on after the caller's own have gone.
    Routine Deliver(Order order, ScreenPosition position);
    // isReceived turns true once the reply is in. The reference must outlive the routine, so the
    // caller has to await it.
    Routine HandOver(Order order, ScreenPosition position, bool& isReceived);

    Ref<UiText> titleText, gaugeText, lockLevelText;
    Ref<UiTextTime> timeText;
    Ref<RequestEventCharacterController> characterParent;
    Ref<UiGauge> pointGauge;
    Ref<Button> showRewardListButton;
    Ref<TexturePicture> bgImage;
    Ref<Image> nextRewardImage;
    Ref<Node> moveIconTarget, progressObj, eventCompleteTextObj, unlockLvText;
    std::vector<Ref<Node>> hiddenLockObjects;
    const Sprite* moveIconSprite = nullptr;
    int eventId = 0;
    // Tells Update that a delivery still runs and the popup must stay open.
    RoutineHandle delivery;
    FIELDS(RequestEventPopup, titleText, gaugeText, lockLevelText, timeText, characterParent, pointGauge,
           showRewardListButton, bgImage, nextRewardImage, moveIconTarget, progressObj, eventCompleteTextObj,
           unlockLvText, hiddenLockObjects, moveIconSprite)
};

}  // namespace Olvo
