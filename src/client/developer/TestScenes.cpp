#include "client/developer/TestScenes.h"

#include <cstdlib>

#include "base/Clock.h"
#include "base/DeviceUtil.h"
#include "base/Log.h"
#include "base/ScreenUtil.h"
#include "client/popups/kit/WaitForPlayAd.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/TextField.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/RewardVideosService.h"
#include "rules/records/BonusRecords.h"

namespace Olvo {

COMPONENT(InviteTestScene, Component);
COMPONENT(RewardVideoTestScene, Component);

static constexpr const char* TEST_INVITATION = "Come and see my farm!";

void InviteTestScene::Awake() {
    linkButton->OnClick([] { AttributionManager::GenerateInviteLink(); });
    shareButton->OnClick([this] { Share(); });
}

void InviteTestScene::Share() {
    AttributionManager::Invite(TEST_INVITATION);
    text->SetText(TextOf(TEST_INVITATION, "\n", AttributionManager::GetInviteUrl()));
}

void RewardVideoTestScene::Awake() {
    std::vector<std::string> placements;
    for (const auto& placement : NamesOf(AdUtil::Type())) placements.emplace_back(placement.name);
    placementDropdown->SetOptions(placements);
    playButton->OnClick([this] { StartRoutine(Play()); });
    StartRoutine(StartService());
}

Routine RewardVideoTestScene::StartService() {
    while (!ScreenUtil::IsMeasured()) co_await NextFrame();  // all else stands by then
    RewardVideosService::SetEntity({.enabled = true});
    WaitForPlayAd::StartService(DeviceUtil::GetDeviceName());
}

Routine RewardVideoTestScene::Play() {
    const auto type = AdUtil::Type(placementDropdown->Value() - 1);  // the first is INVALID, -1
    const int hours = std::atoi(hoursField->GetText().c_str());
    if (!RewardVideosService::CanWatchVideo(type, Clock::DeviceNow() + hours * 3'600'000LL)) {
        text->SetText("Not yet");
        co_return;
    }
    WaitForPlayAd video(type, nullptr);
    co_await WaitFor(&video);
    const std::string outcome = video.GetResult() == AdResult::Success ? "Watched" : video.GetErrorMessage();
    Log::Plain(outcome);
    text->SetText(outcome);
}

}  // namespace Olvo
