/*
 * Follows one train's service and shows what belongs on its track. Each status change updates the
 * track image and the reward bubble, and brings in a train if one should be in view and none is.
 * Taking a train away is not done here: MyFarmTrain destroys itself after it has left.
 */
#include "client/farm/station/MyFarmTrack.h"

#include "base/Log.h"
#include "client/assets/SpriteManager.h"
#include "client/farm/station/FarmStationBubble.h"
#include "client/farm/station/MyFarmTrain.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/player/PresentDataService.h"
#include "rules/station/StationService.h"
#include "rules/station/TrainService.h"

namespace Olvo {

COMPONENT(MyFarmTrack, Component);

static constexpr Vec2 REWARD_BUBBLE_POSITION{500, 472};

void MyFarmTrack::Init(int index, const Template* newTrainTemplate) {
    // The station may call Init again, and a subscription left from before would handle each
    // change twice.
    subscriptions.End();
    farmTrainPrefab = newTrainTemplate;
    service = StationService::GetTrainService(index);
    if (!service) return;
    OnTrainStatusChanged(service->GetStatus());
    subscriptions += service->OnStatusChanged.Subscribe([this](TrainStatus status) { OnTrainStatusChanged(status); });
}

void MyFarmTrack::OnTrainStatusChanged(TrainStatus status) {
    Log::Plain("OnTrainStatusChanged ", StatusName(status));
    trackImage->SetActive(service->IsOwned());
    UpdateRewardBubble();
    const bool isInView = status == TrainStatus::WAITING_FOR_LOADING || status == TrainStatus::ARRIVING ||
                          status == TrainStatus::REWARD_ARRIVED;
    // A departed train leaves a Ref to a destroyed object, so that counts as no train. When the
    // status then turns to ARRIVING a new copy is made, and its Init starts the run in.
    if (!isInView || (farmTrain && !farmTrain->IsDestroyed())) return;
    farmTrain = CopyAs<MyFarmTrain>(farmTrainPrefab, &GetNode());
    if (farmTrain) farmTrain->Init(service);
}

void MyFarmTrack::UpdateRewardBubble() {
    const PresentDataService* reward = service->RewardService();
    if (!reward) return FarmStationBubble::Remove(trackBubble);
    // A standing bubble keeps the icon it was made with.
    if (trackBubble) return;
    const Sprite* icon = SpriteManager::GetSprite(reward->GetType(), reward->GetTargetId());
    trackBubble = FarmStationBubble::Create(GetNode(), REWARD_BUBBLE_POSITION, icon);
}

}  // namespace Olvo
