#include "client/popups/people/UiFarmProfile.h"

#include <algorithm>

#include "client/farm/FarmManager.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/people/ProfileFace.h"
#include "client/popups/people/UiLikeButton.h"
#include "client/popups/talk/UiEventHistoryArea.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiUserIdText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/talk/EventHistoryService.h"

namespace Olvo {

COMPONENT(UiFarmProfile, FarmUiObject);

// --- Shown ---------------------------------------------------------------------------------

static SocialService::Profile OwnProfile() {
    const UserData::CoreData& own = *CoreDataService::GetEntity();
    auto profile = SocialService::Profile::New();
    profile->userId = LocalSaveDataService::GetUserId();
    profile->level = own.lv;
    profile->name = own.name;
    profile->nameLang = own.nameLang;
    profile->nickname = own.nickname;
    profile->icon = own.icon;
    return profile;
}

void UiFarmProfile::Init(ProfileType newType) {
    type = newType;
    const bool isOwn = type == ProfileType::MyFarm;
    profile = isOwn ? OwnProfile() : SocialService::CurrentProfile();
    backButton->OnClick([this] { GoHome(); });
    ownerParts->SetActive(bool(profile));
    message->SetActive(!isOwn && !SocialService::CurrentFarmData());
    if (message->IsActiveSelf()) ShowWhyItIsEmpty();
    if (!profile) return;
    ShowOwner();
    ShowArrows();
    ShowFollowState();
    btnFollow->OnClick([this] { Follow(); });
    btnUnfollow->OnClick([this] { SocialService::Unfollow(profile); });
    for (auto* changed : {&SocialService::OnFollow, &SocialService::OnUnfollow})
        subscriptions += changed->Subscribe([this](const SocialService::Profile&) { ShowFollowState(); });
}

void UiFarmProfile::ShowOwner() {
    const bool isOwn = type == ProfileType::MyFarm;
    privateFace->SetActive(profile->isPrivate);
    face->GetNode().SetActive(!profile->isPrivate);
    btnLiked->GetNode().SetActive(!profile->isPrivate && !isOwn);
    eventHistoryInfo->Init(profile->userId, isOwn ? EventHistoryService::GetPlayerLastEventHistory()
                                                  : SocialService::CurrentFarmData()->eventHistoryData->eventHistory);
    if (profile->isPrivate) return;
    face->Show(*profile);
    txtUserId->SetId(profile->userId);
    txtUserId->GetNode().Parent()->SetActive(!isOwn);
    if (isOwn) return;
    btnLiked->Init(profile->userId, [this] { TurnedPrivate("popup_social_like_fail_private"); });
}

void UiFarmProfile::ShowArrows() {
    const SocialService::Profiles& list = SocialService::SelectedList();
    const long count = long(list.size()),
               at = std::ranges::find(list, profile->userId, [](const auto&one) { return one->userId; }) - list.begin();
    const auto leadTo = [&](Button& arrow, long index) {
        const bool isThere = at < count && index >= 0 && index < count;
        arrow.GetNode().SetActive(isThere);
        if (isThere) arrow.OnClick([this, next = list[size_t(index)]] { StartRoutine(ChangeFarm(next)); });
    };
    leadTo(*btnLeft, at - 1);
    leadTo(*btnRight, at + 1);
}

void UiFarmProfile::ShowFollowState() {
    btnUnfollow->GetNode().SetActive(profile->isFollowing);
    btnFollow->GetNode().SetActive(!profile->isFollowing && !profile->isPrivate && type != ProfileType::MyFarm);
}

void UiFarmProfile::ShowWhyItIsEmpty() {
    const Master::LocalizeManager& texts = MasterDataManager::Localize;
    if (SocialService::IsOtherUserFarmHigherVersion()) {
        txtMessage->SetText(texts.GetSpecialNetError(SocialErrorCode::FARM_SHOW_HIGHER_VERSION_FAIL));
    } else if (profile->isPrivate) {
        txtMessage->SetText(texts.GetSpecialNetError(SocialErrorCode::FARM_PRIVATE_FAIL));
        messageIcon->SetSprite(privateSprite);
    } else {
        txtMessage->SetTextFromKey("social_visit_failed");
    }
}

// --- Pressed -------------------------------------------------------------------------------

void UiFarmProfile::Follow() {
    SocialService::Follow(profile, nullptr, [self = Ref<UiFarmProfile>(this)](int code) {
        if (code == SocialErrorCode::FARM_FOLLOW_LIMIT) Popups::Tell("popup_social_follow_fail_limit");
        else if (self) self->TurnedPrivate("popup_social_follow_fail_private");
    });
}

void UiFarmProfile::TurnedPrivate(const char* messageKey) {
    profile->isPrivate = true;
    GoHome();
    Popups::Tell(messageKey);
}

// The next farm brings an overlay of its own.
Routine UiFarmProfile::ChangeFarm(SocialService::Profile next) {
    SocialService::SetCurrentProfile(next);
    BlockLayer::ActiveFarmChangeBlocker(next->userId);
    co_await FarmManager::LoadFarm(next->userId, next);
    FarmManager::Instance()->ShowOtherFarm();
}

void UiFarmProfile::GoHome() {
    if (type != ProfileType::MyFarm) FarmManager::Instance()->BackMyFarm();
    FarmUi::Instance()->DestroyUiObject();
}

// After a visit the farm shows its gauges by itself.
void UiFarmProfile::Close() {
    if (type == ProfileType::MyFarm) FarmUi::Instance()->UpdateTimeGaugesActive(true);
}

bool UiFarmProfile::OnBackKeyDown() {
    GoHome();
    return true;
}

}  // namespace Olvo
