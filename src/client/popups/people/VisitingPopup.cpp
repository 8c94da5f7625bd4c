#include "client/popups/people/VisitingPopup.h"

#include "client/farm/FarmManager.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/BlockLayer.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(VisitingPopup, UiPopupBase);

void VisitingPopup::Init(PopupManager& popupManager) {
    UiPopupBase::Init(popupManager);
    subscriptions += FarmManager::OnShowOtherFarm.Subscribe([this] { HidePopup(); });
    subscriptions += FarmManager::OnCloseOtherFarm.Subscribe([this] { ShowPopup(); });
}

bool VisitingPopup::OnBackKeyDown() { return !FarmManager::IsFriendFarm() && UiPopupBase::OnBackKeyDown(); }

bool VisitingPopup::IsVisiting() const { return loading.IsRunning() || FarmManager::IsFriendFarm(); }

void VisitingPopup::HidePopup() {
    for (Node* child : GetNode().Children()) {
        if (child->IsActiveSelf()) hidden.push_back(child);
        child->SetActive(false);
    }
}

void VisitingPopup::ShowPopup() {
    for (Node* child : std::exchange(hidden, {}))
        if (child) child->SetActive(true);
    CameBack();
}

// --- The way there -------------------------------------------------------------------------

// Only a list of people offers to stop following; a ranking has no profiles.
static void TellOfPrivateFarm(const SocialService::Profile& profile) {
    if (!profile || !profile->isFollowing) {
        Popups::Tell("popup_social_unfollow_title");
        return;
    }
    const auto unfollow = [profile] {
        SocialService::Unfollow(profile);
        return true;
    };
    if (PopupManager* stack = Popups::Stack())
        stack->CreateTextPopupFromKey("popup_social_unfollow_body", unfollow, "social_follow_cancel_button");
}

void VisitingPopup::Visit(SocialService::Profile profile, SocialService::Profiles neighbours) {
    if (loading.IsRunning() || !FarmManager::Instance()) return;
    SocialService::SetSelectedList(std::move(neighbours));
    loading = StartRoutine(LoadOtherFarm(profile->userId, profile));
}

void VisitingPopup::Visit(int userId) {
    if (loading.IsRunning() || !FarmManager::Instance()) return;
    SocialService::SetSelectedList({});
    loading = StartRoutine(LoadOtherFarm(userId, nullptr));
}

Routine VisitingPopup::LoadOtherFarm(int userId, SocialService::Profile profile) {
    BlockLayer::ActiveFarmChangeBlocker(userId);
    co_await FarmManager::LoadFarm(userId, profile);
    const Rec<UserData::SocialFarmData> farm = SocialService::CurrentFarmData();
    const SocialService::Profile host = SocialService::CurrentProfile();
    const bool isPrivate = farm ? farm->coreData->isFarmPrivate : host->isPrivate;
    if (!isPrivate && (farm || SocialService::IsOtherUserFarmHigherVersion())) {
        FarmManager::Instance()->ShowOtherFarm();
        co_return;
    }
    SocialService::ForgetVisit();
    BlockLayer::HideFarmChangeBlocker();
    if (isPrivate) TellOfPrivateFarm(profile ? host : nullptr);
    else Popups::Tell("social_visit_failed");
}

}  // namespace Olvo
