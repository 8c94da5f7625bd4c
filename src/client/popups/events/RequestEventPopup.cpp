/*
 * Runs the popup of the wish event: the time left, the progress to the next reward and the queue
 * in characterParent. A confirmed order comes back from the queue and starts Deliver. Its HandOver
 * sends off the point icons and XP, asks RequestEventService for the delivery, waits for icons and
 * reply, and shows rewards and boxes; then the queue is laid out anew. Update closes the popup
 * when the event ends or another takes its place, but leaves a running delivery its time, which it
 * sees by the shared handle.
 */
#include "client/popups/events/RequestEventPopup.h"

#include <algorithm>
#include <memory>
#include <optional>
#include <utility>

#include "base/Clock.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/boxes/WaitForGetPresentBox.h"
#include "client/popups/events/EventMusic.h"
#include "client/popups/events/EventSamples.h"
#include "client/popups/events/GetEventRewardListPopup.h"
#include "client/popups/events/RequestEventCharacterController.h"
#include "client/popups/events/RequestEventPopupResources.h"
#include "client/popups/events/RequestEventRewardPopup.h"
#include "client/popups/events/UiRequestCheckPopup.h"
#include "client/popups/kit/InsufficientItemPopup.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/PopupInstraction.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiGauge.h"
#include "client/ui/UiText.h"
#include "client/ui/UiTextTime.h"
#include "engine/draw/Image.h"
#include "engine/draw/TexturePicture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/events/RequestEventService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(RequestEventPopup, UiPopupBase);

POPUP_SAMPLE(RequestEventPopup) {
    // Comes before Show, as Init reads the event from the service.
    EventSamples::HoldWishes();
    RequestEventPopupResources resources;
    resources.LoadPrefabs();
    Popups::Show<RequestEventPopup>(resources, false);
}

void RequestEventPopup::Init(const RequestEventPopupResources& resources, bool locked) {
    // Set for a locked popup too, so that its time also runs down and it closes with the event.
    eventId = RequestEventService::GetEventData()->id;
    titleText->SetText(RequestEventService::GetTitle());
    bgImage->texture = resources.bgTexture;
    EventMusic::PlayUntilClosed(*this);
    // A locked popup keeps title, background, music and time, but its reward button, gauge and
    // queue are not set up.
    if (locked) {
        for (Node* part : hiddenLockObjects) part->SetActive(false);
        unlockLvText->SetActive(true);
        lockLevelText->SetTextFromKey("popup_event_unlock_lv",
                                      MasterDataManager::Setting.GetIntValue("request_event_unlock_lv"));
        return;
    }
    showRewardListButton->OnClick([] { Popups::Show<RequestEventRewardPopup>(); });
    SetPoint();
    characterParent->Init(resources, [this](const Order& order, ScreenPosition position) {
        // The answer may come when the service already holds another event, to which this order
        // doesn't belong; then nothing starts.
        if (RequestEventService::GetEventData()->id == eventId) delivery = StartRoutine(Deliver(order, position));
    });
}

void RequestEventPopup::Update() {
    // Still 0 until Init has run, when there is nothing to compare or count down.
    if (eventId == 0) return;
    const Rec<UserData::RequestEvent> event = RequestEventService::GetEventData();
    const int64_t now = Clock::DeviceNow();
    // The max stops the time at 0 once the end has passed. With 90,000 ms left the text gets 90
    // seconds.
    timeText->SetTimeAmount(float(std::max(event->endTime, now) - now) / 1000);
    // The very millisecond of endTime still belongs to the event. After a delivery that ran past
    // it, the next Update closes.
    if ((event->id != eventId || now > event->endTime) && !delivery.IsRunning()) CloseWithAllAbove();
}

// An answer would take items or jewels for a wish that nobody receives any more.
void RequestEventPopup::CloseWithAllAbove() {
    if (auto* question = Popups::Find<InsufficientItemPopup>()) question->Close();
    if (auto* question = Popups::Find<UiRequestCheckPopup>()) question->Close();
    if (auto* rewards = Popups::Find<RequestEventRewardPopup>()) rewards->Close();
    Close();
}

void RequestEventPopup::SetPoint() {
    const RequestEventService::Reward next = RequestEventService::GetNextReward();
    // Null means that no reward is left: the progress gives way to the text for a complete event.
    progressObj->SetActive(!next.IsNull());
    eventCompleteTextObj->SetActive(next.IsNull());
    if (!next) return;
    const auto [current, needed] = RequestEventService::GetCurrentNeedPoint();
    // 45 of 60 points give 0.75. A need of 0 would divide by zero, so it shows a full gauge.
    pointGauge->SetValue(needed > 0 ? float(current) / float(needed) : 1);
    gaugeText->SetTextFromKey("common_ratio", current, needed);
    nextRewardImage->SetSprite(SpriteManager::GetSprite(PresentType(next->presentType), next->targetId));
}

