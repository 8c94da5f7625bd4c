/*
 * Keeps the train and the status panels of one track in step with its TrainService. Init binds the
 * service and subscribes to its status; from then on OnTrainStatusChanged creates, turns or sends
 * off the train. Arrival is the exception: Update watches the clock for it, as the train must
 * appear before the status changes. A train on its way out stays in myTrain until its run ends.
 */
#include "client/popups/station/MyUiTrack.h"

#include <algorithm>

#include "base/Clock.h"
#include "client/popups/station/MyStationPopup.h"
#include "client/popups/station/MyTrainContainerMenu.h"
#include "client/popups/station/MyUiTrain.h"
#include "client/popups/station/TrainStatusLayout.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/station/StationService.h"
#include "rules/station/TrainItemService.h"
#include "rules/station/TrainService.h"

namespace Olvo {

COMPONENT(MyUiTrack, Component);

// Clamped as 64 bits before narrowing: -50 gives 0 and 5000 gives 4000.
static int WithinRun(int64_t time) { return int(std::clamp<int64_t>(time, 0, MyUiTrain::TIME)); }

void MyUiTrack::Init(int trainIndex, MyTrainContainerMenu& menu) {
    // The popup calls Init again at each unlock. Without a service the track stays closed and can
    // be tried again.
    if (service) return;
    service = StationService::GetTrainService(trainIndex);
    if (!service) return;
    closedSign->SetActive(false);
    // Needs the service, which the click handler captures, and must come before the first status
    // is handled, which uses the behavior.
    behavior = CreateBehavior(menu);
    for (TrainStatusLayout* layout : GetNode().AllBelow<TrainStatusLayout>(true)) {
        layout->Init(service);
        layouts.push_back(layout);
    }
    subscriptions += service->OnStatusChanged.Subscribe([this](TrainStatus status) { OnTrainStatusChanged(status); });
    if (service->GetStatus() == TrainStatus::WAITING_FOR_ARRIVAL && CreateDepartingTrain()) return;
    OnTrainStatusChanged(service->GetStatus());
}

UiTrainContainer::Behavior MyUiTrack::CreateBehavior(MyTrainContainerMenu& containerMenu) const {
    // The service is shared, but the menu is a plain pointer and has to outlive the behavior.
    const auto click = [train = service, menu = &containerMenu](const UiTrainContainer::Slot& any,
                                                                const Node& container) {
        const auto slot = std::static_pointer_cast<TrainItemService>(any);
        // A tap on a slot that a friend has filled sends the thanks at once; any other status
        // opens the menu.
        if (slot->GetStatus() != TrainItemStatus::HELPED) return menu->Show(*train, slot, container);
        menu->Hide();
        slot->SendHelpReward();
        container.GetAbove<MyStationPopup>()->TellOfThanks();
    };
    return {.IsItemVisible = [](const TrainItemServiceBase& slot) { return slot.IsOpen(); },
            .IsHelperVisible = [](const TrainItemServiceBase& slot) { return slot.IsLoadedByHelper(); },
            .IsInteractable = [](const TrainItemServiceBase& slot) { return !slot.Loaded(); },
            .Click = click};
}

bool MyUiTrack::IsTrainLeaving() const { return myTrain && service->GetStatus() == TrainStatus::WAITING_FOR_ARRIVAL; }

// The train comes into view for the last seconds of its way.
void MyUiTrack::Update() {
    if (!service || myTrain || service->GetStatus() != TrainStatus::ARRIVING) return;
    const int64_t remaining = service->ArrivalTime() - Clock::DeviceNow();
    // With 1500 ms left the train starts partway through its run; if the time is already past, the
    // clamp puts it at its resting place.
    if (remaining > MyUiTrain::TIME) return;
    CreateTrain(Heading::HOME);
    if (myTrain) myTrain->Arriving(WithinRun(remaining));
    for (TrainStatusLayout* layout : layouts) layout->GetNode().SetActive(false);
}

void MyUiTrack::OnTrainStatusChanged(TrainStatus status) {
    // The panels are left alone while the train rolls out. DepartTrain calls back here when it has
    // gone, and then they are updated.
    if (status == TrainStatus::WAITING_FOR_ARRIVAL && myTrain) return DepartTrain(0);
    UpdateStatusLayouts();
    if (status == TrainStatus::REWARD_ARRIVED && !myTrain) CreateTrain(Heading::HOME);
    if (status != TrainStatus::WAITING_FOR_LOADING) return;
    // A train already on the track is turned and refilled under the overlay; only an empty track
    // gets a new one.
    if (myTrain) return myTrain->TurnWithFadeOutIn(service, behavior);
    CreateTrain(Heading::OUT);
    if (myTrain) myTrain->SetupContainers(*service, behavior);
}

void MyUiTrack::CreateTrain(Heading heading) {
    myTrain = CopyAs<MyUiTrain>(myTrainPrefab, &GetNode());
    if (!myTrain) return;
    myTrain->GetNode().MoveToFirst();  // behind the panels
    if (heading == Heading::HOME) myTrain->Turn();
}

// One that has only just left is still seen leaving.
bool MyUiTrack::CreateDepartingTrain() {
    const int64_t now = Clock::DeviceNow();
    // A train that left 1000 ms ago is shown from that point of its run; after 5000 ms there is
    // nothing left to see.
    if (service->DepartureTime() < now - MyUiTrain::TIME) return false;
    CreateTrain(Heading::OUT);
    if (!myTrain) return false;
    myTrain->CheckAll();
    DepartTrain(WithinRun(now - service->DepartureTime()));
    return true;
}

void MyUiTrack::DepartTrain(int timeSince) {
    myTrain->DepartTrain(timeSince, [this] {
        myTrain->GetNode().Destroy();
        // Must be cleared before the call below, which would otherwise start the departure again.
        // The status is read afresh, since it may have moved on during the run.
        myTrain = nullptr;
        OnTrainStatusChanged(service->GetStatus());
    });
}

void MyUiTrack::UpdateStatusLayouts() {
    for (TrainStatusLayout* layout : layouts) layout->ShowFor(service->GetStatus());
}

}  // namespace Olvo
