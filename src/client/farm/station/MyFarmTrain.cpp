/*
 * Moves a train between its resting place and the far end of the track as its service's status
 * changes. ArriveTrain and DepartTrain both go through Run, which drives the position with one
 * tween and passes each new x to the wheels and the steam. The leader's vapor creator must be set
 * for the same direction: back for departures, not back for arrivals.
 */
#include "client/farm/station/MyFarmTrain.h"

#include "client/farm/station/FarmLocomotive.h"
#include "client/farm/station/FarmTrain.h"
#include "client/farm/station/FarmVaporCreator.h"
#include "client/sound/SeType.h"
#include "engine/scene/ComponentClass.h"
#include "rules/station/TrainService.h"

namespace Olvo {

COMPONENT(MyFarmTrain, Component);

// From milliseconds to seconds.
static constexpr float FARM_RUN_SECONDS = TrainService::ARRIVING_TIME / 1000.0f;

void MyFarmTrain::Init(std::shared_ptr<TrainService> newService) {
    service = std::move(newService);
    // Has to be kept before ArriveTrain, which moves the node to the far end.
    originalPosition = GetNode().Position();
    subscriptions += service->OnStatusChanged.Subscribe([this](TrainStatus status) { OnTrainStatusChanged(status); });
    Get<FarmTrain>()->Init(service, TrainItemStatus::HELPED);
    if (service->GetStatus() == TrainStatus::ARRIVING) ArriveTrain();
}

void MyFarmTrain::OnTrainStatusChanged(TrainStatus status) {
    // FarmTrain has no subscription of its own and learns of the change here.
    Get<FarmTrain>()->SetTrainStatus(status);
    if (status == TrainStatus::WAITING_FOR_LOADING) backLocomotive->Get<FarmVaporCreator>()->Simmer();
    if (status == TrainStatus::ARRIVING) ArriveTrain();
    if (status == TrainStatus::WAITING_FOR_ARRIVAL) DepartTrain();
}

void MyFarmTrain::ArriveTrain() {
    GetNode().SetPosition(MOVE_POSITION);
    Run(*frontLocomotive, originalPosition, Ease::OutQuad);
    anim->OnComplete([this] { frontLocomotive->Get<FarmVaporCreator>()->LetOffSteam(); });
}

void MyFarmTrain::DepartTrain() {
    Run(*backLocomotive, MOVE_POSITION, Ease::InQuad);
    anim->OnComplete([this] {
        // If the status has moved on by the end of the run, the train is still needed and stays.
        if (service->GetStatus() == TrainStatus::WAITING_FOR_ARRIVAL) GetNode().Destroy();
    });
}

// The wheels of both engines turn; only the leading one steams.
void MyFarmTrain::Run(FarmLocomotive& leader, Vec2 to, Ease ease) {
    // Two tweens on the same node would pull it both ways.
    if (anim) anim->Kill();
    PlaySe(SeType::TRAIN);
    FarmVaporCreator* steam = leader.Get<FarmVaporCreator>();
    // Before the tween starts, so that the first puff is due at this run's own end of the track.
    // The parent is the track, where the puffs stay behind.
    steam->Init(*GetNode().Parent());
    anim = Tweens::Position(&GetNode(), to, FARM_RUN_SECONDS)->SetEase(ease)->OnUpdate([this, steam] {
        const float x = GetNode().Position().x;
        frontLocomotive->SetPositionX(x);
        backLocomotive->SetPositionX(x);
        steam->SetPositionX(x);
    });
}

}  // namespace Olvo