// --- A delivery ------------------------------------------------------------------------------

// The points on their way to the gauge. An icon that the layer drops counts as landed, and so do no points.
class RequestEventPopup::PointIcon {
public:
    PointIcon(const RequestEventPopup& popup, int count, ScreenPosition from) {
        // The weak pointer stays empty, so HasStarted and HasLanded are true from the beginning.
        if (count == 0) return;
        // Only the two callbacks go on owning the stage once the constructor ends. If the layer
        // lets go of both, the pointer expires and Now gives LANDED, so HandOver can't wait
        // forever for a dropped icon.
        const auto owned = std::make_shared<Stage>(QUEUED);
        stage = owned;
        MoveIconLayer::EnqueueMoveIcon({false, popup.moveIconSprite, count, Vec2{from.x, from.y}, popup.moveIconTarget,
                                        MOVE_ICON_SCALE, [owned] { *owned = LANDED; }, [owned] { *owned = FLYING; }});
    }
    bool HasStarted() const { return Now() != QUEUED; }
    bool HasLanded() const { return Now() == LANDED; }

private:
    enum Stage { QUEUED, FLYING, LANDED };
    Stage Now() const { return stage.expired() ? LANDED : *stage.lock(); }
    std::weak_ptr<Stage> stage;
};

Routine RequestEventPopup::Deliver(Order order, ScreenPosition position) {
    // HandOver writes to this through a reference; it lives in this routine's frame, which
    // outlasts the awaited one.
    bool isReceived = false;
    co_await HandOver(order, position, isReceived);
    if (!isReceived || CloseIfCanLevelUp()) co_return;
    while (characterParent->IsMoving()) co_await NextFrame();
    // Called only after the walks, because it would cut them short.
    characterParent->ShowDetailArea();
}

// From the paid items to the last box. The icons wait for the reply, those of rewards until these have been listed.
Routine RequestEventPopup::HandOver(Order order, ScreenPosition position, bool& isReceived) {
    // Optional, so that it can be lifted early; it goes at the latest when the routine ends.
    std::optional<TransparentBlock> cover(std::in_place);
    // One instant for the XP, the request and the boxes, however long the waits between them.
    const int64_t deliveredAt = Clock::DeviceNow();
    const int getPoint = RequestEventService::GetDeliveryPoint(order);
    const PointIcon icon(*this, getPoint, position);
    CoreDataService::AddXp(RequestEventService::GetDeliveryXp(order, deliveredAt), position);
    co_await NextFrame();
    while (!icon.HasStarted()) co_await NextFrame();

    // The queue moves only when the point icons have set off, or after one frame if there are
    // none.
    characterParent->MoveCharacters(order.index);
    // Taken before the request, so that icons queued from here on wait for a reset below. The
    // point icons have started already.
    MoveIconLayer::IconHold hold = MoveIconLayer::Hold();
    // An empty optional means no reply yet, an empty list a reply without boxes. The handler
    // shares the slot, so it stays valid even if this routine ends first, and its use count tells
    // whether the handler still exists.
    const auto boxes = std::make_shared<std::optional<RequestEventService::Boxes>>();  // set by the reply
    auto onReply = [reply = boxes](const RequestEventService::Boxes& list) { reply->emplace(list); };
    const RequestEventService::DeliverResult result = RequestEventService::RequestDeliver(
        order, getPoint, deliveredAt, MoveIconLayer::PositionOf(GetNode()), std::move(onReply));
    while (!icon.HasLanded()) {
        // The reply is in and there is nothing to list, so the player needn't wait for the points
        // to land. With presents, the hold has to last until they have been listed.
        if (*boxes && result.presentList.empty()) {
            cover.reset();
            hold.reset();
        }
        co_await NextFrame();
    }
    // The gauge takes the new points when their icons have reached it, not when the reply comes.
    SetPoint();
    // Before the list is shown, as its OK button has to be clicked.
    cover.reset();

    if (!result.presentList.empty()) {
        const PopupInstraction listed(
            Popups::Show<GetEventRewardListPopup>(result.presentList, result.isAnyChangedToXP));
        co_await WaitFor(&listed);
        hold.reset();
    }
    if (!*boxes) {
        const LoadingBlock loading;
        // A failed request lets go of its handler: the cover must not lie over the error.
        while (!*boxes && boxes.use_count() > 1) co_await NextFrame();
        // isReceived is still false, so Deliver ends here as well and does not lay out the queue.
        if (!*boxes) co_return;
    }
    isReceived = true;
    hold.reset();
    // One box after the other: the next opens when the wait for the last is over.
    for (const Rec<UserData::BoxData>& box : **boxes) {
        const WaitForGetPresentBox opening(box->boxId, box->boxItems, deliveredAt);
        co_await WaitFor(&opening);
    }
}

}  // namespace Olvo
