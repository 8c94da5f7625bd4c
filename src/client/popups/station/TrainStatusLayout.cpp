/*
 * Runs the panels for a train that is locked by level, for sale, away or back with rewards.
 * ShowFor switches a panel on or off by the train's current status, and a panel that comes on
 * calls its Fill, which reads everything from the shared service. Init must therefore have set the
 * service before a panel with a Fill of its own is shown. The buttons pass the player's choices on
 * to the same service.
 */
#include "client/popups/station/TrainStatusLayout.h"

#include "client/assets/SpriteManager.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/UiProgressArea.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiItemCount.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/PresentDataService.h"
#include "rules/station/TrainService.h"

namespace Olvo {

COMPONENT(TrainStatusLayout, Component);
COMPONENT(NotEnoughLevelText, TrainStatusLayout);
COMPONENT(UnlockLayout, TrainStatusLayout);
COMPONENT(WaitingForArraivalLayout, TrainStatusLayout);
COMPONENT(TrainRewardsLayout, TrainStatusLayout);

void TrainStatusLayout::ShowFor(TrainStatus current) {
    Node& node = GetNode();
    // A panel that is already in the right state is left alone, so repeated calls with the same
    // status neither refill it nor replay the pop from 0.8 to full size.
    if (node.IsActiveSelf() == (current == status)) return;
    node.SetActive(current == status);
    if (current != status) return;
    Fill();
    node.SetScale(0.8f);
    Tweens::Scale(&node, 1, 0.25f)->SetEase(Ease::OutBack);
}

void NotEnoughLevelText::Fill() { levelText->SetTextFromKey("station_train_unlock_level_mes", service->UnlockLevel()); }

// --- To be bought ---

void UnlockLayout::Awake() {
    unlockButton->OnClick([this] { Confirm(); });
}

void UnlockLayout::Fill() { cost->SetCount(service->UnlockCoin(), ItemType::ItemCoin::Get()); }

void UnlockLayout::Confirm() {
    // The lambda holds its own share of the service instead of this, so it doesn't depend on the
    // panel still being there when the player confirms.
    const auto unlock = [train = service] {
        train->Unlock();
        return true;
    };
    const Master::LocalizeManager& texts = MasterDataManager::Localize;
    MainPopupManager::CreateTextItemCountPopup(texts.GetText("station_unlock_train_confirm_mes"),
                                               texts.GetText("station_unlock_train_confirm_button"),
                                               ItemType::ItemCoin::Get(), service->UnlockCoin(), unlock);
}

// --- Away ---

void WaitingForArraivalLayout::Fill() {
    TimeShortenPopup::ShortenData data;
    data.startTime = service->DepartureTime();
    data.unlockTime = service->ArrivalTime();
    data.OnJewelShortenExecuted = [train = service] { return train->ShortenArrival(); };
    progressArea->Init(data, nullptr);
}

// The train is in sight: an open question whether to hurry it has nothing more to offer.
void WaitingForArraivalLayout::OnDisable() {
    // The service is empty until Init, and the panel may be disabled before that, so the pointer
    // is tested first.
    if (service && service->GetStatus() == TrainStatus::ARRIVING) progressArea->HideShortenButton();
}

// --- Back ---

void TrainRewardsLayout::Awake() {
    GetNode().GetBelow<UiButton>(true)->OnClick(
        [this] { service->ReceiveRewards(MoveIconLayer::PositionOf(rewardImage->GetNode())); });
}

void TrainRewardsLayout::Fill() {
    const PresentDataService& reward = *service->RewardService();
    rewardImage->SetSprite(SpriteManager::GetSprite(reward.GetType(), reward.GetTargetId()));
    rewardCountText->SetTextFromKey("common_number", reward.GetAmount());
}

}  // namespace Olvo
