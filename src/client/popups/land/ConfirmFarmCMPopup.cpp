#include "client/popups/land/ConfirmFarmCMPopup.h"

#include <memory>

#include "client/farm/FarmPopups.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiRewardVideoPopup.h"
#include "client/popups/land/ReceiveFarmCMRewardsPopup.h"
#include "client/ui/UiButton.h"
#include "engine/scene/ComponentClass.h"
#include "rules/player/FarmCMService.h"
#include "rules/player/PresentDataService.h"

namespace Olvo {

COMPONENT(ConfirmFarmCMPopup, UiPopupBase);

static Fills fillConfirmFarmCM(FarmPopups::ShowConfirmFarmCMPopup, MainPopupManager::ShowConfirmFarmCMPopupPrefab);

// The icons of coins and present wait for the reply, and then for the popup that shows them.
static void ReceiveAdvertRewards(int64_t watchedAt, ScreenPosition from) {
    const auto show = [hold = MoveIconLayer::Hold()](int coins, const PresentDataService* present) {
        auto* rewards = Popups::Show<ReceiveFarmCMRewardsPopup>(coins);
        if (rewards && present) rewards->AddPresent(present->GetType(), present->GetTargetId(), present->GetAmount());
        MoveIconLayer::HoldUntilClosed(rewards);
    };
    FarmCMService::ReceiveRewards(watchedAt, from, show);
}

void ConfirmFarmCMPopup::Awake() {
    button->OnClick([this] { OnWatchClick(); });
    closed = OnDestroying.Subscribe([](UiPopupBase&) { FarmCMService::Cancel(); });
}

void ConfirmFarmCMPopup::OnWatchClick() {
    const ScreenPosition from = MoveIconLayer::PositionOf(button->GetNode());
    // Now, not when the popup is gone: by then the video may have begun the long rest, and the short one would end it.
    closed = {};
    FarmCMService::Cancel();
    Close();
    const auto isWatched = std::make_shared<bool>(false);
    UiPopupBase* video = MainPopupManager::ShowUiRewardVideoPopup(AdUtil::Type::FARM_CM, [=](int64_t watchedAt) {
        *isWatched = true;
        ReceiveAdvertRewards(watchedAt, from);
    });
    if (!video) return;
    video->OnDestroying.Always([isWatched](UiPopupBase&) {
        if (!*isWatched) FarmCMService::Cancel();
    });
}

}  // namespace Olvo
